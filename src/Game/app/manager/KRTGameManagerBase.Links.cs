using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.RegularExpressions;
using KRT.WeeklyEvents;

namespace KRT.Common;

// Starts by a link that gives progress back, or by a reminder.
public abstract partial class KRTGameManagerBase
{
    private readonly List<KRTLaunchRestore> _restores = [];
    private string lastLaunchUrl = "";

    /// <summary>The game was opened by a reminder of the daily challenge.</summary>
    public bool enteredFromDailyChallengeNotification { get; private set; }

    /// <summary>The game was opened by a reminder of new goals.</summary>
    public bool enteredFromGoalsNotification { get; private set; }

    /// <summary>What the reminder that opened the game carried: a JSON object. It is handled once.</summary>
    public string? notificationData { get; set; }

    public static bool IsValidLaunchUrl(string? argUrl) => !string.IsNullOrEmpty(argUrl) && LaunchPattern().IsMatch(argUrl);

    /// <summary>Applies a link: at once where the feature is ready, else when it is.</summary>
    public virtual void LaunchUrl(string launchUrl)
    {
        if (!IsValidLaunchUrl(launchUrl))
            return;
        if (_restores.Count == 0)
            AddRestores(_restores);
        foreach (KRTLaunchRestore restore in _restores)
            restore.Read(launchUrl);
    }

    protected virtual void AttemptPendingRestore()
    {
        foreach (KRTLaunchRestore restore in _restores)
            restore.ApplyIfReady();
    }

    /// <summary>What links can give back.</summary>
    private void AddRestores(List<KRTLaunchRestore> restores)
    {
        restores.Add(new KRTLaunchRestore(
            "dccr", "dccrh", () => isInitialized && KRTDailyChallengesManager.instance is not null,
            (days, hash) => KRTDailyChallengesCrownRestore.RestoreCrowns(KRTDailyChallengesManager.instance.archives, days, hash)));
        restores.Add(new KRTLaunchRestore(
            "prgrst", "prgrsth", static () => KRTProgressionManager.IsInitialized,
            static (level, hash) => KRTProgressionManager.instance.AttemptRestoreFromUrl(level, hash)));
        if (KRTPuzzleManager.instance is not null)
        {
            restores.Add(new KRTLaunchRestore(
                "pzlr", "pzlrh", () => isInitialized && PuzzleFeaturesEnabled(),
                static (count, hash) => KRTPuzzleManager.instance.AttemptPuzzleRestoreFromUrl(count, hash)));
        }
        restores.Add(new KRTLaunchRestore(
            "lrst", "lrsth", () => isInitialized && gameLogicBase?.IsCollectingWinningAnimations() == true,
            (packs, hash) => gameLogicBase!.AttemptWinningAnimPackRestoreFromUrl(packs, hash)));
        restores.Add(new KRTLaunchRestore(
            "brst", "brsth", () => isInitialized && KRTWeeklyEventsManager.IsFeatureAvailable,
            static (weeks, hash) => KRTWeeklyEventsManager.instance.AttemptBadgeCollectionRestoreFromUrl(weeks, hash)));
    }

    /// <summary>The player clicked a reminder while the game was open.</summary>
    public void OpenNotification(string data)
    {
        enteredFromDailyChallengeNotification = enteredFromGoalsNotification = false;
        notificationData = data;
        HandleLaunchFromNotification();
        ShowWhatAReminderPromised();
    }

    protected void HandleLaunchFromNotification()
    {
        string? data = notificationData;
        notificationData = null;
        if (string.IsNullOrEmpty(data))
            return;
        try
        {
            if (JsonNode.Parse(data) is JsonObject json)
                HandleNotification(json);
        }
        catch (Exception e) when (e is JsonException or InvalidOperationException or FormatException)
        {
            KRTLogger.LogWarning(e);
        }
    }

    public virtual void OnEnteredFromDailyChallengeNotification()
    {
        LogLaunch(AnalyticsServices.FlurryAndTD, "EnteredFromDailyNotification");
        enteredFromDailyChallengeNotification = true;
    }

    public virtual void OnEnteredFromGoalNotification()
    {
        LogLaunch(AnalyticsServices.FlurryAndTD, "EnteredFromGoalNotification");
        enteredFromGoalsNotification = true;
    }

    public virtual void OnEnteredFromPuzzlePieceNotification() => LogLaunch(AnalyticsServices.TreasureData, "EnteredFromPuzzleNotification");

    public virtual void OnEnteredFromDoubleXPComebackNotification(long comeBackNotificationDay) =>
        LogLaunch(AnalyticsServices.TreasureData, "EnteredFromDoubleXpNotification", comeBackNotificationDay);

    public virtual void OnEnteredFromSpecialEventNotification() =>
        LogLaunch(AnalyticsServices.FlurryAndTD, "SpecialEventLocalNotifAvailable");

    public void LaunchSource(string launchSource) =>
        KRTAnalyticsManager.instance?.LogEvent(AnalyticsServices.FlurryAndTD, "LaunchSource", "Source", launchSource);

    // The first reminder that the data names counts, even when it says no.
    private void HandleNotification(JsonObject json)
    {
        if (json["isDailyChallengeReminder"] is { } daily)
        {
            if (daily.GetValue<bool>())
                OnEnteredFromDailyChallengeNotification();
        }
        else if (json.ContainsKey("isNewGoalsReminder"))
        {
            OnEnteredFromGoalNotification();
        }
        else if (json.ContainsKey("isPuzzlePieceReminder"))
        {
            OnEnteredFromPuzzlePieceNotification();
        }
        else if (json["comeBackNotificationDay"] is { } day)
        {
            LogLaunch(AnalyticsServices.TreasureData, "Comeback_Notification", day.GetValue<long>());
        }
        else if (json["doubleXpComeBackNotificationDay"] is { } doubleDay)
        {
            OnEnteredFromDoubleXPComebackNotification(doubleDay.GetValue<long>());
        }
        else if (json.ContainsKey("isSpecialEventReminder"))
        {
            OnEnteredFromSpecialEventNotification();
        }
    }

    private void ListenToLinks()
    {
        TakeLink(Engine.Surroundings.Options.Link ?? "");
        Window.Linked.Add(TakeLink);
    }

    private void TakeLink(string link)
    {
        if (link == lastLaunchUrl)
            return;
        lastLaunchUrl = link;
        LaunchUrl(link);
    }

    private static void LogLaunch(AnalyticsServices services, string name) => KRTAnalyticsManager.instance?.LogEvent(services, name);

    private static void LogLaunch(AnalyticsServices services, string name, long day) => KRTAnalyticsManager.instance?.LogEvent(
        services, name, "CBNotification", day.ToString(System.Globalization.CultureInfo.InvariantCulture));

    [GeneratedRegex("^[a-zA-Z0-9].*://(launch|parameters)", RegexOptions.CultureInvariant)]
    private static partial Regex LaunchPattern();
}
