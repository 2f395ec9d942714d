/*
 * Checks which prompt wins when several are due: at the start, after a won game and after a new
 * deal. Each test brings about the occasion through ShownBy, which lets the game run, names the
 * topmost view and closes all views, so that the next occasion begins with an empty screen. The
 * expected names come from the two constants or from the table in NameOf.
 */
using KRT.Common;
using KRT.Localization;
using KRT.UI;
using KRT.UI.DailyChallenges;

namespace Wendrel.Tests;

/// <summary>Of all prompts that are due only the first shows; the others wait for their turn.</summary>
public class PromptOrderTests
{
    private const string Nothing = "nothing", Calendar = "calendar";

    private static GameManager Game => GameManager.AsGM!;

    private static KRTUIManager UI => KRTUIManager.instance;

    /// <summary>
    /// At 22:00 dark mode goes before the large ranks, and at 10:00 it is not due. A daily
    /// challenge reminder brings the calendar at the second attempt in place of the large ranks,
    /// while one marked false changes nothing.
    /// </summary>
    [Theory]
    [InlineData("22:00", null, new[] { "dark mode", "large ranks", Nothing })]
    [InlineData("10:00", null, new[] { "large ranks", Nothing })]
    [InlineData("22:00", """{"isDailyChallengeReminder":true}""", new[] { "dark mode", Calendar })]
    [InlineData("10:00", """{"isDailyChallengeReminder":false}""", new[] { "large ranks" })]
    public void Each_start_shows_one_prompt(string time, string? reminder, string[] starts)
    {
        using GameTest first = GameFixture.StartAtTable("");
        first.Close();
        using GameTest game = GameFixture.WaitForTable(GameTest.Start("--now 2026-03-02T" + time, first));
        // Dark mode is refused to a user who is not an existing one, as PromptTests shows, so the
        // profile is made older before the prompts are asked for.
        Game.isExistingUser = true;
        Game.currVersionInstallDateTime = KRTDateTime.Now.AddDays(-3);
        Game.notificationData = reminder;
        game.Minimise();
        game.Restore();
        // The expected names also set the number of attempts: one is made per entry, in order, and
        // the entry itself is ignored while selecting.
        Assert.Equal(starts, starts.Select(_ => ShownBy(game, Game.AttemptToShowStartupPrompts)).ToArray());
    }

    /// <summary>
    /// Three wins bring the daily challenges; with seven days played since the update as well, the
    /// races take their place.
    /// </summary>
    [Theory]
    [InlineData(0, 0, Nothing)]
    [InlineData(3, 0, "daily challenges")]
    [InlineData(3, 7, "races")]
    public void One_prompt_follows_the_games_of_a_day(int wins, int daysSinceUpdate, string first)
    {
        using GameTest game = GameFixture.StartAtTable("");
        GameLogic logic = GameLogic.gameInstance!;
        BookWins(wins);
        Game.isExistingUser = true;
        Game.realDaysPlayedSinceLastUpdate = daysSinceUpdate;
        Assert.Equal(first, ShownBy(game, logic.OnCongratsScreenShown));

        // A game without a prompt does not use up the one prompt of this session.
        BookWins(3);
        // If the first call showed nothing, the three further wins earn the prompt now. Otherwise
        // it is spent, and more wins bring nothing.
        Assert.Equal(first == Nothing ? "daily challenges" : Nothing, ShownBy(game, logic.OnCongratsScreenShown));

        // In a window that stays open, another day has its own.
        game.Machine.Clock.Skew += TimeSpan.FromDays(8);
        game.Step();
        // A prompt that the new deal itself may bring is closed here and its name dropped, so that
        // the next line sees just the one after the game.
        ShownBy(game, logic.DealNewRandomGame);
        Assert.Equal("daily challenges", ShownBy(game, logic.OnCongratsScreenShown));

        void BookWins(int count)
        {
            for (int i = 0; i < count; i++)
                logic.stats.UpdateGameWonStatistics(logic.currDeal!, logic.logicState);
        }
    }

    /// <summary>
    /// The prompt is decided at the fourth deal: 9 clicks still bring it, 10 do not, and neither
    /// does an option of Off.
    /// </summary>
    [Theory]
    [InlineData(3, 0, KRTTapToMoveOption.Auto, Nothing)]
    [InlineData(4, 9, KRTTapToMoveOption.Auto, "click to move")]
    [InlineData(4, 10, KRTTapToMoveOption.Auto, Nothing)]
    [InlineData(4, 0, KRTTapToMoveOption.Off, Nothing)]
    public void Who_only_drags_is_told_of_clicks_once(int deals, int clicks, KRTTapToMoveOption option, string shown)
    {
        using GameTest game = GameFixture.StartAtTable("");
        Game.gameSettings.tapToMoveOption = option;
        for (int i = 0; i < clicks; i++)
            Game.tapMovePrompt!.TrackTapMove();
        // The first game was dealt at the start.
        for (int i = 2; i < deals; i++)
            Assert.Equal(Nothing, ShownBy(game, Deal));
        // With deals at 4 the loop makes the second and third deal and this is the fourth; with 3
        // the loop makes one deal and this is the third.
        Assert.Equal(shown, ShownBy(game, Deal));
        // The fourth deal ends the counting whether or not the prompt was shown.
        Assert.Equal(deals < 4, Game.tapMovePrompt!.isTrackingStats);

        void Deal()
        {
            GameLogic.gameInstance.DealGame(WendrelDeal.CreateRandomDeal(1), isReplay: false);
            game.Run(3);
        }
    }

    private static string ShownBy(GameTest game, Action occasion)
    {
        occasion();
        game.Run(1);
        // The calendar opens with its own help on top.
        bool isCalendar = UI.IsShowingUI<KRTDailyChallengesController>();
        // This is what proves that the other prompts wait: a second view would fail here even if
        // the topmost one were right.
        Assert.InRange(UI.displayedViews.Count, 0, isCalendar ? 2 : 1);
        // The calendar is tested before the general arm because its help lies on top and would
        // otherwise give its own title.
        string shown = UI.GetTopmostUI() switch
        {
            null => Nothing,
            _ when isCalendar => Calendar,
            Component view => NameOf(view),
            { } other => other.ToString()!,
        };
        UI.DismissAllViewsImmediately();
        game.Run(1);
        return shown;
    }

    private static string NameOf(Component box)
    {
        // Keyed by the localized titles, looked up on each call so that they match the language in
        // use. A title missing here is returned as it is and so appears in the failure message.
        var names = new Dictionary<string, string>
        {
            [KRTLocalization.Get(LocKey.KRT.DARK_MODE_POPUP_HEADER)] = "dark mode",
            [KRTLocalization.Get(LocKey.KRT.NEW_FEATURE_ADDED)] = "large ranks",
            [KRTLocalization.Get(LocKey.KRT.DAILY_CHALLENGE_INTRO_TITLE)] = "daily challenges",
            [KRTLocalization.Get(LocKey.Game.MULTIPLAYER_FEATURE_POPUP_TITLE)] = "races",
            [KRTLocalization.Get(LocKey.KRT.TAP_MOVE_PROMPT_TITLE)] = "click to move",
        };
        string title = GameTest.Text("titleText") ?? box.ToString()!;
        return names.GetValueOrDefault(title, title);
    }
}
