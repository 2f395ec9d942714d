/*
 * Brings a game into a countdown, a race, a won race or a solution, leaves it by another deal, a
 * forfeit, a key or the closing of the window, and checks what is left behind: lost races, move
 * counts and the running Vegas total. StartWith brings the program to a dealt table with the
 * wanted scoring, and Enter goes on from there into a mode. Tests that restart close the first
 * game and hand it to the next start, which carries on from its saved state.
 */
using KRT.Common;
using KRT.Loading;
using KRT.UI;

namespace Wendrel.Tests;

/// <summary>Multiplayer matches (races) and solutions, left in the middle.</summary>
public class LeavingModesTests
{
    /// <summary>
    /// Looked up at each use and not stored, so that after a restart it gives the new program's
    /// instance.
    /// </summary>
    private static GameLogic Logic => GameLogic.gameInstance!;

    private static WendrelUIManager UI => WendrelUIManager.gameInstance!;

    [Theory]
    [InlineData("countdown", 0)]
    [InlineData("race", 1)]
    [InlineData("won race", 0)]
    [InlineData("solution", 0)]
    public void Another_deal_ends_what_was_running_and_is_a_game_like_any_other(string mode, int lostRaces)
    {
        using GameTest game = StartWith(ScoringOption.Standard);
        // Only "race" costs a loss below: in the countdown the race has not begun, and a won race
        // is already decided.
        Enter(game, mode);
        Logic.DealDailyChallenge(KRTDateTime.Today, null);
        game.Run(8);
        Assert.True(Logic is { IsSpecialGameDealt: false, currDeal.type: KRTDealBase.Type.Daily, totalMovesMade: 0 });
        Assert.True(Logic.CanCardsBeTouchedRightNow());
        Assert.False(GameTest.Sees("leftPlayerBar"));
        Assert.Null(UI.replayController);
        Assert.Equal(lostRaces, Logic.stats.GetNumMultiplayerLosses());

        // Winning shows that the new deal really counts as the daily one: the last card goes up,
        // and the win has to appear in the archive under today's date.
        TableFixture.LayAlmostWon(Logic);
        Logic.HandleMoveMade(TableFixture.Move(0, TableFixture.Foundation + 3));
        game.Run(1);
        Assert.True(KRTDailyChallengesManager.instance!.archives.HasChallengeBeenCompleted(KRTDateTime.Today));
    }

    [Fact]
    public void Nothing_reaches_the_old_game_during_the_countdown()
    {
        using GameTest game = StartWith(ScoringOption.Standard);
        // Gives the old game one move, so that an undo slipping through the countdown would show
        // as a count of 0 instead of 1.
        PlayAnAce(game);
        Enter(game, "countdown");
        game.Press(Key.Back);
        Assert.False(GameManager.AsGM!.isPaused);
        // The click goes to the button's place and not to the button by name, so it meets whatever
        // lies on top there.
        Vector3 play = UI.toolBar!.currentlyDisplayedElement.GetToolbarButton(KRTToolbarButtons.Play)!.Transform.Position;
        game.ClickAt(Window.ToScreen(new Vector2(play.X, play.Y)));
        Assert.IsType<KRTCountdownView>(UI.GetTopmostUI());
        Logic.PerformUndo();
        Logic.PerformHints();
        Assert.Equal((1, 0), (Logic.totalMovesMadeNoUndos, Logic.logicState.hintsUsed));
        game.RunUntil(Logic.CanCardsBeTouchedRightNow, 15);
        // The race has to begin at 0; neither the ace played before it nor the keys and clicks of
        // the countdown may count in it.
        Assert.Equal(0, ((WendrelMultiplayerMatchReplayer)Logic.multiplayerReplayer!).GetPlayersScore());
    }

    [Fact]
    public void A_race_given_up_in_its_countdown_is_never_dealt()
    {
        using GameTest game = StartWith(ScoringOption.Standard);
        Enter(game, "countdown");
        Logic.OnMultiplayerMatchForfeited();
        // Leaves time for a deal still pending from the countdown to arrive, before the checks
        // that none did.
        game.Run(8);
        Assert.IsType<KRTPlayMenuController>(Assert.Single(UI.displayedViews), exactMatch: false);
        Assert.False(Logic.IsGameInProgress);
        Assert.Equal(0, Logic.stats.GetNumMultiplayerLosses());
    }

    [Theory]
    [InlineData("countdown")]
    [InlineData("solution")]
    public void The_Vegas_total_outlasts_a_mode_in_which_the_window_is_closed(string mode)
    {
        using GameTest game = StartWith(ScoringOption.Vegas);
        // A Vegas deal costs 52. If the total is kept, the next start shows 448 - 52 = 396; if it
        // were lost, the new game would begin at -52.
        Logic.score!.ForceValue(448);
        Enter(game, mode);
        game.Close();
        using GameTest next = GameFixture.WaitForTable(GameTest.Start("--now 2026-03-02T11:00", game));
        // There is no game to go on with, so the start has dealt the next one.
        Assert.Equal(448 - 52, Logic.score!.value);
    }

    [Fact]
    public void The_Vegas_total_is_kept_when_the_window_is_closed_over_its_question()
    {
        using GameTest game = StartWith(ScoringOption.Vegas);
        Logic.score!.ForceValue(448);
        // The change of scoring in a running game puts up a question, and the window is closed
        // while that is still unanswered.
        ChooseScoring("standardScoringOption");
        game.Close();
        using GameTest next = GameFixture.WaitForTable(GameTest.Start("--now 2026-03-02T11:00", game));
        Assert.Equal(448, Logic.vegasCumulativeScore);
        // The game goes on, but no longer counts.
        Logic.score!.ForceValue(500);
        // Going back to the cumulative option must not take the 500 on the table for the total.
        ChooseScoring("vegasCumulativeOption");
        Assert.Equal(448, Logic.vegasCumulativeScore);
    }

    [Fact]
    public void Neither_a_races_score_nor_a_plain_Vegas_game_becomes_the_total()
    {
        using GameTest game = StartWith(ScoringOption.Vegas);
        Logic.score!.ForceValue(448);
        Enter(game, "race");
        Logic.OnMultiplayerMatchForfeited();
        // Clears away what the forfeit has opened, so that the click on "button2" below meets the
        // question about the scoring.
        UI.DismissAllViewsImmediately();
        ChooseScoring("vegasScoringOption");
        game.Run(1);
        game.Click("button2");
        game.Run(1);
        Assert.Equal(448, Logic.vegasCumulativeScore);

        // Deal 1 begins under plain Vegas scoring and changes to cumulative only afterwards.
        // Entering a race from it must not write its own score over the 448.
        Logic.DealNumberedDeal(1);
        game.Run(4);
        ChooseScoring("vegasCumulativeOption");
        Enter(game, "race");
        Assert.Equal(448, Logic.vegasCumulativeScore);
    }

    [Theory]
    [InlineData("the loading screen")]
    [InlineData("an operation that shows no spinner yet")]
    [InlineData("a view that has no use for the key")]
    [InlineData("a view that opens while the key is held")]
    public void The_back_key_undoes_no_move_behind(string cover)
    {
        using GameTest first = StartWith(ScoringOption.Standard);
        // With this setting the back key undoes a move. The stock flip is the move it could take
        // back, and it comes through the restart with the saved game.
        GameManager.AsGM!.gameSettings.backButtonUndo = true;
        Logic.PerformStockFlip();
        first.Close();
        using GameTest game = GameTest.Start("--now 2026-03-02T11:00", first);
        // Stops as soon as the saved game is there, which is while the loading screen still covers
        // it. The other cases wait on for the open table.
        game.RunUntil(static () => GameLogic.gameInstance is { totalMovesMade: 1 });
        Assert.True(KRTLoadingScreenController.isCoveringGame);
        if (cover != "the loading screen")
            GameFixture.WaitForTable(game);
        if (cover == "an operation that shows no spinner yet")
            UI.StartLoading(null, 10, argCancelable: false);
        if (cover is "the loading screen" or "an operation that shows no spinner yet")
            Assert.True(UI.OnAndroidBackButtonPressed(), "The key would minimise the window.");
        if (cover == "a view that has no use for the key")
            UI.ShowView(new SceneObject("view").Add<DeafView>());
        GameManager.AsGM!.OnAndroidBackButtonPressed();
        if (cover == "a view that opens while the key is held")
        {
            // Nothing covers the table when the key goes down, so the view that opens before the
            // release has to keep the undo away.
            UI.ShowPlayMenu();
            game.Run(2);
        }
        GameManager.AsGM.OnAndroidBackButtonReleased();
        // The one move is the stock flip; an undo would have made it 0.
        Assert.Equal(1, Logic.totalMovesMadeNoUndos);
    }

    [Theory]
    [InlineData("cancelled")]
    [InlineData("not loaded")]
    [InlineData("left for another deal")]
    public void The_journeys_button_is_back_when_a_race_is(string outcome)
    {
        using GameTest game = GameFixture.StartOnJourney("--screen 1280x800@96", stopsLeft: 5);
        Assert.True(UI.specialEventToolbar!.Object.Active);
        // A bundle name that leads nowhere makes the loading of the race fail.
        if (outcome == "not loaded")
            WendrelMultiplayerManager.gameInstance!.draw1MultiplayerMatchesAssetBundleName = "multiplayer/none";
        UI.OnPlayMenuMultiplayerPressed();
        game.Run(1);
        // The back button cancels before a race is chosen; "doneButton" goes on to the race, or to
        // the failing load.
        game.Click(outcome == "cancelled" ? "backButton" : "doneButton");
        game.Run(1);
        if (outcome == "left for another deal")
            Logic.DealNumberedDeal(1);
        Assert.True(UI.specialEventToolbar.Object.Active);
        if (outcome != "not loaded")
            return;
        // Only the failed load comes this far. Its two errors are expected, and the player is told
        // in a message box.
        game.ExpectError("Unable to find AssetBundle");
        game.ExpectError("null AssetBundle");
        Assert.True(UI.IsShowingUI<KRTMessageBoxController>());
    }

    /// <summary>
    /// Gives a table with numbered deal 1 and no view open. Vegas scoring is chosen before that
    /// deal, so that the game is dealt under it and counts towards the total.
    /// </summary>
    private static GameTest StartWith(ScoringOption scoring)
    {
        GameTest game = GameFixture.StartAtTable("--screen 1280x800@96");
        GameManager.AsGM!.SetMultiplayerAvatar(0);
        // Else the fourth deal comes with the tap-move prompt.
        GameManager.AsGM.gameSettings.tapToMoveOption = KRTTapToMoveOption.On;
        GameManager.AsGM.tapMovePrompt!.StartTrackingIfNeeded();
        if (scoring == ScoringOption.Vegas)
            ChooseScoring("vegasCumulativeOption");
        Logic.DealNumberedDeal(1);
        game.Run(4);
        UI.DismissAllViewsImmediately();
        return game;
    }

    /// <summary>
    /// The race modes are stages of one path: "countdown" stops half a second after the start,
    /// "race" once the cards can be touched, and "won race" goes on to play the last card.
    /// "solution" takes a path of its own.
    /// </summary>
    private static void Enter(GameTest game, string mode)
    {
        if (mode == "solution")
        {
            Logic.ReplaySolutionForDeal(
                WendrelPlayableWinningDealsManager.gameInstance!.wendrelOstrelPlayableWinningDealsManager!.GetRandomWinningDeal());
            // More than one move shows that the solution is being played and not just dealt.
            game.RunUntil(static () => Logic.totalMovesMade > 1);
            return;
        }
        UI.OnPlayMenuMultiplayerPressed();
        game.Run(0.5);
        if (mode == "countdown")
            return;
        game.RunUntil(Logic.CanCardsBeTouchedRightNow, 15);
        if (mode == "race")
            return;
        TableFixture.LayAlmostWon(Logic);
        // The laid table skips the play of the race, so the replayer is told of it as one move of
        // 51 cards. The real move after it brings the last card: 51 + 1 = 52.
        Logic.multiplayerReplayer!.HandlePlayerMove(TableFixture.Move(0, TableFixture.Foundation, 51));
        Logic.HandleMoveMade(TableFixture.Move(0, TableFixture.Foundation + 3));
        game.Run(1);
    }

    private static void PlayAnAce(GameTest game)
    {
        TableFixture.Lay(Logic, "0: AH", "1: 9S");
        Logic.HandleMoveMade(TableFixture.Move(0, TableFixture.Foundation));
        // Stops an auto-complete that the move may have set off; its moves would add to the one
        // move that the caller counts on.
        Logic.StopAutoComplete();
        game.Run(0.5);
    }

    /// <summary>
    /// Calls the toggle's setter directly, without opening the settings. Single throws if the id is
    /// missing or appears twice, so a renamed option fails at once.
    /// </summary>
    private static void ChooseScoring(string id) =>
        ((KRTListViewEntryModelToggle)GameManager.AsGM!.CreateScoringEntries().Single(entry => entry.ID == id)).setCheckBoxValue!(true);

    /// <summary>
    /// A view that gives the back key away unused. With it on top, no view reports the key as
    /// handled, and still the move behind must stay.
    /// </summary>
    private sealed class DeafView : Component, KRTIPresentableUIView
    {
        public bool HandleBackButtonPressed() => false;

        public KRTPresentationParams? GetPresentationParams() => null;

        public Transform? GetPresentationTarget() => null;

        public void DoFirstUpdate() { }

        public void DoUpdate(KRTTimeVals argTimeVals) { }
    }
}
