/*
 * Extends the framework's support report with this game's settings, scores and special events. The
 * base constructor calls PopulateServiceData, which registers the shared entries and then the
 * game's own. Their values are read through the static properties below when a report is
 * generated, so they reflect the state at that time. Scores fall back to 0 when there is no game
 * logic or no valid record.
 */
using System.Globalization;
using KRT.Common;
using KRT.CustomerService;
using KRT.SpecialEvents;

namespace Wendrel.CustomerService;

/// <summary>This game's support report, which adds its settings, high scores and special events.</summary>
public sealed class ServiceDataCenter : KRTServiceDataCenter
{
    private static GameManager Game => GameManager.AsGM;

    private static WendrelUserSettings Settings => Game.gameSettings;

    /// <summary>
    /// Null while there is no game logic, which the score entries must allow for.
    /// </summary>
    private static WendrelStatistics? Records => Game.gameLogic?.stats;

    protected override void PopulateServiceData()
    {
        // Without this call the report would lose the framework's entries, such as the device and
        // application details.
        base.PopulateServiceData();
        Add("Auto Hints Enabled", static () => YesOrNo(Settings.isAutoHintsEnabled));
        Add("Showing Score", static () => YesOrNo(Settings.showScoreText));
        Add("Showing Time/Moves", static () => YesOrNo(Settings.showTimeMovesText));
        Add("Drag & Drop", static () => YesOrNo(Settings.cardDraggingEnabled));
        // Reports any option other than DrawThree as One.
        Add("Draw Option", static () => Settings.drawOption == DrawOption.DrawThree ? "Three" : "One");
        Add("Emphasized Hints", static () => YesOrNo(Settings.emphasizedHints));
        // The key must match the one under which the statistics keep this record; an unknown
        // record would show as 0 or leave the entry empty, not stop the report.
        Add("High Score Standard (Draw 1)", static () => HighScore("bestStandardScore_draw_1"));
        Add("High Score Standard (Draw 3)", static () => HighScore("bestStandardScore_draw_3"));
        Add("High Score Draw 3 Vegas Cumulative", static () => Text(Records?.GetBestVegasCumulativeScore(isDrawThree: true)));
        Add("High Score Draw 1 Vegas Cumulative", static () => Text(Records?.GetBestVegasCumulativeScore(isDrawThree: false)));
        Add("Current Version Install Date", static () => Game.currVersionInstallDateTime.ToString("d", CultureInfo.CurrentCulture));
        // Written as True or False, unlike the Yes/No and On/Off entries around it.
        Add("Right Handed", static () => Game.IsRightHandMode().ToString());
        Add("Current Scoring Option", static () => Settings.scoringOption.ToString());
        Add("Cumulative", static () => OnOrOff(Settings.vegasCumulativeEnabled));
        Add("Current Vegas Cumulative Score", static () => Text(Game.gameLogic?.vegasCumulativeScore));
        Add("Tap To Move", static () => Settings.tapToMoveOption.ToString());
        // Sent only to Helpshift, so the player's email doesn't contain this line.
        Add("Free Version", static () => "True", DeliveryLocation.Helpshift);
        Add("Show Congrats", static () => OnOrOff(Settings.showResultsScreen));
        Add("Back Undo", static () => OnOrOff(Settings.backButtonUndo));
        // Covers the daily challenge notifications only, although the title is general.
        Add("Notifications", static () => YesOrNo(KRTDailyChallengesManager.instance.notificationsEnabled));
        Add("Device Orientation Option", static () => Game.GetSupportedScreenOrientation().ToString());
        Add("Quick Play", static () => OnOrOff(Settings.quickPlayEnabled));
        Add("Special Event Active", static () => Describe(KRTSpecialEventsManager.instance.activeEvent));
        Add("Special Event Upcoming", static () => Describe(KRTSpecialEventsManager.instance.GetNextEvent()));
    }

    /// <summary>
    /// Gives the text "null" if there is no event or it has no definition. Otherwise it gives the
    /// English name, whatever the player's language, then the dates in the current culture and the
    /// progress, for example "progress 2/5" for 2 with 5 checkpoints.
    /// </summary>
    internal static string Describe(KRTSpecialEventData? data) => data?.eventDefinition is not { } definition ? "null" :
        string.Create(CultureInfo.CurrentCulture,
            $"{definition.eventName.GetEnglish()}, {data.eventStartDate:d} - {data.eventEndDate:d}, " +
            $"progress {data.eventProgress}/{data.GetNumberOfCheckpoints()}");

    private static string YesOrNo(bool value) => value ? "Yes" : "No";

    /// <summary>
    /// A missing value becomes 0, so the report can't distinguish it from a real score of 0.
    /// </summary>
    private static string Text(int? value) => (value ?? 0).ToString(CultureInfo.InvariantCulture);

    /// <summary>
    /// The pattern fails for missing statistics, a missing record and a record without valid data
    /// alike; each of them gives "0".
    /// </summary>
    private static string HighScore(string key) =>
        Records?.GetMaximumRecord(key) is { hasValidData: true } record ? Text(record.value) : "0";
}
