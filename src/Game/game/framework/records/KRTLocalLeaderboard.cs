using System.Globalization;

namespace KRT.Common;

/// <summary>
/// A local leaderboard: the player's own best games within a time scope. Besides the ten that are shown, it keeps entries that could move
/// up when those expire.
/// </summary>
public class KRTLocalLeaderboard(KRTLocalLeaderboard.TimeScope timeScope) : KRTISaveable
{
    public enum TimeScope { Week, Month, AllTime }

    public const int NUM_LEADERBOARD_RANKS = 10, INVALID_RANK = -1;

    private const string NUM_ENTRIES_KEY = "NumEntries";

    private readonly List<KRTLocalLeaderboardEntry> entries = [];

    public TimeScope timeScope { get; } = timeScope;

    public int Count => entries.Count;

    public KRTLocalLeaderboardEntry? this[int index] => index >= 0 && index < entries.Count ? entries[index] : null;

    public static int GetMaxDaysForTimeScope(TimeScope scope) => scope switch
    {
        TimeScope.Week => 7,
        TimeScope.Month => 30,
        _ => int.MaxValue,
    };

    /// <summary>Inserts the game and returns its rank, or -1 if it is not in the top ten.</summary>
    public int OnGameWon(KRTGameWonResult? result)
    {
        if (result is null)
            return INVALID_RANK;
        int index = InsertNewEntry(new KRTLocalLeaderboardEntry(KRTDateTime.Now, result.score, result.time, result.moves));
        return index < NUM_LEADERBOARD_RANKS ? index + 1 : INVALID_RANK;
    }

    public int InsertNewEntry(KRTLocalLeaderboardEntry entry)
    {
        int index = entries.BinarySearch(entry);
        if (index < 0)
            index = ~index;
        entries.Insert(index, entry);
        return index;
    }

    /// <summary>Removes entries that have expired or can never reach the top ten.</summary>
    public void ClearExtraEntries()
    {
        if (timeScope == TimeScope.AllTime)
        {
            if (entries.Count > NUM_LEADERBOARD_RANKS)
                entries.RemoveRange(NUM_LEADERBOARD_RANKS, entries.Count - NUM_LEADERBOARD_RANKS);
            return;
        }
        DateTime now = KRTDateTime.Now;
        int days = GetMaxDaysForTimeScope(timeScope);
        entries.RemoveAll(entry => (now - entry.date).TotalDays >= days);
        if (entries.Count < NUM_LEADERBOARD_RANKS)
            return;
        // A lower entry can move up only if it expires later than one of the top ten.
        DateTime oldest = entries.Take(NUM_LEADERBOARD_RANKS).Min(static entry => entry.date);
        entries.RemoveAll(entry => entry.date < oldest);
    }

    public void ClearAllEntries() => entries.Clear();

    public virtual void SaveMyData(KRTIStorageWriter writer)
    {
        ClearExtraEntries();
        writer.SetInt(NUM_ENTRIES_KEY, entries.Count);
        for (int i = 0; i < entries.Count; i++)
            writer.SaveMyDataWithPrefix(entries[i], EntryPrefix(i));
    }

    public virtual void LoadMyData(KRTIStorageReader reader)
    {
        // The count may be corrupt, so stop at the first missing entry.
        int count = reader.GetInt(NUM_ENTRIES_KEY, 0);
        for (int i = 0; i < count && reader.HasKey(EntryPrefix(i) + KRTLeaderboardEntry.SCORE_KEY); i++)
        {
            var entry = new KRTLocalLeaderboardEntry();
            reader.LoadMyDataWithPrefix(entry, EntryPrefix(i));
            if (!entries.Contains(entry))
                InsertNewEntry(entry);
        }
    }

    public override string ToString() => $"<[Time Scope]: {timeScope}>\nEntries:\n{string.Join('\n', entries)}";

    private static string EntryPrefix(int index) => string.Create(CultureInfo.InvariantCulture, $"{index}.");
}
