/*
 * Pauses and resumes the performance reporter and the gameplay timer together with the app, and
 * reports the start to analytics. ReportStart runs as one of the first update steps, after the
 * game logic's own.
 */
using System.Globalization;
using KRT.Common;

namespace Wendrel;

// This game's additions to startup, pause and resume.
public sealed partial class GameManager
{
    protected override void OnPause()
    {
        base.OnPause();
        KRTPerformanceReporter.instance.Pause();
        PauseGameplayTimer();
        // Sent now because the system may end a paused app without further notice.
        KRTAnalyticsManager.instance.SendQueuedEvents();
    }

    protected override void OnResume()
    {
        base.OnResume();
        KRTPerformanceReporter.instance.Resume(0);
        gameLogic.AdjustGameplayTimerForResumedFocus();
    }

    protected override void OnAllAnalyticsInitialized() => UpdateCrashReporterKeyValues();

    private void ReportStart()
    {
        KRTAnalyticsManager analytics = KRTAnalyticsManager.instance;
        int games = gameLogic.stats.numGamesEverStarted;
        // The invariant culture keeps the number's format the same in each player's language.
        analytics.LogEvent(AnalyticsServices.FlurryAndTD, "Start", "Games", games.ToString(CultureInfo.InvariantCulture));
        analytics.LogEvent(AnalyticsServices.Flurry, "StartRegion", "Region", KRTUtil.GetCountryCode(useLocaleOnly: false));
    }
}
