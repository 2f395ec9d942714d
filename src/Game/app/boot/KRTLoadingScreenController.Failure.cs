using KRT.Common;
using KRT.Localization;

namespace KRT.Loading;

// When the game cannot start, the program says so and ends instead of loading for ever.
public sealed partial class KRTLoadingScreenController
{
    // The game manager tries again in every frame, which outlasts a file that another program holds for a moment.
    private const float SECONDS_TO_RECOVER = 5;

    // The time spent minimised arrives as one long frame, and is no try.
    private const float LONGEST_TRY = 0.5f;

    private float _secondsFailing;

    private void WatchForFailedStart(float delta)
    {
        if (KRTGameManagerBase.instance is not { isStartFailing: true })
            return;
        _secondsFailing += Math.Min(delta, LONGEST_TRY);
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
