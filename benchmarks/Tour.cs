/*
 * Measures what the first opening of each listed screen costs and whether the idle table returns
 * to its earlier cost. Measure turns automatic hints off, fills the calendar, rests the table for
 * a baseline, then plays through s_screens in order, closing each view before the next opens. A
 * second rest under the same conditions is divided by the first. The helpers drive the game
 * through its shared UI, GameManager and KRTDailyChallengesManager state, so a game must already
 * be running.
 */
using KRT.Common;
using KRT.UI;
using KRT.UI.DailyChallenges;
using KRT.UI.TrophyRoom;
using static Wendrel.Benchmarks.RunningGame;
using Look = KRT.UI.KRTCustomizePickerController.CustomizationType;

namespace Wendrel.Benchmarks;

/// <summary>Opens each screen for the first time and closes it, then checks that the idle table costs no more than before.</summary>
internal static class Tour
{
    private const double RestSeconds = 4;

    /// <summary>
    /// View is the type that must be topmost after Open has run. Several rows share a type, so only
    /// Name tells them apart in the report.
    /// </summary>
    private static readonly (string Name, Type View, Action Open)[] s_screens =
    [
        ("play menu", typeof(KRTPlayMenuController), static () => UI.ShowPlayMenu()),
        ("settings", typeof(KRTListViewController), static () => UI.ShowSettingsMenu()),
        ("statistics", typeof(KRTListViewController), static () => UI.ShowStatisticsMenu()),
        ("leaderboard", typeof(KRTLeaderboardController), static () => UI.ShowLocalLeaderboard(0, UI.GetLocalLeaderboardNames())),
        ("how to play", typeof(TutorialViewController), static () => GameManager.ShowHowToPlay(0)),
        ("backgrounds", typeof(KRTCustomizePickerController), static () => ShowLooks(Look.Backgrounds)),
        ("card faces", typeof(KRTCustomizePickerController), static () => ShowLooks(Look.CardFace)),
        ("card backs", typeof(KRTCustomizePickerController), static () => ShowLooks(Look.CardBack)),
        ("preview", typeof(KRTCustomizePreviewController),
            static () => UI.ShowCustomizePreviewer(KRTCustomizePreviewController.PreviewType.CardBack, 1, 1, 2)),
        ("theme sets", typeof(KRTPremiumThemeSelectorController), static () => UI.CreateAndShowPremiumThemeSelector()),
        ("card shows", typeof(KRTAnimationCollectionMenuController), static () => UI.ShowAnimationCollectionMenu()),
        ("avatars", typeof(KRTAvatarSelectorController), static () => UI.ShowAvatarSelectorView(static _ => { }, onBack: null)),
        ("calendar", typeof(KRTDailyChallengesController), ShowCalendar),
        ("trophy room", typeof(KRTTrophyRoomPopupController), ShowTrophyRoom),
    ];

    public static void Measure(RunningGame game, Report report)
    {
        // The glow of an automatic hint would keep the table from being idle.
        bool hints = GameManager.AsGM!.gameSettings.isAutoHintsEnabled;
        GameManager.AsGM.gameSettings.isAutoHintsEnabled = false;
        // Filled before the first rest, so both rests run with the same archive and the calendar
        // and trophy room open with 400 won days.
        FillCalendar(days: 400);
        game.Skip(10);
        var before = game.Rest(RestSeconds);
        // The baseline counts only if the game has lowered its frame rate and drawn nothing; a
        // busy table here would hide extra work in the later ratio.
        Require(Time.TargetRate < FramesPerSecond && before.Pictures == 0, "a table that rests before the first screen");

        double bare = game.MeasureBareDraw();
        foreach (var (name, view, open) in s_screens)
        {
            Frame longest = game.Play(0.7, open);
            RequireOnTop(view);
            report.AddLongest($"first opening of {name}", longest, bare);
            game.CloseViews();
        }

        // Repeats the settling time of the first rest, so that the two are comparable.
        game.Skip(10);
        RequireFreeTable();
        // With 40 frames before, 41 after give 1.025, which rounds to 1 and meets the limit, while
        // 44 give 1.1 and exceed it.
        var after = game.Rest(RestSeconds);
        // Processor time this small is mostly noise, so the limits apply to its causes: frames run and frames drawn.
        report.Add(
            "table at rest after every screen: frames", Math.Round((double)after.Frames / before.Frames, 1), limit: 1, "x before",
            $"{after.Processor / RestSeconds:0} ms of processor time a second, before {before.Processor / RestSeconds:0}");
        report.Add("table at rest after every screen: pictures", after.Pictures, limit: 0, "");
        report.Add("garbage a frame: at rest", Frames.Garbage(game.Steps(5 * FramesPerSecond)), limit: 0, "bytes");
        GameManager.AsGM.gameSettings.isAutoHintsEnabled = hints;
    }

    /// <summary>
    /// Accepts subclasses of the view too. With no view open the topmost UI is null, which fails
    /// the check and is reported as "the table".
    /// </summary>
    public static void RequireOnTop(Type view) =>
        Require(view.IsInstanceOfType(UI.GetTopmostUI()), $"{view.Name} on top, not {UI.GetTopmostUI()?.GetType().Name ?? "the table"}");

    /// <summary>Fills the archive as if every daily challenge had been won until yesterday.</summary>
    public static void FillCalendar(int days)
    {
        KRTDailyChallengesManager.instance.hasViewedDailyChallengeMenu = true;
        // Counting starts at 1, so today gets no result.
        for (int ago = 1; ago <= days; ago++)
            WinDay(ago, score: 5000);
    }

    public static void WinDay(int daysAgo, int score) => KRTDailyChallengesManager.instance.archives.SetDataForDay(
        KRTDateTime.Today.AddDays(-daysAgo), KRTDailyChallengeStatus.CompletedOnTime, score, time: 200, moves: 110);

    public static void ShowCalendar() => UI.ShowDailyChallengesUI();

    public static void ShowTrophyRoom() => UI.ShowTrophyRoom(KRTDailyChallengesManager.instance.archives);

    private static void ShowLooks(Look kind) =>
        GameManager.ShowCustomizationFromSettings(KRTCustomizePickerController.CustomizationPage.BasicCustomization, kind);
}
