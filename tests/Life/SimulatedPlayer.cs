/*
 * Takes a running game through many visits and compares its counters with a Ledger that is told of
 * the same events. Live repeats Arrive, Visit and a jump of the clock, and hands the old GameTest
 * to the next start, so that what was saved carries over. Arrive subscribes to new deals, which is
 * how stakes reach the ledger. Two fields steer the end of a visit: _hasLeft stops every loop once
 * the game is gone, and _timeWhenSaved holds back a kill that would lose something the ledger
 * already counts. All choices draw on one Random made from the seed.
 */
using KRT.Common;
using KRT.Goals;
using KRT.Loading;
using KRT.SpecialEvents;
using KRT.UI;

namespace Wendrel.Tests;

/// <summary>Comes and goes for months, plays whatever the game offers, and checks the game against a <see cref="Ledger"/>.</summary>
internal sealed partial class SimulatedPlayer : IDisposable
{
    private const int FramesPerSecond = 15, DiaryLines = 40, LatestHour = 21;

    /// <summary>A save that follows another within a second waits for that second.</summary>
    private const double SaveDelay = 1.2;

    private readonly Random _random;
    private readonly Ledger _ledger;
    private readonly List<string> _diary = [];
    private GameTest _game;
    /// <summary>
    /// The clock's second from which a kill loses nothing. Zero means that nothing is waiting to be
    /// saved, and double.MaxValue that only a win will change that.
    /// </summary>
    private double _timeWhenSaved;
    private bool _hasLeft;

    public SimulatedPlayer(int seed)
    {
        _random = new Random(seed);
        _game = GameTest.Start("--screen 800x600@96", seed: seed);
        _ledger = new Ledger();
    }

    private static GameLogic Logic => GameLogic.gameInstance!;

    private static WendrelUIManager UI => WendrelUIManager.gameInstance!;

    private static KRTGoalsManager Goals => KRTGoalsManager.instance;

    private static IEnumerable<KRTSpecialEventData> Journeys => KRTSpecialEventsManager.instance.eventList;

    private DateTime Now => _game.Machine.Clock.Now;

    private DateTime Today => Now.Date;

    /// <summary>
    /// The end date is not part of the journey: one from the 13th to the 16th covers the 13th, 14th
    /// and 15th.
    /// </summary>
    private KRTSpecialEventData? JourneyOfToday =>
        Journeys.FirstOrDefault(journey => journey.eventStartDate <= Today && Today < journey.eventEndDate);

    public void Live(int visits)
    {
        try
        {
            for (int visit = 0; visit < visits; visit++)
            {
                Arrive();
                // Picked before the visit, because it asks the running game for its journeys and
                // the visit ends with the game gone.
                DateTime nextVisit = PickNextVisit();
                Visit();
                // A visit can outlast the planned time, for instance by a night away, and the
                // clock must not go back.
                if (nextVisit > Now)
                    _game.Machine.Clock.Skew += nextVisit - Now;
                _game = GameTest.Start("--screen 800x600@96", _game);
            }
            // One more start checks what the last visit has left behind.
            Arrive();
        }
        catch (Exception e)
        {
            // The start itself may have failed, so there may be no UI to ask for its views.
            string views = string.Join(", ", WendrelUIManager.gameInstance?.displayedViews.Select(static view => view.Object.Name) ?? []);
            Assert.Fail($"{e}\nOpen views: {views}\nThe last steps: {string.Join("; ", _diary.TakeLast(DiaryLines))}");
        }
    }

    public void Dispose() => _game.Kill();

    private void Arrive()
    {
        Note($"START {Now:ddd yyyy-MM-dd HH:mm}");
        _hasLeft = false;
        _timeWhenSaved = 0;
        _game.Machine.FramesPerSecond = FramesPerSecond;
        // Waits only until the game object exists, because the subscription below has to be in
        // place before the start makes its own deal.
        _game.RunUntil(static () => GameLogic.gameInstance is not null, 30);
        // Also the start and many buttons deal, and each deal may cost a stake.
        Logic.onNewDeal += (deal, _) =>
        {
            Note($"({deal.type} deal)");
            // A new player's first deals are not saved until something else is.
            _timeWhenSaved = deal.type == KRTDealBase.Type.Tutorial ? double.MaxValue : _game.Machine.Clock.Seconds + SaveDelay;
            _ledger.Deal(isVegas: deal is WendrelDeal { scoringOption: ScoringOption.Vegas });
        };
        // The comparison needs a game that is fully set up and no longer hidden by the loading
        // screen.
        _game.RunUntil(static () => GameManager.AsGM is { isInitialized: true } && !KRTLoadingScreenController.isCoveringGame, 30);
        CheckLedger();
    }

    /// <summary>Begins with a win, to see that the game is still playable, and ends with the program's end.</summary>
    private void Visit()
    {
        // Up to 5 activities on an ordinary day, and up to 13 while a journey runs, to give it
        // enough wins.
        int activities = _random.Next(JourneyOfToday is null ? 6 : 14);
        // A game left over from the last visit is played on half the time.
        if (!Logic.IsGameInProgress || OneIn(2))
            DealOrdinaryGame();
        WinAndCelebrate();
        for (; activities > 0 && !_hasLeft; activities--)
            DoSomething();
        if (!_hasLeft)
            Leave();
    }

    private DateTime PickNextVisit()
    {
        DateTime? journey = Journeys.FirstOrDefault(journey => journey.eventStartDate > Today)?.eventStartDate;
        // During an unfinished journey the player comes back the same day or the next. Otherwise
        // half the visits aim at the start of a coming journey, if there is one, and the rest
        // follow a random gap.
        int days = JourneyOfToday is { } current && !current.IsEventCompleted() ? _random.Next(2)
            : journey is { } start && OneIn(2) ? (start - Today).Days
            : Pick(0, 1, 3, 12, 40);
        // With 0 days, 14:00 leads to 14:30, but 22:00 leads to the next day at some full hour
        // from 6 to 17.
        return days == 0 && Now.Hour < LatestHour ? Now.AddMinutes(30) : Today.AddDays(Math.Max(1, days)).AddHours(_random.Next(6, 18));
    }

    private void Leave()
    {
        _hasLeft = true;
        // A kill may cost a deal or a last card that the game has had no time to save.
        if (OneIn(2) || Logic.IsWaitingOnAnimationForGameWon() || _game.Machine.Clock.Seconds < _timeWhenSaved)
        {
            Note("QUIT");
            _game.Close();
        }
        else
        {
            Note("KILL");
            _game.Kill();
        }
    }

    private void CheckLedger()
    {
        Assert.Empty(_game.Errors);
        KRTProgressionManager levels = KRTProgressionManager.instance;
        Check("wins", _ledger.Wins, Logic.stats.numGamesEverWon);
        Check("won races", _ledger.RaceWins, Logic.stats.GetNumMultiplayerWins());
        KRTDailyChallengesArchives archives = KRTDailyChallengesManager.instance.archives;
        Check("crowns", _ledger.Crowns.Count, archives.GetTotalNumberOfCrownsEarned());
        // With the counts equal, finding each of the ledger's days in the archives means that both
        // hold the same days.
        Assert.All(_ledger.Crowns, day => Assert.True(archives.HasChallengeBeenCompleted(day)));
        Check("experience", _ledger.Experience, (int)levels.GetTotalPlayerExp());
        CheckBar();
        Check("the title", _ledger.Title, levels.GetSelectedTitleID());
        Check("goals open", _ledger.Standing.Level >= Ledger.LevelOfGoals, KRTGoalsManager.IsGoalsEnabled);
        Check("won goals", _ledger.GoalsWon, Goals.numTotalGoalsWon);
        IEnumerable<string> seen = Goals.GetActiveGoals()
            .Where(static goal => goal.currentGoalState == KRTGoal.GoalState.AwardedAndSeen).Select(static goal => goal.name);
        // Both sides are sorted, since the order in which goals were won does not matter.
        Check("today's goals", string.Join(", ", _ledger.GoalsOf(Today).Order()), string.Join(", ", seen.Order()));
        foreach (KRTSpecialEventData journey in Journeys)
            Check($"stops of {journey.eventDefinition!.name}", _ledger.StopsOf(journey.eventDefinition.name), journey.eventProgress);
        if (_ledger.IsVegasCumulative)
            Check("the Vegas total", _ledger.VegasTotal, Logic.vegasCumulativeScore);
    }

    private void CheckBar()
    {
        // The bar is shown only to be read and must be hidden again, because IsTableFree waits for
        // it to be gone.
        UI.ShowProgressionUI(argWithInteraction: false, null);
        KRTProgressionElements bar = UI.progressionBarController!.currentlyDisplayedElement;
        var (level, experience) = _ledger.Standing;
        Check("the bar's level", $"{level}", bar.levelNumber!.Text);
        // The label begins with the gathered experience, and all after the first space is cut off.
        // The number is compared with its group separators.
        Check("the bar's experience", $"{experience:N0}", bar.barXPLabel.targetText!.Text.Split(' ')[0]);
        UI.HideProgressionUI(null);
    }

    private static void Check<T>(string what, T ledger, T game) =>
        Assert.True(Equals(ledger, game), $"The ledger and the game differ in {what}: {ledger} against {game}.");

    private void Note(string step) => _diary.Add(step);

    private bool OneIn(int count) => _random.Next(count) == 0;

    /// <summary>
    /// An entry listed twice is twice as likely. An empty list throws.
    /// </summary>
    private T Pick<T>(params IReadOnlyList<T> choices) => choices[_random.Next(choices.Count)];
}
