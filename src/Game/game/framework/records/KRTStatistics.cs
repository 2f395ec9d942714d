using System.Globalization;
using KRT.Social;

namespace KRT.Common;

/// <summary>
/// The player's statistics: named records, and four lifetime counters that resetting the records leaves alone. One value usually updates
/// several records, such as one for all games and one for this type of deal: see <see cref="GetKeysForDeal"/>.
/// </summary>
public partial class KRTStatistics : KRTISaveable
{
    // The formats that append a suffix to a statistic's base key.
    protected const string STAT_KEY_WITH_FORMAT = "{0}_{1}", STAT_DEAL_FORMAT = "deal_{0}", STAT_LAYOUT_FORMAT = "layout_{0}";
    protected const string STAT_WINNING_DEAL = "winning", STAT_RANDOM_DEAL = "random";

    private const string GAMES_STARTED_KEY = "NumGamesEverPlayed", GAMES_WON_KEY = "NumGamesEverWon", GAMES_LOST_KEY = "NumGamesEverLost",
        GAMES_REPLAYED_KEY = "NumGamesReplayed";
    private const int GAMES_FOR_FINE_PERCENTAGE = 5000;

    private readonly Dictionary<string, Record> records;

    public KRTStatistics(IEnumerable<Record> records) =>
        this.records = records.ToDictionary(static record => record.key, StringComparer.Ordinal);

    public int numGamesEverStarted { get; protected set; }

    public int numGamesEverWon { get; protected set; }

    public int numGamesEverLost { get; protected set; }

    public long numGamesReplayed { get; protected set; }

    public virtual void LoadMyData(KRTIStorageReader reader)
    {
        foreach (Record record in records.Values)
            record.LoadMyData(reader);
        numGamesEverStarted = reader.GetInt(GAMES_STARTED_KEY, 0);
        numGamesEverWon = reader.GetInt(GAMES_WON_KEY, 0);
        numGamesEverLost = reader.GetInt(GAMES_LOST_KEY, 0);
        numGamesReplayed = reader.GetLong(GAMES_REPLAYED_KEY, 0);
    }

    public virtual void SaveMyData(KRTIStorageWriter writer)
    {
        foreach (Record record in records.Values)
            record.SaveMyData(writer);
        writer.SetInt(GAMES_STARTED_KEY, numGamesEverStarted);
        writer.SetInt(GAMES_WON_KEY, numGamesEverWon);
        writer.SetInt(GAMES_LOST_KEY, numGamesEverLost);
        writer.SetLong(GAMES_REPLAYED_KEY, numGamesReplayed);
    }

    public Record? GetRecord(string key) => records.GetValueOrDefault(key);

    /// <summary>The record for a key; null if it is missing or of another type.</summary>
    public T? GetRecord<T>(string key) where T : Record => GetRecord(key) as T;

    public CumulativeRecord? GetCumulativeRecord(string key) => GetRecord<CumulativeRecord>(key);

    public MaximumRecord? GetMaximumRecord(string key) => GetRecord<MaximumRecord>(key);

    public MinimumRecord? GetMinimumRecord(string key) => GetRecord<MinimumRecord>(key);

    public AverageRecord? GetAverageRecord(string key) => GetRecord<AverageRecord>(key);

    public IntRecord? GetIntRecord(string key) => GetRecord<IntRecord>(key);

    public SingleIntRecord? GetSingleIntRecord(string key) => GetRecord<SingleIntRecord>(key);

    public RecentValuesRecord? GetRecentValuesRecord(string key) => GetRecord<RecentValuesRecord>(key);

    // The update methods give one result per key, and skip records that are missing or of another type.

    public int[] UpdateCumulativeRecord(int value, params string[] keys) =>
        Array.ConvertAll(keys, key => GetCumulativeRecord(key)?.Update(value) ?? 0);

    /// <summary>Returns, for each key, whether the value is a new record.</summary>
    public bool[] UpdateMinMaxRecord(int value, params string[] keys) =>
        Array.ConvertAll(keys, key => GetRecord<MinMaxRecord>(key)?.Update(value) ?? false);

    public float[] UpdateAverageRecord(int value, params string[] keys) =>
        Array.ConvertAll(keys, key => GetAverageRecord(key)?.Update(value) ?? 0);

    public void UpdateIntRecord(int value, params string[] keys) => Array.ForEach(keys, key => GetIntRecord(key)?.Update(value));

    public int[] UpdateRecentValuesRecord(int value, params string[] keys) =>
        Array.ConvertAll(keys, key => GetRecentValuesRecord(key)?.Update(value) ?? 0);

    public void IncrementAllRecentValuesRecord(int delta, params string[] keys) =>
        Array.ForEach(keys, key => GetRecentValuesRecord(key)?.UpdateAverageByAmount(delta));

    /// <summary>Prints nothing; it is a place for a breakpoint to inspect these records.</summary>
    public void PrintLastRecentValuesRecord(params string[] keys) => Array.ForEach(keys, key => GetRecentValuesRecord(key));

    public void RemoveLastRecentValuesRecord(params string[] keys) => Array.ForEach(keys, key => GetRecentValuesRecord(key)?.RemoveLast());

    public virtual void CopyRecord(string fromKey, string toKey)
    {
        if (GetRecord(fromKey) is { } from && GetRecord(toKey) is { } to)
            to.Copy(from);
        else
            KRTLogger.LogErrorFormat("****** Failed to copy stat from [{0}] to [{1}]", fromKey, toKey);
    }

    public void ResetAllRecords() => ResetAllRecordsWithExceptions(null);

    /// <summary>Resets all records except the named ones. The four lifetime counters stay.</summary>
    public virtual void ResetAllRecordsWithExceptions(IReadOnlySet<string>? exceptions)
    {
        foreach (Record record in records.Values)
        {
            if (exceptions?.Contains(record.key) != true)
                record.Reset();
        }
        OnAllRecordsReset();
    }

    /// <summary>The keys of all records that a statistic of this deal updates.</summary>
    public virtual string[] GetKeysForDeal(KRTDealBase deal, string baseKey) =>
    [
        baseKey, Join(baseKey, STAT_DEAL_FORMAT, deal.CanViewShowMeHowToWin() ? STAT_WINNING_DEAL : STAT_RANDOM_DEAL),
        Join(baseKey, STAT_LAYOUT_FORMAT, deal.layoutId),
    ];

    /// <summary>The rows of the statistics menu.</summary>
    public virtual List<UI.KRTListViewEntryModelBase> GetEntriesForStatisticsMenu() => [];

    public virtual int GetNumGamesEverWon() => numGamesEverWon;

    public int GetNumGamesEverStarted() => numGamesEverStarted;

    public virtual void UpdateGameStartedStatistics(KRTDealBase deal, bool isReplay) => numGamesEverStarted++;

    public virtual void UpdateGameLostStatistics(KRTDealBase deal, KRTGameLogicState state) { }

    public virtual KRTGameWonResult? UpdateGameWonStatistics(KRTDealBase deal, KRTGameLogicState state) => null;

    public virtual void AddPlayerStatsToDictionary(IDictionary<string, object> data) { }

    public virtual void ResetGamesPlayed() => numGamesEverStarted = 0;

    /// <summary>
    /// The decimals of the win percentage. After many games it needs more for a single game to make a visible difference.
    /// </summary>
    public static int GetWinPercentagePrecisionForGames(int games) => games < GAMES_FOR_FINE_PERCENTAGE ? 2 : 4;

    /// <summary>Completes the achievements whose targets a record has reached.</summary>
    public void SetIntStatisticAchievementCompleted(string key, IReadOnlyList<KRTSocialAchievementDefinition> achievements)
    {
        if (GetSingleIntRecord(key) is { hasValidData: true } record)
            KRTSocialManager.instance?.SetAchievementsCompleted(record.value, achievements);
    }

    /// <summary>Sets the achievements' progress to a record's value.</summary>
    public void SetIntStatisticAchievementProgress(string key, IReadOnlyList<KRTSocialAchievementDefinition> achievements)
    {
        if (GetSingleIntRecord(key) is { hasValidData: true } record)
            KRTSocialManager.instance?.SetAchievementsProgress(record.value, achievements);
    }

    protected virtual void OnAllRecordsReset() { }

    protected static string Join(string baseKey, string kindFormat, object kind) =>
        Fill(STAT_KEY_WITH_FORMAT, baseKey, Fill(kindFormat, kind));

    private static string Fill(string format, params object[] values) => string.Format(CultureInfo.InvariantCulture, format, values);
}
