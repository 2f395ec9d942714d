using System.Globalization;
using System.Text;
using KRT.Common;

namespace KRT.WinningDeals;

/// <summary>
/// One of the leaderboards of a single winning deal, best entry first. It keeps entries beyond its slots, but only those within them have a
/// rank.
/// </summary>
public sealed class KRTWinDealLeaderboard : KRTISaveable
{
    public enum SortedValue { Score, Time, Moves }

    public enum SortedDir { Descending, Ascending }

    public enum LeaderboardType { BestScore, BestMoves, FirstPlay }

    public const int INVALID_RANK = -1;

    private const int DEFAULT_SLOTS = 10;
    private const string NUM_SLOTS_KEY = "NumSlots", SORTED_VALUE_KEY = "SortedValue", SORTED_DIR_KEY = "SortedDir",
        LEADERBOARD_TYPE_KEY = "LeaderboardType", NUM_ENTRIES_KEY = "NumEntries";

    public KRTWinDealLeaderboard(LeaderboardType type)
    {
        leaderboardType = type;
        if (type == LeaderboardType.BestMoves)
            SetSorting(SortedValue.Moves, SortedDir.Ascending);
    }

    public SortedValue sortedValue { get; private set; }

    public SortedDir sortedDir { get; private set; }

    public LeaderboardType leaderboardType { get; private set; }

    public List<KRTWinDealLeaderboardEntry> entries { get; } = new(DEFAULT_SLOTS);

    public int numSlots { get; set; } = DEFAULT_SLOTS;

    public KRTWinDealLeaderboardEntry? this[int index] => index >= 0 && index < entries.Count ? entries[index] : null;

    public void SetSorting(SortedValue value, SortedDir direction)
    {
        sortedValue = value;
        sortedDir = direction;
    }

    /// <summary>
    /// Enters a won game under the first alias and returns its rank, unless the player's existing entry is at least as good. In a tie with
    /// another player, the new result goes first.
    /// </summary>
    public int UpdateWithResults(KRTGameWonResult? result, IReadOnlyList<string>? aliases)
    {
        if (result is null || aliases is null || aliases.Count == 0 || (aliases.Count == 1 && string.IsNullOrEmpty(aliases[0])))
            return INVALID_RANK;
        int value = Pick(result.score, result.time, result.moves);
        int place = entries.FindIndex(entry => Beats(value, entry, IsOwn(entry)));
        if (place < 0)
            place = entries.Count;
        // Players without a nickname share an alias, so several entries can pass for this player's.
        int own = entries.FindLastIndex(Math.Min(place, entries.Count - 1), IsOwn);
        if (own < 0)
            own = entries.FindLastIndex(IsOwn);
        if (own >= 0 && own < place)
            return INVALID_RANK;
        KRTWinDealLeaderboardEntry entry = own >= 0 ? entries[own] : new KRTWinDealLeaderboardEntry();
        if (own >= 0)
            entries.RemoveAt(own);
        entry.Update(aliases[0], result.score, result.time, result.moves);
        entries.Insert(place, entry);
        return place < numSlots ? place + 1 : INVALID_RANK;

        bool IsOwn(KRTWinDealLeaderboardEntry entry) => aliases.Contains(entry.name);
    }

    /// <summary>The player's rank when the same entries are ordered by time.</summary>
    public int GetTimeRank(IReadOnlyList<string> aliases)
    {
        int index = entries.OrderBy(entry => entry.time).ToList().FindIndex(entry => aliases.Contains(entry.name));
        return index < 0 ? INVALID_RANK : index + 1;
    }

    public int GetPlayerEntryIndex(IReadOnlyList<string> aliases) => entries.FindIndex(entry => aliases.Contains(entry.name));

    public KRTWinDealLeaderboardEntry? GetPlayerEntry(IReadOnlyList<string> aliases) => this[GetPlayerEntryIndex(aliases)];

    public List<string> GetAllUserAliases() =>
        [.. entries.Select(entry => KRTWinDealLeaderboardEntry.GetSanitizedNicknameString(entry.name))];

    public void SaveMyData(KRTIStorageWriter writer)
    {
        writer.SetInt(NUM_SLOTS_KEY, numSlots);
        writer.SetInt(SORTED_VALUE_KEY, (int)sortedValue);
        writer.SetInt(SORTED_DIR_KEY, (int)sortedDir);
        writer.SetInt(LEADERBOARD_TYPE_KEY, (int)leaderboardType);
        writer.SetInt(NUM_ENTRIES_KEY, entries.Count);
        for (int i = 0; i < entries.Count; i++)
            writer.SaveMyDataWithPrefix(entries[i], EntryPrefix(i));
    }

    public void LoadMyData(KRTIStorageReader reader)
    {
        numSlots = reader.GetInt(NUM_SLOTS_KEY, numSlots);
        SetSorting(
            reader.GetEnum(SORTED_VALUE_KEY, sortedValue), reader.GetEnum(SORTED_DIR_KEY, sortedDir));
        leaderboardType = reader.GetEnum(LEADERBOARD_TYPE_KEY, leaderboardType);
        int count = reader.GetInt(NUM_ENTRIES_KEY, 0);
        for (int i = 0; i < count && i < MAX_LOADED_ENTRIES; i++)
        {
            var entry = new KRTWinDealLeaderboardEntry();
            reader.LoadMyDataWithPrefix(entry, EntryPrefix(i));
            entries.Add(entry);
        }
    }

    public override string ToString()
    {
        var text = new StringBuilder(
            $"<[Sorted Value]: {sortedValue} | [Sorted Direction]: {sortedDir} | [Num Slots]: {numSlots}>\nEntries:\n");
        foreach (KRTWinDealLeaderboardEntry entry in entries)
            text.Append(entry).Append('\n');
        return text.ToString();
    }

    // A corrupt count in the save must not stall startup.
    private const int MAX_LOADED_ENTRIES = 1000;

    private static string EntryPrefix(int index) => index.ToString(CultureInfo.InvariantCulture) + ".";

    private int Pick(int score, int time, int moves) => sortedValue switch
    {
        SortedValue.Score => score,
        SortedValue.Time => time,
        _ => moves,
    };

    private bool Beats(int value, KRTWinDealLeaderboardEntry entry, bool isOwn)
    {
        int lead = value.CompareTo(Pick(entry.score, entry.time, entry.moves)) * (sortedDir == SortedDir.Descending ? 1 : -1);
        return isOwn ? lead > 0 : lead >= 0;
    }
}
