using KRT.Localization;

namespace KRT.Loading;

// When the game cannot start, the player is told instead of waiting for ever.
public sealed partial class KRTLoadingScreenController
{
    private const uint FAILED_STARTS_TO_REPORT = 5;

    private bool _isFailureReported;

    private void ReportFailedStart()
    {
        if (_isFailureReported)
            return;
        _isFailureReported = true;
        loadingAnimation.Object.Active = false;
        loadingScreenTips.HideHint();
        loadingText.Text = KRTLocalization.Get(LocKey.Game.START_FAILED);
    }
}
