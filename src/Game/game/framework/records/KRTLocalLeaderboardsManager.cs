using System.Globalization;
using KRT.Core;

namespace KRT.Common;

/// <summary>
/// Manages the local leaderboards of the player's own best games, one for each game type and time scope. Register the types before loading.
/// </summary>
public sealed class KRTLocalLeaderboardsManager : KRTSingletonManagerBehaviour<KRTLocalLeaderboardsManager>
{
    private const string HAS_UNVIEWED_ENTRIES_KEY = "HasUnviewedLocalLeaderboardEntries";
    private const string WEEKLY_LEADERBOARD_PREFIX_FORMAT = "WeeklyLeaderboard_{0}_";
    private const string MONTHLY_LEADERBOARD_PREFIX_FORMAT = "MonthlyLeaderboard_{0}_";
    private const string ALL_TIME_LEADERBOARD_PREFIX_FORMAT = "AllTimeLeaderboard_{0}_";

    // In the order of registration.
    private readonly List<(int Type, KRTLocalLeaderboard Board)> leaderboards = [];

    /// <summary>Whether a win has entered the top ten of a full leaderboard since the player last viewed the leaderboards.</summary>
    public bool hasUnviewedEntries { get; set; }

    public void RegisterLeaderboard(int type)
    {
        foreach (KRTLocalLeaderboard.TimeScope scope in Enum.GetValues<KRTLocalLeaderboard.TimeScope>())
            RegisterLeaderboard(type, scope);
    }

    public void RegisterLeaderboard(int type, KRTLocalLeaderboard.TimeScope scope)
    {
        if (GetLeaderboard(type, scope) is null)
            leaderboards.Add((type, new KRTLocalLeaderboard(scope)));
    }

    public KRTLocalLeaderboard? GetLeaderboard(int type, KRTLocalLeaderboard.TimeScope scope) =>
        leaderboards.Find(entry => entry.Type == type && entry.Board.timeScope == scope).Board;

    /// <summary>
    /// Adds a won game and returns the ranks to announce. Leaderboards that were not yet full are left out: on those, every game ranks.
    /// </summary>
    public List<KRTLocalLeaderboardResult> UpdateLeaderboardsForGameWonResult(int type, KRTGameWonResult result)
    {
        var placings = new List<KRTLocalLeaderboardResult>();
        foreach (KRTLocalLeaderboard.TimeScope scope in Enum.GetValues<KRTLocalLeaderboard.TimeScope>())
        {
            if (GetLeaderboard(type, scope) is not { } board)
                continue;
            // Expired entries must not count for the rank.
            board.ClearExtraEntries();
            bool wasFull = board.Count >= KRTLocalLeaderboard.NUM_LEADERBOARD_RANKS;
            int rank = board.OnGameWon(result);
            if (!wasFull || rank == KRTLocalLeaderboard.INVALID_RANK)
                continue;
            hasUnviewedEntries = true;
            placings.Add(new KRTLocalLeaderboardResult(rank, type, scope));
        }
        return placings;
    }

    public void MarkAllEntriesAsViewed() => hasUnviewedEntries = false;

    public void ClearAllEntries() => leaderboards.ForEach(static entry => entry.Board.ClearAllEntries());

    public override void DoFirstUpdate() { }

    public override void DoUpdate(KRTTimeVals argTimeVals) { }

    public override void LoadMyData(KRTIStorageReader argReader)
    {
        foreach ((int type, KRTLocalLeaderboard board) in leaderboards)
            argReader.LoadMyDataWithPrefix(board, GetPrefix(type, board.timeScope));
        hasUnviewedEntries = argReader.GetBool(HAS_UNVIEWED_ENTRIES_KEY, defaultValue: false);
    }

    public override void SaveMyData(KRTIStorageWriter argWriter)
    {
        foreach ((int type, KRTLocalLeaderboard board) in leaderboards)
            argWriter.SaveMyDataWithPrefix(board, GetPrefix(type, board.timeScope));
        argWriter.SetBool(HAS_UNVIEWED_ENTRIES_KEY, hasUnviewedEntries);
    }

    private static string GetPrefix(int type, KRTLocalLeaderboard.TimeScope scope) => string.Format(
        CultureInfo.InvariantCulture,
        scope switch
        {
            KRTLocalLeaderboard.TimeScope.Week => WEEKLY_LEADERBOARD_PREFIX_FORMAT,
            KRTLocalLeaderboard.TimeScope.Month => MONTHLY_LEADERBOARD_PREFIX_FORMAT,
            _ => ALL_TIME_LEADERBOARD_PREFIX_FORMAT,
        },
        type);
}
