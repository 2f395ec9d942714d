using KRT.Common;
using KRT.Localization;

namespace KRT.Loading;

// When the game cannot start, the program shows an error and exits instead of loading forever.
public sealed partial class KRTLoadingScreenController
{
    // The game manager retries every frame for this long, in case another program has briefly locked a file.
    private const float SECONDS_TO_RECOVER = 5;

    // Time spent minimised arrives as one long frame, which must not use up the time to recover.
    private const float MAX_COUNTED_FRAME_TIME = 0.5f;

    private float _secondsFailing;

    private void WatchForFailedStart(float delta)
    {
        if (KRTGameManagerBase.instance is not { isStartFailing: true })
            return;
        _secondsFailing += Math.Min(delta, MAX_COUNTED_FRAME_TIME);
        if (_secondsFailing >= SECONDS_TO_RECOVER)
            FailStart();
    }

    private static void CreateGame()
    {
        try
        {
            s_state.Value!.CreateGame!();
        }
        catch
        {
            FailStart();
            throw;
        }
    }

    private static void FailStart() => Engine.Fail(KRTLocalization.Get(LocKey.Game.START_FAILED));
}
