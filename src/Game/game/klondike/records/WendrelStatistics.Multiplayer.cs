/*
 * Keeps the multiplayer totals, averages and short histories. UpdateGameStartedStatistics calls
 * RecordProvisionalMatchLoss for a new match, and UpdateMultiplayerMatchEndedStats settles it: a
 * loss stays as recorded, while a win or tie first takes the loss back. The recent wins, ties and
 * losses are three parallel lists that have to gain and lose entries together.
 */
using KRT.Ads;
using KRT.Common;

namespace Wendrel;

// Multiplayer statistics. A match counts as lost from its start, so that closing the program does not avoid a loss.
public partial class WendrelStatistics
{
    public const string STAT_MULTI_WINS = "multi_wins", STAT_MULTI_TIES = "multi_ties", STAT_MULTI_LOSSES = "multi_losses",
        STAT_MULTI_GAMES_IN_ENGINE = "multi_games_in_engine", STAT_MULTI_AVERAGE_TIME = "multi_average_time",
        STAT_MULTI_AVERAGE_MOVES = "multi_average_moves",
        STAT_MULTI_RECENT_WINS = "multi_recent_wins", STAT_MULTI_RECENT_TIES = "multi_recent_ties",
        STAT_MULTI_RECENT_LOSSES = "multi_recent_losses", STAT_MULTI_RECENT_AVERAGE_TIME = "multi_recent_average_time",
        STAT_MULTI_RECENT_AVERAGE_MOVE = "multi_recent_average_move";

    private const string AD_PARAMS_KEY_MULTI_GAME_LOST_AVERAGE_TIME_INCREASE = "MULTI_GameLostAverageTimeIncrease";
    private const int RECENT_MATCHES = 10, DEFAULT_TIME_INCREASE = 10;

    /// <summary>
    /// Call it once for each match that was recorded at its start. A win or tie without that
    /// earlier loss would take away the loss of another match.
    /// </summary>
    public void UpdateMultiplayerMatchEndedStats(KRTMultiplayerPlayerState result, int moves, int seconds)
    {
        if (result == KRTMultiplayerPlayerState.PlayerLosing)
        {
            // Raise the recent average time, so that the next opponent is slower.
            UpdateRecentValuesRecord(moves, STAT_MULTI_RECENT_AVERAGE_MOVE);
            // The seconds of a lost match are used only when there is no recent average yet, since
            // the increase below needs an entry to act on.
            if (GetRecentAverageMultiplayerTime() <= 0)
                UpdateRecentValuesRecord(seconds, STAT_MULTI_RECENT_AVERAGE_TIME);
            // Raising each stored value raises the average by the same amount: with the default of
            // 10, an average of 180 becomes 190.
            IncrementAllRecentValuesRecord(
                KRTAdManager.instance.GetAdParamInt(AD_PARAMS_KEY_MULTI_GAME_LOST_AVERAGE_TIME_INCREASE, DEFAULT_TIME_INCREASE),
                STAT_MULTI_RECENT_AVERAGE_TIME);
        }
        else
        {
            UpdateCumulativeRecord(-1, STAT_MULTI_LOSSES);
            // Removes the newest entry from all three lists, undoing what the match's start added.
            // This must come before RecordMatchOutcome, or the new outcome would be removed
            // instead.
            RemoveLastRecentValuesRecord(STAT_MULTI_RECENT_LOSSES, STAT_MULTI_RECENT_WINS, STAT_MULTI_RECENT_TIES);
            // A result that is neither losing nor winning is recorded as a tie.
            RecordMatchOutcome(result == KRTMultiplayerPlayerState.PlayerWinning ? STAT_MULTI_WINS : STAT_MULTI_TIES);
            // The long-term averages take only wins and ties; the losing branch does not touch
            // them.
            UpdateAverageRecord(moves, STAT_MULTI_AVERAGE_MOVES);
            UpdateAverageRecord(seconds, STAT_MULTI_AVERAGE_TIME);
            UpdateRecentValuesRecord(moves, STAT_MULTI_RECENT_AVERAGE_MOVE);
            UpdateRecentValuesRecord(seconds, STAT_MULTI_RECENT_AVERAGE_TIME);
        }
        // Counted at the end, so a match that was abandoned has its loss but does not appear here.
        UpdateCumulativeRecord(1, STAT_MULTI_GAMES_IN_ENGINE);
    }

    public int GetNumMultiplayerWins() => ValueOf(STAT_MULTI_WINS);

    public int GetNumMultiplayerLosses() => ValueOf(STAT_MULTI_LOSSES);

    public int GetNumMultiplayerGamesInEngine() => ValueOf(STAT_MULTI_GAMES_IN_ENGINE);

    public int GetNumRecentMultiplayerWins() => GetRecentValuesRecord(STAT_MULTI_RECENT_WINS)?.value ?? 0;

    public int GetNumRecentMultiplayerLosses() => GetRecentValuesRecord(STAT_MULTI_RECENT_LOSSES)?.value ?? 0;

    public int GetAverageMultiplayerTime() => GetAverageRecord(STAT_MULTI_AVERAGE_TIME)?.intValue ?? 0;

    public int GetAverageNumMultiplayerMoves() => GetAverageRecord(STAT_MULTI_AVERAGE_MOVES)?.intValue ?? 0;

    public int GetRecentAverageMultiplayerTime() => RecentAverage(STAT_MULTI_RECENT_AVERAGE_TIME);

    public int GetRecentAverageNumMultiplayerMoves() => RecentAverage(STAT_MULTI_RECENT_AVERAGE_MOVE);

    private void RecordProvisionalMatchLoss() => RecordMatchOutcome(STAT_MULTI_LOSSES);

    /// <summary>
    /// Each outcome adds an entry to all three lists, 1 to its own and 0 to the others, so a tie
    /// adds 0, 1, 0. This keeps them covering the same matches.
    /// </summary>
    private void RecordMatchOutcome(string outcome)
    {
        UpdateCumulativeRecord(1, outcome);
        UpdateRecentValuesRecord(outcome == STAT_MULTI_WINS ? 1 : 0, STAT_MULTI_RECENT_WINS);
        UpdateRecentValuesRecord(outcome == STAT_MULTI_TIES ? 1 : 0, STAT_MULTI_RECENT_TIES);
        UpdateRecentValuesRecord(outcome == STAT_MULTI_LOSSES ? 1 : 0, STAT_MULTI_RECENT_LOSSES);
    }

    /// <summary>
    /// A missing record gives 0. MathF.Round takes halves to the even number, so 182.5 becomes 182.
    /// </summary>
    private int RecentAverage(string key) => (int)MathF.Round(GetRecentValuesRecord(key)?.averageValue ?? 0);

    /// <summary>
    /// The three outcome lists need the same capacity, or they would drop old matches at different
    /// times.
    /// </summary>
    private static IEnumerable<Record> CreateMultiplayerRecords() =>
    [
        new CumulativeRecord(STAT_MULTI_WINS), new CumulativeRecord(STAT_MULTI_TIES), new CumulativeRecord(STAT_MULTI_LOSSES),
        new CumulativeRecord(STAT_MULTI_GAMES_IN_ENGINE),
        new AverageTimeRecord(STAT_MULTI_AVERAGE_TIME), new AverageRecord(STAT_MULTI_AVERAGE_MOVES),
        new RecentValuesRecord(STAT_MULTI_RECENT_WINS, RECENT_MATCHES), new RecentValuesRecord(STAT_MULTI_RECENT_LOSSES, RECENT_MATCHES),
        new RecentValuesRecord(STAT_MULTI_RECENT_TIES, RECENT_MATCHES),
        new RecentValuesRecord(STAT_MULTI_RECENT_AVERAGE_MOVE, RECENT_MATCHES),
        new RecentValuesRecord(STAT_MULTI_RECENT_AVERAGE_TIME, RECENT_MATCHES),
    ];
}
