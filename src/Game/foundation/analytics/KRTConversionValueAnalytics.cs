/*
 * Compares counts passed in by callers with a table of milestones and sends an analytics event
 * when one is hit for the first time. Each entry pairs the counts worth reporting with those
 * already logged; only the logged ones are saved. LogEvent leads to LogEventWithNameOverride,
 * which checks the install age, the table and the logged set before sending.
 */
using System.Globalization;

namespace KRT.Common;

/// <summary>Conversion analytics: reports each of a new player's milestones once, and only in the first two weeks.</summary>
public class KRTConversionValueAnalytics : KRTISaveable
{
    public const int LOG_EVENT_INSTALLED_DAYS_LIMIT = 14;

    private const string STORAGE_PREFIX_FORMAT = "CVA_";
    private const string LOGGED_VALUES_KEY = "_LoggedValues";

    /// <summary>
    /// LevelUp and LeaguesTierReached start without milestones, so they report nothing until
    /// AddValuesToEvent supplies some. The first string is part of the storage prefix; changing it
    /// loses the record of what was logged.
    /// </summary>
    private readonly Dictionary<KRTConversionEventType, ConversionEvent> _events = new()
    {
        [KRTConversionEventType.InterstitialImpression] = new("InterstitialImpression", "imp_{0}", Enumerable.Range(1, 20)),
        [KRTConversionEventType.BonusCompleted] = new("BonusCompleted", "bonus_completed_{0}", Enumerable.Range(1, 5)),
        [KRTConversionEventType.GoalCompleted] = new("GoalCompleted", "goal_completed_{0}", Enumerable.Range(1, 10)),
        [KRTConversionEventType.DailyChallengeCompleted] =
            new("DailyChallengeCompleted", "dailychallenge_completed_{0}", Enumerable.Range(1, 8)),
        [KRTConversionEventType.GamesDealt] =
            new("gamesDealt", "games_dealt_{0}", [.. Enumerable.Range(1, 10), 12, 14, 16, 18, 20, 25, 30, 35, 40, 45, 50, 75, 100]),
        [KRTConversionEventType.LevelUp] = new("LevelUp", "Level_{0}", []),
        [KRTConversionEventType.LeaguesTierReached] = new("LeaguesTierReached", "LeaguesTier_{0}", []),
    };

    /// <summary>Nothing is reported until the game manager has set this.</summary>
    public DateTime freshInstallDateTime { get; set; }

    /// <summary>
    /// Added counts are not saved and must be added again in each run; duplicates have no effect.
    /// </summary>
    public void AddValuesToEvent(KRTConversionEventType type, IEnumerable<int> counts)
    {
        if (_events.TryGetValue(type, out ConversionEvent? milestone))
            milestone.values.UnionWith(counts);
    }

    public void LogEvent(KRTConversionEventType type, int count) => LogEventWithNameOverride(type, count, null);

    public void LogEventWithNameOverride(KRTConversionEventType type, int count, string? eventName)
    {
        // The count must equal a milestone exactly: for GamesDealt, 12 is reported as
        // games_dealt_12 but 13 is ignored, and a count that jumps from 11 to 13 skips the
        // milestone at 12.
        if (!ShouldLogEvent() || !_events.TryGetValue(type, out ConversionEvent? milestone)
            || !milestone.values.Contains(count) || milestone.loggedValues.Contains(count))
            return;
        // Marked by count alone, so a name override does not let the same milestone be sent twice.
        milestone.loggedValues.Add(count);
        if (string.IsNullOrEmpty(eventName))
            eventName = string.Format(CultureInfo.InvariantCulture, milestone.eventNameFormatString, count);
        KRTAnalyticsManager.instance.LogEvent(AnalyticsServices.KochavaFirebaseAndAppsFlyer, eventName);
    }

    /// <summary>
    /// Exactly 14 days still passes. An unset install date lies in the year 1, far beyond the
    /// limit.
    /// </summary>
    public bool ShouldLogEvent() => (KRTDateTime.Now - freshInstallDateTime).TotalDays <= LOG_EVENT_INSTALLED_DAYS_LIMIT;

    public void SaveMyData(KRTIStorageWriter argWriter)
    {
        // Each event writes the same key, so the prefix is what keeps their data apart.
        foreach (ConversionEvent milestone in _events.Values)
            argWriter.SaveMyDataWithPrefix(milestone, STORAGE_PREFIX_FORMAT + milestone.storagePrefix);
    }

    public void LoadMyData(KRTIStorageReader argReader)
    {
        foreach (ConversionEvent milestone in _events.Values)
            argReader.LoadMyDataWithPrefix(milestone, STORAGE_PREFIX_FORMAT + milestone.storagePrefix);
    }

    private sealed class ConversionEvent(string storagePrefix, string eventNameFormatString, IEnumerable<int> values) : KRTISaveable
    {
        public readonly string storagePrefix = storagePrefix;
        public readonly string eventNameFormatString = eventNameFormatString;
        public readonly HashSet<int> values = [.. values];
        public HashSet<int> loggedValues = [];

        public void SaveMyData(KRTIStorageWriter argWriter) =>
            argWriter.SetString(LOGGED_VALUES_KEY, KRTUtil.SerializeIntArrayToString([.. loggedValues]));

        public void LoadMyData(KRTIStorageReader argReader) =>
            loggedValues = [.. KRTUtil.DeserializeStringToIntArray(argReader.GetString(LOGGED_VALUES_KEY, ""))];
    }
}
