/*
 * Checks that experience, goals, titles, event progress and race results are booked once, whatever
 * happens to the celebration of a win. A test sets the player's level, lays a table one move from
 * victory, makes that move and runs to a chosen step of the celebration. There it quits, kills,
 * deals, resizes, clicks or breaks a step, and compares the bookings. Where the game was ended, a
 * second one is started from it to see what was saved.
 */
using System.Runtime.CompilerServices;
using KRT.Common;
using KRT.Goals;
using KRT.Loading;
using KRT.SpecialEvents;
using KRT.UI;

namespace Wendrel.Tests;

/// <summary>What a win earns counts once and in full, however its celebration ends.</summary>
public class WinBookingTests
{
    private const int SouvenirCardBack = 101;

    /// <summary>
    /// Quit and Kill end the game in mid-celebration, so their result can be seen only after a
    /// restart. The others leave it running.
    /// </summary>
    public enum Interruption { Quit, Kill, Deal, Resize, Click, ThrowingStep }

    /// <summary>
    /// This and the properties below look up the instance on each use, so after a restart they
    /// speak of the new game and not of the closed one.
    /// </summary>
    private static GameLogic Logic => GameLogic.gameInstance!;

    private static KRTUIManager UI => KRTUIManager.instance;

    private static KRTProgressionManager Levels => KRTProgressionManager.instance;

    private static KRTGoalsManager Goals => KRTGoalsManager.instance;

    private static KRTSpecialEventData Journey => KRTSpecialEventsManager.instance.eventList[0];

    /// <summary>
    /// With one stop left the win completes the journey and must also hand out the souvenir; with
    /// five it must not.
    /// </summary>
    [Theory]
    [InlineData(Interruption.Quit, true, 5)]
    [InlineData(Interruption.Kill, true, 5)]
    [InlineData(Interruption.Kill, true, 1)]
    [InlineData(Interruption.Deal, true, 5)]
    [InlineData(Interruption.Deal, false, 1)]
    [InlineData(Interruption.Resize, true, 5)]
    [InlineData(Interruption.Click, false, 5)]
    [InlineData(Interruption.ThrowingStep, true, 5)]
    public void An_interrupted_celebration_loses_nothing(Interruption interruption, bool showGoals, int stopsLeft)
    {
        using GameTest game = GameFixture.StartOnJourney("--screen 800x600@96", stopsLeft);
        // A level that brings a title makes the win change the title too, so that this booking is
        // checked with the rest.
        uint titleLevel = Levels.GetAllTitles().First(static title => title.levelEarned > 10).levelEarned;
        StandJustBelow(titleLevel);
        // Worked out before the win: what the player has, 250 for the win itself, and the pay of
        // the goals, which this call also marks as achieved.
        uint experience = Levels.GetTotalPlayerExp() + 250 + ReachAllGoals();
        Goals.goalAnimationsEnabled = showGoals;
        WinUntil<KRTWinningAnimationBase>(game);

        Interrupt(game, interruption);
        // A game that still runs is checked twice, now and after a restart, which finds both a
        // booking that is missing and one that is repeated on loading.
        if (interruption is not (Interruption.Quit or Interruption.Kill))
        {
            AssertBooked();
            game.Close();
        }
        using GameTest again = StartAgain(game);
        AssertBooked();

        void AssertBooked()
        {
            Assert.Equal(1, Logic.stats.numGamesEverWon);
            Assert.Equal(experience, Levels.GetTotalPlayerExp());
            // Nothing may be left waiting to be shown, or the same gain would be celebrated again.
            Assert.Null(Levels.PeekProgressionDeltaQueue());
            Assert.Equal(Levels.GetNewestTitleForLevel(Levels.GetPlayerLevel())!.titleID, Levels.GetSelectedTitleID());
            Assert.All(Goals.GetActiveGoals(), static goal => Assert.Equal(KRTGoal.GoalState.AwardedAndSeen, goal.currentGoalState));
            // Exactly one stop is used up; a win booked twice would leave stopsLeft - 2.
            Assert.Equal(stopsLeft - 1, Journey.GetEventProgressLeft());
            Assert.True(Journey.HasUserParticipatedInEvent());
            Assert.Equal(stopsLeft == 1, Logic.playCustomizationOptions!.GetCardBackForId(SouvenirCardBack)!.IsActive);
            Assert.Equal(stopsLeft == 1, Journey.GetSouvenirPopupShown());
        }
    }

    [Fact]
    public void Closing_the_goals_during_their_payout_settles_it_and_still_shows_the_new_level()
    {
        using GameTest game = GameFixture.StartAtTable("--screen 800x600@96");
        // The win pays 250, too little for the missing 300, so the level can be reached only with
        // the pay of the goals.
        StandJustBelow(12, missing: 300);
        ReachAllGoals();
        WinUntil<KRTGoalCompletedSequence>(game);
        game.Run(1.5);
        // Closes the view while the payout is still running; what was not yet counted up must be
        // settled at once.
        UI.goalController!.HandleDoneButtonClicked();
        Assert.Null(Levels.PeekProgressionDeltaQueue());
        Assert.False(Goals.IsAnyGoalAwarded());
        game.RunUntil(UI.IsShowingUI<KRTLevelUpController>, 2);
        GameFixture.WaitForResults(game);
    }

    [Fact]
    public void A_deal_just_before_a_level_up_takes_the_experience_bar_away()
    {
        using GameTest game = GameFixture.StartAtTable("--screen 800x600@96");
        WinUntil<KRTVictoryExperienceAnimationSequence>(game);
        // The deal comes while the experience bar is on show, and must remove it together with the
        // rest of the celebration.
        Logic.DealNewRandomGame();
        Assert.False(UI.progressionBarController!.visible);
    }

    [Fact]
    public void Goals_open_with_the_win_that_reaches_their_level()
    {
        using GameTest game = GameFixture.StartAtTable("--screen 800x600@96");
        StandJustBelow(WendrelProgressionManager.GOALS_UNLOCK_LEVEL_FOR_USER);
        Assert.False(KRTGoalsManager.IsGoalsEnabled);
        GameFixture.Win(game);
        Assert.True(KRTGoalsManager.IsGoalsEnabled);
    }

    [Fact]
    public void The_souvenir_is_shown_without_a_results_screen_also_after_another_prompt()
    {
        using GameTest game = GameFixture.StartOnJourney("--screen 800x600@96", stopsLeft: 1);
        GameManager.AsGM!.gameSettings.showResultsScreen = false;
        StandJustBelow(2, missing: 0);
        // Marks the other prompts as already shown, to prove that the souvenir does not depend on
        // their turn.
        Logic.winningAnimations!.hasShownWinningAnimationCollectionNewFeaturePrompt = true;
        ShowedAfterGamePrompt(Logic) = true;
        WinUntil<KRTWinningAnimationBase>(game);
        SeeCelebrationOut(game, static () => { });
        game.RunUntil(Journey.GetSouvenirPopupShown, 3);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_won_race_is_saved_at_once_and_settled_after_its_celebration(bool isKilled)
    {
        using GameTest game = GameFixture.StartRace();
        StandJustBelow(WendrelProgressionManager.GOALS_UNLOCK_LEVEL_FOR_USER);
        game.Run(2);
        KRTMultiplayerGhostMatchReplayer race = Logic.multiplayerReplayer!;
        TableFixture.LayAlmostWon(Logic);
        // The table was laid without moves, so the race is told separately that the foundation
        // lacks one card; the next move then ends the match.
        race.HandlePlayerMove(TableFixture.Move(0, TableFixture.Foundation, WendrelMultiplayerMatchReplayer.MAX_CARDS_IN_FOUNDATION - 1));
        Logic.HandleMoveMade(TableFixture.Move(0, TableFixture.Foundation + 3));
        game.RunUntil(race.HasMatchEnded, 5);
        if (isKilled)
            game.Kill();
        else
            GameFixture.WaitForResults(game);
        using GameTest? again = isKilled ? StartAgain(game) : null;
        Assert.Equal(1, Logic.stats.GetNumMultiplayerWins());
        Assert.True(KRTGoalsManager.IsGoalsEnabled);
    }

    private static GameTest StartAgain(GameTest earlier)
    {
        // Passing the earlier game lets the new one start from what that one had saved.
        GameTest game = GameTest.Start("--screen 800x600@96 --now 2026-03-02T12:00", earlier);
        game.RunUntil(static () => GameManager.AsGM is { isInitialized: true } && !KRTLoadingScreenController.isCoveringGame, 30);
        game.Run(3);
        return game;
    }

    private static void Interrupt(GameTest game, Interruption interruption)
    {
        switch (interruption)
        {
            case Interruption.Quit:
                game.Close();
                break;
            case Interruption.Kill:
                game.Kill();
                break;
            case Interruption.Deal:
                Logic.DealNewRandomGame();
                game.Run(3);
                break;
            case Interruption.Resize:
                int resizes = 0;
                // The width changes between 500 and 800 at each call, so the window turns from
                // wide to tall and back while the steps run.
                SeeCelebrationOut(game, () => game.Resize(resizes++ % 2 == 0 ? 500 : 800, 600));
                break;
            case Interruption.Click:
                SeeCelebrationOut(game, () => game.ClickAt(new Vector2(5, 300)));
                break;
            case Interruption.ThrowingStep:
                // Put at the front so that it runs next, and barred from skipping so that it
                // really throws. The celebration has to go on to its end all the same.
                QueueOf(Logic).InsertAtFront(new KRTSequenceableAction(
                    static _ => throw new InvalidOperationException("broken step"), null, canBeSkipped: false, canBeAutoSkipped: false));
                SeeCelebrationOut(game, static () => { });
                game.ExpectError("broken step");
                break;
        }
    }

    /// <summary>Answers the views that wait for the player, and interrupts everything else.</summary>
    private static void SeeCelebrationOut(GameTest game, Action meddle)
    {
        for (int seconds = 0; Logic.IsDoingWinningSequence(); seconds++)
        {
            // Each round is one second of game time; after 90 the test fails and names the step
            // that hangs, instead of looping for ever.
            Assert.True(seconds < 90, $"Stuck in {QueueOf(Logic).currWinningSequence}");
            object? view = UI.GetTopmostUI();
            if (view is KRTLevelUpController)
                game.Click("doneButton");
            else if (view is KRTMessageBoxController or KRTGoalsController { currentlyDisplayedElement.GetDoneButtonInteractable: true })
                game.Press(Key.Escape);
            else
                meddle();
            game.Run(1);
        }
    }

    private static void StandJustBelow(uint level, uint missing = 10)
    {
        Levels.SetTitleGenderSelected(KRTGender.Female);
        // Adds to what the player has, so it is exact only for a player without experience, and
        // missing may not exceed the level's total, as the subtraction is unsigned. No delta is
        // queued, so this step is not celebrated itself.
        Levels.AddExpToPlayer(Levels.GetTotalExperiencePointsNeededForLevel(level) - missing, queueDelta: false, allowNewTitleList: false);
        // The level was changed outside a win, so whether goals are open has to be worked out
        // anew.
        WendrelGoalsManager.gameInstance!.UpdateGameStateForGoalsUnlock();
    }

    /// <summary>Returns the experience that the next win pays for them.</summary>
    private static uint ReachAllGoals()
    {
        // Sets the state directly; the pay itself comes with the next win, so this must be called
        // before it.
        Goals.ForEachGoal(static (goal, _) => goal.currentGoalState = KRTGoal.GoalState.Achieved);
        return (uint)(Goals.GetActiveGoals().Sum(static goal => goal.xpAwarded) + Goals.bonusExperience);
    }

    /// <summary>
    /// Makes the last move and stops as soon as the running step is a TStep or derived from it;
    /// fails if that takes longer than 60 seconds.
    /// </summary>
    private static void WinUntil<TStep>(GameTest game)
    {
        TableFixture.LayAlmostWon(Logic);
        Logic.HandleMoveMade(TableFixture.Move(0, TableFixture.Foundation + 3));
        game.RunUntil(static () => QueueOf(Logic).currWinningSequence is TStep, 60);
    }

    /// <summary>
    /// Reaches a private field by its name, so renaming the field breaks this at run time and not
    /// at compile time. The parameter must be the class that declares the field, since base classes
    /// are not searched.
    /// </summary>
    [UnsafeAccessor(UnsafeAccessorKind.Field, Name = "winningSequencesQueue")]
    private static extern ref KRTWinningSequenceQueue QueueOf(KRTGameLogic logic);

    /// <summary>
    /// Returns a reference to the field itself, which is why a test can assign to the call.
    /// </summary>
    [UnsafeAccessor(UnsafeAccessorKind.Field, Name = "showedAfterGamePrompt")]
    private static extern ref bool ShowedAfterGamePrompt(KRTGameLogic logic);
}
