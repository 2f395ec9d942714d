/*
 * Wins almost finished games and follows the experience from the victory view through the level-up
 * view and the title choice to the results. BeginToWin makes the winning move, and the tests then
 * run the game until the awaited view shows before they read its texts or click. Progress is
 * checked on the screen and in KRTProgressionManager. Both are reached through global instances,
 * so a game must be started before anything else here is used.
 */
using KRT.Common;
using KRT.UI;

namespace Wendrel.Tests;

/// <summary>What a win brings can be seen: the bar fills, and a new level is told of.</summary>
public class LevelUpTests
{
    [Theory]
    [InlineData("--screen 1600x1000@96")]
    [InlineData("--screen 1080x2340@420")]
    public void The_very_first_win_fills_the_bar_and_leads_to_a_new_level(string options)
    {
        using GameTest game = GameFixture.StartAtTable(options);
        BeginToWin();
        game.RunUntil(static () => GameTest.Sees("victory-experience"), 30);
        game.Run(1);
        Assert.Equal("+250 XP", GameTest.Text("headerLabel"));
        Assert.True(GameTest.Sees("barContainer"));
        game.RunUntil(KRTUIManager.instance.IsShowingUI<KRTLevelUpController>, 10);
        game.Run(1);
        // The win's 250 points fill level 1 and leave 100 over, so level 1 took 150; level 2 asks
        // for 200.
        Assert.Equal("You reached level 2", GameTest.Text("txtLevel"));
        Assert.Equal("100 of 200 XP", GameTest.Text("barXPLabel"));
        game.Click("doneButton");
        GameFixture.WaitForResults(game);
        Assert.False(GameTest.Sees("barContainer"));
        Assert.Empty(game.Errors);
        // The first game is closed and then handed to the second start, so the level and points
        // checked below must have outlived the first run.
        game.Close();

        using GameTest again = GameFixture.WaitForTable(GameTest.Start("--now 2026-03-02T12:00", game));
        Assert.Equal((2u, 100u),
            (KRTProgressionManager.instance.GetPlayerLevel(), KRTProgressionManager.instance.GetExpForCurrentPlayerLevel()));
    }

    [Fact]
    public void A_title_with_two_forms_is_chosen_once_and_another_one_is_picked_from_the_bar()
    {
        using GameTest game = GameFixture.StartAtTable("");
        KRTProgressionManager levels = KRTProgressionManager.instance;
        // These 200 points use up the 150 of level 1 and leave 50 on level 2. The win's 250 then
        // make 300, which passes the 200 of level 2 and reaches level 3, whose title has two
        // forms.
        levels.AddExpToPlayer(200, queueDelta: false, allowNewTitleList: true);
        BeginToWin();
        game.RunUntil(KRTUIManager.instance.IsShowingUI<KRTLevelUpController>, 60);
        game.Run(1);
        game.Click("doneButton");
        game.RunUntil(KRTUIManager.instance.IsShowingUI<KRTGenderPickerController>, 5);
        Assert.Equal(("Hostess of the Table", "Host of the Table"), (GameTest.Text("buttonFemale"), GameTest.Text("buttonMale")));
        GameFixture.WaitForResults(game);
        Assert.Equal((3u, KRTGender.Female), (levels.GetPlayerLevel(), levels.GetTitleGenderSelected()));

        KRTUIManager.instance.DismissAllViewsImmediately();
        KRTUIManager.instance.ShowPlayMenu();
        game.Run(1);
        Assert.Equal("Hostess of the Table", GameTest.Text("textCurrentTitle"));
        game.Click("barContainer/bar");
        game.Run(0.5);
        Assert.Equal(["Newcomer", "Card Turner", "Hostess of the Table", "????????"], Rows().Select(static r => r.Below<Label>()!.Text));
        game.Click("rightEndToggle");
        game.Run(0.2);
        Assert.Equal("Host of the Table", GameTest.Text("textCurrentTitle"));
        Rows()[0].Get<Button>()!.Click();
        game.Run(0.2);
        Assert.Equal("Newcomer", GameTest.Text("textCurrentTitle"));
        game.Click("titlesDarkeningBG");
        game.Run(0.5);
        Assert.Equal((0, 0), (levels.GetSelectedTitleID(), levels.GetNumNewTitles()));
        Assert.False(GameTest.Sees("titles"));
        Assert.Empty(game.Errors);

        // Reads the cells the scroller shows at the time of the call, so rows scrolled out of view
        // are missing.
        static List<SceneObject> Rows() =>
            [.. KRTUIManager.instance.progressionBarController!.currentlyDisplayedElement.titleList.scroller.Visible
                .Select(static v => v.Cell)];
    }

    [Fact]
    public void A_new_deal_during_the_card_show_leaves_no_gain_behind()
    {
        using GameTest game = GameFixture.StartAtTable("");
        BeginToWin();
        game.RunUntil(static () => GameLogic.gameInstance.IsDoingWinningSequence(), 10);
        GameLogic.gameInstance.DealNewRandomGame();
        game.Run(3);
        // The win has counted although its show was cut short: the level is 2, and no delta is
        // left in the queue to be shown in a later game.
        Assert.Null(KRTProgressionManager.instance.PeekProgressionDeltaQueue());
        Assert.Equal(2u, KRTProgressionManager.instance.GetDeltaCurrentLevel());
    }

    /// <summary>
    /// Lays out the running game one move before its end and makes that move, from pile 0 to the
    /// fourth foundation. The win then unfolds only as the caller runs the game.
    /// </summary>
    private static void BeginToWin()
    {
        GameLogic logic = GameLogic.gameInstance!;
        TableFixture.LayAlmostWon(logic);
        logic.HandleMoveMade(TableFixture.Move(0, TableFixture.Foundation + 3));
    }
}
