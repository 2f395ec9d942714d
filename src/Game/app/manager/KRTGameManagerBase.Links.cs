using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.RegularExpressions;
using KRT.WeeklyEvents;

namespace KRT.Common;

// Launches from a restore link or a notification.
public abstract partial class KRTGameManagerBase
{
    private readonly List<KRTLaunchRestore> _restores = [];
    private string lastLaunchUrl = "";

    /// <summary>Whether a daily challenge notification opened the game.</summary>
    public bool enteredFromDailyChallengeNotification { get; private set; }

    /// <summary>Whether a new-goals notification opened the game.</summary>
    public bool enteredFromGoalsNotification { get; private set; }

    /// <summary>The JSON payload of the notification that opened the game. It is cleared when handled.</summary>
    public string? notificationData { get; set; }

    public static bool IsValidLaunchUrl(string? argUrl) => !string.IsNullOrEmpty(argUrl) && LaunchPattern().IsMatch(argUrl);

    /// <summary>Applies the restores in a launch URL. Each stays pending until its feature is ready.</summary>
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

    /// <summary>Lists the kinds of progress that a launch URL can restore.</summary>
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

    /// <summary>Handles a notification that the player tapped while the game was running.</summary>
    public void OpenNotification(string data)
    {
        enteredFromDailyChallengeNotification = enteredFromGoalsNotification = false;
        notificationData = data;
        HandleLaunchFromNotification();
        AttemptToShowNotificationTarget();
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

    public virtual void OnEnteredFromPuzzlePieceNotification() =>
        LogLaunch(AnalyticsServices.TreasureData, "EnteredFromPuzzleNotification");

    public virtual void OnEnteredFromDoubleXPComebackNotification(long comeBackNotificationDay) =>
        LogLaunch(AnalyticsServices.TreasureData, "EnteredFromDoubleXpNotification", comeBackNotificationDay);

    public virtual void OnEnteredFromSpecialEventNotification() =>
        LogLaunch(AnalyticsServices.FlurryAndTD, "SpecialEventLocalNotifAvailable");

    public void LaunchSource(string launchSource) =>
        KRTAnalyticsManager.instance.LogEvent(AnalyticsServices.FlurryAndTD, "LaunchSource", "Source", launchSource);

    // Only the first of these keys that is present counts, even if its value is false.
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
        TakeLink(Window.Link ?? "");
        Window.Linked.Add(TakeLink);
    }

    private void TakeLink(string link)
    {
        if (link == lastLaunchUrl)
            return;
        lastLaunchUrl = link;
        LaunchUrl(link);
    }

    private static void LogLaunch(AnalyticsServices services, string name) => KRTAnalyticsManager.instance.LogEvent(services, name);

    private static void LogLaunch(AnalyticsServices services, string name, long day) => KRTAnalyticsManager.instance.LogEvent(
        services, name, "CBNotification", day.ToString(System.Globalization.CultureInfo.InvariantCulture));

    [GeneratedRegex("^[a-zA-Z0-9].*://(launch|parameters)", RegexOptions.CultureInvariant)]
    private static partial Regex LaunchPattern();
}
