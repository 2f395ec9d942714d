using System.Globalization;
using KRT.UI;

namespace KRT.Common;

// The startup system check. Cards are rendered into textures, so the texture packer must work before anything loads.
public abstract partial class KRTGameManagerBase
{
    private const int RENDER_CHECK_FRAMES = 20;

    private bool doSystemsNeedToBeChecked = true, hasTexturePackerCheckBeenCompleted;

    protected virtual void DoSystemChecks() =>
        Run(KRTTexturePacker.PerformTexturePackerFunctionalityCheck(RENDER_CHECK_FRAMES, OnTexturePackerFunctionalityChecked));

    private bool AreSystemsChecked()
    {
        if (hasTexturePackerCheckBeenCompleted || !doSystemsNeedToBeChecked)
            return hasTexturePackerCheckBeenCompleted;
        try
        {
            DoSystemChecks();
            doSystemsNeedToBeChecked = false;
        }
        catch (Exception e)
        {
            haveSystemChecksThrown = true;
            KRTLogger.LogException("DoSystemChecksFailed", "There was an exception in DoSystemChecks", e);
        }
        return hasTexturePackerCheckBeenCompleted;
    }

    private void OnTexturePackerFunctionalityChecked(KRTTexturePacker.TexturePackerFunctionalityCheckResults results)
    {
        hasTexturePackerCheckBeenCompleted = true;
        if (results.numTries >= 2)
        {
            KRTAnalyticsManager.instance.LogEvent(
                AnalyticsServices.TreasureData, "TexturePackerStartupFailed",
                "parameter_texturePackerFailedCount", results.numTries.ToString(CultureInfo.InvariantCulture),
                "parameter_texturePackerFailedElapsedTime", results.secondsPassed.ToString(CultureInfo.InvariantCulture));
        }
    }
}
