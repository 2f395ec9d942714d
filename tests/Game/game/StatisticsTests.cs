/*
 * Checks that statistics are booked under the right keys, survive saving and loading, and reach
 * the menu in readable form. Deals and game states are handed straight to the statistics object
 * and the records are read back by key. Within a test the bookings build on each other, so their
 * order matters: streaks, averages and race losses depend on what was booked before.
 */
using KRT.Ads;
using KRT.Common;

namespace Wendrel.Tests;

public class StatisticsTests
{
    [Fact]
    public void A_win_is_booked_for_all_games_for_its_kind_and_for_its_draw_rule()
    {
        using HeadlessTable table = TableFixture.Lay(new WendrelUserSettings { drawOption = DrawOption.DrawThree });
        WendrelStatistics stats = table.Logic.stats;
        GameLogicState state = table.Logic.logicState;
        WendrelDeal deal = WendrelDeal.CreateRandomDeal(3);
        deal.ChangeDrawType(DrawOption.DrawThree);
        deal.ResetDrawType();
        state.movesMade = 110;
        state.gameplayTimer.SetTime(95.7f);

        // The first win has nothing to beat, so it sets all three records. Its 95.7 seconds are
        // booked as 95, cut off and not rounded.
        KRTGameWonResult first = stats.UpdateGameWonStatistics(deal, state);
        state.undosUsed = 1;
        state.gameplayTimer.SetTime(120);
        // This win used an undo and took longer, so it raises the win counts and the streak but
        // neither the best time nor winsNoUndo.
        KRTGameWonResult second = stats.UpdateGameWonStatistics(deal, state);

        Assert.True(first is { newBestTime: true, newBestMoves: true, newBestScore: true, time: 95 });
        Assert.False(second.newPersonalBest);
        // The key is derived from the deal, so both wins land in the same draw record because they
        // are booked with the same deal.
        string draw = WendrelStatistics.GetKeyForDrawType(deal, "wins");
        foreach (string key in (string[])["wins", "wins_deal_random", draw])
            Assert.Equal(2, stats.GetCumulativeRecord(key)!.value);
        Assert.Equal(0, stats.GetCumulativeRecord("wins_deal_winning")!.value);
        Assert.Equal((95, 1, 2),
            (stats.GetBestTime(deal), stats.GetCumulativeRecord("winsNoUndo")!.value, stats.GetMaximumRecord("bestWinStreak")!.value));

        // The game with these moves is left for another.
        table.Deal(WendrelDeal.CreateRandomDeal(2));
        // The state still holds 110 moves when the new deal arrives, so the abandoned game counts
        // as a loss. That ends the current streak but leaves the best one at 2.
        Assert.Equal((1, 0, 2),
            (stats.GetNumGamesEverLost(), stats.GetIntRecord("currWinStreak")!.value, stats.GetMaximumRecord("bestWinStreak")!.value));

        // Vegas scores have a record of their own.
        table.Logic.score!.ForceValue(500);
        stats.UpdateGameWonStatistics(new WendrelDeal(deal.type, default, 1, DrawOption.DrawThree, ScoringOption.Vegas), state);
        // The 500 goes to the Vegas record alone; the standard best stays at the 0 with which the
        // first win was booked.
        Assert.Equal((0, 500), (stats.GetBestScore(deal), stats.GetBestVegasCumulativeScore(isDrawThree: true)));
    }

    [Fact]
    public void Records_survive_a_restart_and_damage()
    {
        var store = new KRTDictionaryStorage();
        WendrelStatistics stats = WendrelStatistics.CreateStatisticsManager();
        stats.UpdateMinMaxRecord(300, "bestTime");
        foreach (int seconds in (int[])[2, 3, 5])
            stats.UpdateAverageRecord(seconds, "avgTime");
        // Eleven values go into a record that keeps ten, so the 1 drops out and the value read
        // back is the sum of 2 to 11, which is 65.
        for (int i = 1; i <= 11; i++)
            stats.UpdateRecentValuesRecord(i, "multi_recent_average_time");
        stats.SaveMyData(store);
        // A saved count far beyond any real length must neither break loading nor spoil the other
        // records.
        store.SetInt("KRTStat.multi_recent_winsNUM_VALUES_SAVED", int.MaxValue);

        WendrelStatistics loaded = WendrelStatistics.CreateStatisticsManager();
        loaded.LoadMyData(store);

        Assert.Equal((300, 0), (loaded.GetMinimumRecord("bestTime")!.value, loaded.GetMinimumRecord("worstScore")!.value));
        // A record that was never set reads as 0, so hasValidData is what tells it apart from a
        // real 0.
        Assert.False(loaded.GetRecord("worstScore")!.hasValidData);
        Assert.Equal(3.3333333f, loaded.GetAverageRecord("avgTime")!.value);
        Assert.Equal(65, loaded.GetRecentValuesRecord("multi_recent_average_time")!.value);
        loaded.ResetForPlayer();
        // After the reset 900 is a new best although it is worse than the 300 loaded before, which
        // shows that the old record is gone.
        Assert.True(loaded.UpdateMinMaxRecord(900, "bestTime")[0]);
    }

    [Fact]
    public void The_menu_shows_unset_records_as_zero_and_the_share_of_wins_with_decimals()
    {
        using var game = GameTest.Start();
        game.RunUntil(static () => GameManager.AsGM is { isInitialized: true });
        WendrelStatistics stats = GameLogic.gameInstance.stats;
        Assert.Equal(
            ("0", "0:00", "0", "0"), (Row("WonGames"), Row("ShortestWinningTime"), Row("AverageWinningMoves"), Row("HighStandardScore")));
        stats.UpdateCumulativeRecord(3, "wins_draw_1");
        stats.UpdateCumulativeRecord(1, "losses_draw_1");
        stats.UpdateMinMaxRecord(65, "bestTime_draw_1");
        // Three wins and one loss make 3 / 4, and 65 seconds read as 1:05. The rows are built from
        // the records of the one-card rule, hence the keys.
        Assert.Equal(("3 (75.00%)", "1:05"), (Row("WonGames"), Row("ShortestWinningTime")));

        // Fetches the entries anew on each call and runs the row's delegate, so it shows the
        // records as they are now. An unknown ID throws.
        string Row(string id) =>
            stats.GetEntriesForStatisticsMenu().OfType<KRT.UI.KRTListViewEntryModelStat>().First(row => row.ID == id).stat!();
    }

    [Fact]
    public void A_race_counts_as_lost_until_it_is_not()
    {
        IdleManagers.Add<KRTAdManager>();
        WendrelStatistics stats = WendrelStatistics.CreateStatisticsManager();
        WendrelDeal race = WendrelDeal.CreateRandomDeal(3);
        race.type = KRTDealBase.Type.Multi;
        stats.UpdateGameStartedStatistics(race, isReplay: false);
        // The loss is booked when the race starts, so a race that is never finished stays lost.
        Assert.Equal(1, stats.GetNumMultiplayerLosses());
        // Winning takes the loss booked at the start back and adds a win; the last argument is the
        // time that enters the average.
        stats.UpdateMultiplayerMatchEndedStats(KRTMultiplayerPlayerState.PlayerWinning, 100, 200);
        Assert.Equal((1, 0, 0, 200), (
            stats.GetNumMultiplayerWins(), stats.GetNumMultiplayerLosses(), stats.GetNumRecentMultiplayerLosses(),
            stats.GetRecentAverageMultiplayerTime()));
        stats.UpdateGameStartedStatistics(race, isReplay: false);
        stats.UpdateMultiplayerMatchEndedStats(KRTMultiplayerPlayerState.PlayerLosing, 90, 300);
        // Losing adds no second loss to the one from the start. The average is (9 * 200 + 300) /
        // 10 = 210, because the first time ever booked weighs as much as ten.
        Assert.Equal((1, 1, 210),
            (stats.GetNumMultiplayerLosses(), stats.GetNumRecentMultiplayerLosses(), stats.GetRecentAverageMultiplayerTime()));

        // Played again alone, its deal is a game like any other.
        using var table = new HeadlessTable();
        // The deal still has the type of a race, but the replay flag makes the win count among the
        // ordinary games.
        stats.UpdateGameWonStatistics(race, new GameLogicState { isCurrGameReplay = true });
        Assert.Equal((1, 1), (stats.GetNumGamesEverWon(), stats.GetCumulativeRecord("wins")!.value));
    }
}
