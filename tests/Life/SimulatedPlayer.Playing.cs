/*
 * Holds what the simulated player does between arriving and leaving: playing, racing, watching
 * solutions, changing settings, following reminders and staying away. DoSomething picks one
 * activity, but first clears the table and compares the ledger with the game. Games to be won pass
 * through WinAndCelebrate, which enters the win in the ledger and then plays the last card with
 * the pointer. Whatever the ledger is told here is what the next check expects of the game. Some
 * activities can end the visit, and callers then have to look at _hasLeft.
 */
using KRT.Common;
using KRT.Goals;
using KRT.UI;

namespace Wendrel.Tests;

// What the player sets out to do.
internal sealed partial class SimulatedPlayer
{
    private const string VegasCumulative = "vegasCumulativeOption";

    private void DoSomething()
    {
        Action activity = Pick<Action>(
            PlayOrdinaryGame, PlayOrdinaryGame, PlayOrdinaryGame, PlayDailyChallenge, PlayDailyChallenge, Race, Race, WatchSolution,
            ChangeScoring, ChangeScoring, ChangeLooks, FollowReminder, StayAwayOvernight);
        // The comparison waits for a free table, so that it does not fall into the middle of a
        // celebration.
        ReturnToTable();
        CheckLedger();
        Note(activity.Method.Name);
        activity();
    }

    private void PlayOrdinaryGame()
    {
        DealOrdinaryGame();
        Play();
    }

    private void PlayDailyChallenge()
    {
        // Today's challenge comes up half the time and may be won already. The ledger keeps crowns
        // as a set of days, so a second win adds none.
        Logic.DealDailyChallenge(Today.AddDays(-Pick(0, 0, 1, 5)), null);
        Play();
    }

    /// <summary>A game that is not won stays on the table, and is lost with the next deal.</summary>
    private void Play()
    {
        // Four games in five are won. The others get one flip of the stock and are then left
        // lying.
        if (!OneIn(5))
        {
            WinAndCelebrate();
            return;
        }
        WaitForCards();
        Logic.PerformStockFlip();
        Meddle(times: 2);
    }

    private void DealOrdinaryGame()
    {
        ReturnToTable();
        UI.ShowPlayMenu();
        _game.Run(0.6);
        // Something else may be on top by now. Then no deal is made, and WaitForCards tries again
        // later.
        if (UI.GetTopmostUI() is KRTPlayMenuController)
            _game.Click("randomDealButton");
    }

    private void Race()
    {
        UI.OnPlayMenuMultiplayerPressed();
        _game.Run(0.6);
        // Where no countdown has come up, another view may be asking something first, and its
        // button is clicked if there is one.
        if (UI.GetTopmostUI() is not KRTCountdownView)
            ClickButtonOfView("doneButton");
        Meddle(times: _random.Next(3));
        // The meddling may have closed the game or dealt over the race, and then there is nothing
        // left to win.
        if (_hasLeft || !Logic.IsPlayingMultiplayerMatch)
            return;
        WaitForCards();
        if (OneIn(3))
        {
            Meddle(times: 2);
        }
        else if (OneIn(8) && Logic.multiplayerReplayer is { } race)
        {
            // Reached in one race of twelve, 2/3 times 1/8, among those that get this far. The
            // ledger gets no entry, so a lost race must not count as won.
            Note("let the rival win");
            _game.RunUntil(race.HasMatchEnded, WendrelMultiplayerMatchReplayer.WENDREL_MATCH_DURATION + 10);
            Meddle(times: 2);
        }
        else
        {
            WinAndCelebrate();
        }
    }

    private void WatchSolution()
    {
        // No win is entered, so the next check fails if a watched solution counts as one.
        Logic.ReplaySolutionForDeal(
            WendrelPlayableWinningDealsManager.gameInstance!.wendrelOstrelPlayableWinningDealsManager!.GetRandomWinningDeal());
        Meddle(times: 3);
    }

    private void ChangeScoring()
    {
        // The choice always leaves the present state: from cumulative Vegas to one of the other
        // two, and from those to cumulative Vegas.
        string choice = _ledger.IsVegasCumulative ? Pick("standardScoringOption", "vegasScoringOption") : VegasCumulative;
        Note(choice);
        var entry = (KRTListViewEntryModelToggle)GameManager.AsGM!.CreateScoringEntries().Single(entry => entry.ID == choice);
        entry.setCheckBoxValue!(true);
        _ledger.ChooseScoring(isVegasCumulative: choice == VegasCumulative);
        // Turning cumulative Vegas off makes the game ask whether to erase the total or to keep
        // it.
        if (choice != VegasCumulative)
        {
            _game.Run(0.6);
            if (OneIn(3))
            {
                Note("QUIT without an answer");
                // Leave is not used here, so the flag is set by hand. The ledger keeps its total,
                // and the game must still have it when cumulative Vegas is chosen again.
                _hasLeft = true;
                _game.Close();
                return;
            }
            bool erases = OneIn(4);
            Note(erases ? "erase" : "save");
            _game.Click(erases ? "button1" : "button2");
            _game.Run(0.6);
            if (erases)
                _ledger.EraseVegasTotal();
        }
        // Settings are not saved one by one, and the ledger would not know whether a kill has taken this one back.
        Minimise(TimeSpan.Zero);
    }

    private void ChangeLooks()
    {
        WendrelUserSettings settings = GameManager.AsGM!.gameSettings;
        settings.showResultsScreen = !OneIn(3);
        settings.skipWinningCardAnimations = OneIn(4);
        Goals.goalAnimationsEnabled = !OneIn(3);
        Note($"results {settings.showResultsScreen}, no show {settings.skipWinningCardAnimations}, goals {Goals.goalAnimationsEnabled}");
        Logic.ChangeBackground(Pick([.. Logic.backgroundDefinitions.Where(static table => table.IsActive).Take(3)]));
        Logic.ChangeCardVisuals(
            Logic.CurrentCardFace, Pick([.. Logic.cardBackDefinitions.Where(static back => back.IsActive).Take(2)]), forceReload: false);
        _game.Run(1);
    }

    /// <summary>A reminder falls due, whatever is running. If it shows, the player clicks it and takes what it offers.</summary>
    private void FollowReminder()
    {
        KRTNotificationManager.instance.ScheduleLocalNotification(new KRTNotification("", "Play")
        {
            requestCode = KRTNotificationManager.comeBackRequestCodes[0],
            notificationChannelID = KRTNotificationManager.NOTIFICATION_CHANNEL_ID_COME_BACK,
            fireDate = Now.AddSeconds(1),
            userInfo = new(new Dictionary<string, object> { [Pick("isDailyChallengeReminder", "isNewGoalsReminder")] = true }),
        });
        // The reminder need not show, so the wait ends after eight seconds at the latest.
        for (int seconds = 0; seconds < 8 && !GameTest.Sees("toastLabel"); seconds++)
            _game.Run(1);
        if (!GameTest.Sees("toastLabel"))
            return;
        Note("click the toast");
        _game.ClickAt(PlaceOf(GameTest.Find("toastLabel")!.Transform));
        _game.Run(1);
        // Does nothing if the click on the toast has opened no view with this button.
        ClickButtonOfView("playButton");
    }

    private void StayAwayOvernight()
    {
        // Comes back at nine the next morning: from 14:30, the clock moves on by 18 and a half
        // hours.
        Minimise(Today.AddDays(1).AddHours(9) - Now);
        // A special event follows the calendar from deal to deal.
        PlayOrdinaryGame();
    }

    private void WinAndCelebrate()
    {
        // Once the cards are ready, the deal gets time to be saved. A view may open meanwhile,
        // hence the second wait.
        WaitForCards();
        _game.Run(SaveDelay);
        WaitForCards();
        // Taken before the win, because afterwards a goal that was just met can no longer be told
        // from one done earlier.
        List<KRTGoal> open = Goals.GetActiveGoals().FindAll(static goal => !goal.isDone);
        // A game of one move meets few goals by itself.
        if (open.Count > 0 && OneIn(2))
            Pick(open).currentGoalState = KRTGoal.GoalState.Achieved;
        // Goals that were achieved before this win but not yet paid are included, since the win
        // has to pay them too.
        List<KRTGoal> reached = open.FindAll(static goal => goal.currentGoalState == KRTGoal.GoalState.Achieved);
        // Entered before the card is played, while the game still tells whether this is a race and
        // which deal is on the table.
        EnterWinInLedger();
        PlayLastCard();
        // Minimising saves, which closes the win while its last card still flies.
        if (OneIn(8))
            Minimise(TimeSpan.Zero);
        _game.RunUntil(static () => !Logic.IsGameInProgress, 3);
        // The win counts as saved from here on, so Leave may kill the game again, even after a
        // tutorial deal.
        _timeWhenSaved = 0;
        // Whether the win itself meets a goal is for the game to judge; that it is paid, once, is not.
        foreach (KRTGoal goal in open.Where(goal => goal.isDone || reached.Contains(goal)))
            _ledger.ReachGoal(Today, goal.name, goal.xpAwarded);
        Meddle(times: _random.Next(7));
    }

    private void EnterWinInLedger()
    {
        // A race brings neither a crown nor a journey stop, so it returns before both.
        if (Logic.IsPlayingMultiplayerMatch)
        {
            Note("win the race");
            _ledger.WinRace(Today);
            return;
        }
        Note("win");
        _ledger.WinGame(Today);
        // The crown belongs to the day of the challenge, which may lie up to five days back, not
        // to the day of the win.
        if (Logic.currDeal is { type: KRTDealBase.Type.Daily } daily)
            _ledger.Crowns.Add(daily.date.Date);
        if (JourneyOfToday is { } journey)
            _ledger.Travel(journey.eventDefinition!.name, journey.GetNumberOfCheckpoints());
    }

    private void PlayLastCard()
    {
        TableFixture.LayAlmostWon(Logic);
        Logic.playfield.PositionAllCards();
        Logic.multiplayerReplayer?.HandlePlayerMove(TableFixture.Move(0, TableFixture.Foundation, 51));
        // Both places are read after the cards have been positioned. The drag takes a distance, so
        // the king's own place is subtracted from the queen's.
        Vector2 king = PlaceOf(TableFixture.Card(Logic, "KC").Transform);
        _game.DragAt(king, PlaceOf(TableFixture.Card(Logic, "QC").Transform) - king, seconds: 0.2);
    }
}
