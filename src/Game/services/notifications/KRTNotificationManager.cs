/*
 * Collects notifications from the registered providers and hands them to localNotificationService,
 * which is the base class that shows nothing until another service is assigned. A full refresh
 * cancels everything, schedules each provider's list and ends with the come-back messages. Those
 * depend on ad parameters, so DoFirstUpdate registers a callback, and until it has set
 * adParamsReady their refresh returns at once. What passes the date check is also reported as JSON
 * to the messaging SDK, if that is initialized.
 */
using System.Text.Json;
using KRT.Ads;
using KRT.Core;
using KRT.Extensions;
using KRT.Localization;
using Velquist;

namespace KRT.Common;

/// <summary>
/// The manager of local notifications (reminders, to the player). Any change reschedules all of them: it asks every provider again, and
/// adds the come-back notifications for players who stay away for weeks.
/// </summary>
public class KRTNotificationManager : KRTSingletonManagerBehaviour<KRTNotificationManager>
{
    /// <summary>
    /// The service replaces and cancels by these numbers, so two notifications sharing one would
    /// displace each other. The request code lists below repeat the values as plain integers and
    /// must be changed together with them.
    /// </summary>
    public enum KRTRequestCodes
    {
        /// <summary>
        /// A KRTNotification built without a requestCode gets -1, which is DailyChallenge_2 here,
        /// so set the code explicitly.
        /// </summary>
        DailyChallenge = 0, DailyChallenge_2 = -1, DailyChallenge_3 = -2, DailyChallenge_4 = -3, DailyChallenge_5 = -4,
        DailyChallengeBadge = -5,
        /// <summary>
        /// GoalsLeft is not in newGoalsRequestCodes, so index 1 of that list is 3,
        /// RetentionTwoDays.
        /// </summary>
        NewGoals = 1, GoalsLeft = 2, RetentionTwoDays = 3, RetentionThreeDays = 4, RetentionSevenDays = 5, RetentionThirtyDays = 6,
        ComeBack_1 = 7, ComeBack_2 = 8, ComeBack_3 = 9,
        PuzzlePiece = 10, PuzzlePiece_2 = 11, PuzzlePiece_3 = 12, PuzzlePiece_4 = 13, PuzzlePiece_5 = 14, SpecialEvents = 15,
    }

    public const string NOTIFICATION_CHANNEL_ID_DAILY_CHALLENGE = "DailyNotificationChannelID";
    public const string NOTIFICATION_CHANNEL_ID_COME_BACK = "ComeBackNotificationChannelID";
    public const string NOTIFICATION_CHANNEL_ID_NEW_GOALS = "NewGoalsNotificationChannelID";
    public const string NOTIFICATION_CHANNEL_ID_PUZZLE_PIECE = "PuzzlePieceNotificationChannelID";
    public const string NOTIFICATION_CHANNEL_ID_SPECIAL_EVENTS = "SpecialEventsNotificationChannelID";
    public const string DefaultSmallIconName = "ic_stat_onesignal_default", DefaultIconName = "";

    private const string COME_BACK_DAY_FIELD = "comeBackNotificationDay";
    private const int COME_BACK_HOUR = 19;

    // Each feature indexes its own list of request codes.
    public static readonly IReadOnlyList<int> dailyChallengeRequestCodes = [0, -1, -2, -3, -4], comeBackRequestCodes = [7, 8, 9],
        newGoalsRequestCodes = [1, 3, 4, 5, 6], newPuzzlePieceRequestCodes = [10, 11, 12, 13, 14], specialEventRequestCodes = [15];

    private readonly List<KRTINotificationProvider> notificationProviders = [];
    private bool adParamsReady;

    /// <summary>
    /// Assigning another service does not move over what the old one had scheduled; a refresh is
    /// needed to fill the new one.
    /// </summary>
    public KRTLocalNotificationServiceBase localNotificationService { get; set; } = new();

    public bool localNotificationsEnabled => localNotificationService.localNotificationsEnabled;

    public int receivedLocalNotificationCount => localNotificationService.receivedLocalNotificationCount;

    public int scheduledLocalNotificationCount => localNotificationService.scheduledLocalNotificationCount;

    public override void DoFirstUpdate() => KRTAdManager.instance.RegisterOnAdParamsReadyCB(OnAdParamsReady);

    public void RegisterNotificationProvider(KRTINotificationProvider provider)
    {
        // A repeated registration is ignored; otherwise one unregistering would leave a second
        // entry behind.
        if (!notificationProviders.Contains(provider))
            notificationProviders.Add(provider);
    }

    public void UnRegisterNotificationProvider(KRTINotificationProvider provider) => notificationProviders.Remove(provider);

    public virtual void RefreshLocalNotifications()
    {
        // Rescheduling replaces only matching codes, so without this a notification that its
        // provider no longer returns would remain.
        CancelAllLocalNotifications();
        // Providers must not register or unregister while being asked, because changing the list
        // during this loop throws.
        foreach (KRTINotificationProvider provider in notificationProviders)
        {
            foreach (KRTNotification notification in provider.GetLocalNotificationsToSchedule())
                ScheduleLocalNotification(notification);
        }
        RefreshComeBackNotifications();
    }

    /// <summary>A notification whose fire date has passed is dropped.</summary>
    public void ScheduleLocalNotification(KRTNotification? notification)
    {
        // Providers may return times already gone: at 20:00, a reminder for 19:00 today stops here
        // and is not reported either.
        if (notification is null || notification.fireDate < KRTDateTime.Now)
            return;
        localNotificationService.ScheduleLocalNotification(notification);
        if (VelquistSdk.IsInitialized && !string.IsNullOrEmpty(notification.title) && !string.IsNullOrEmpty(notification.body))
            VelquistMessaging.OnMessagingEvent(VelquistMessaging.MessagingEventType.LocalNotificationScheduled, Describe(notification));
    }

    /// <summary>The notification as JSON for the publisher's messaging service.</summary>
    internal static string Describe(KRTNotification notification)
    {
        // The duration is a delay, not a moment: a notification due in two hours gives 7200.
        long seconds = notification.fireDate.SecondsSinceEpoch() - KRTDateTime.Now.SecondsSinceEpoch();
        // Serialize adds the surrounding quotes and escapes the text, so the template below
        // inserts both values without quotes of its own.
        string title = JsonSerializer.Serialize(notification.title), body = JsonSerializer.Serialize(notification.body);
        // With three dollar signs, three braces enclose an inserted value and shorter runs are
        // literal. The four at the end are one insertion's close followed by the object's own
        // brace.
        string payload = $$$"""{ "title" : {{{title}}}, "body" : {{{body}}}}""";
        return $$$"""{"localTrackingGuid" : "{{{Guid.NewGuid()}}}","duration" : {{{seconds}}},"payload" : {{{payload}}}}""";
    }

    public void CancelAllLocalNotifications() => localNotificationService.CancelAllLocalNotifications();

    public void ShowDueLocalNotifications() => localNotificationService.ShowDueLocalNotifications();

    public void ClearAllLocalNotifications() => localNotificationService.ClearAllLocalNotifications();

    public void RegisterForLocalNotifications(NotificationRequestCallback? callback) =>
        localNotificationService.RegisterForLocalNotifications(callback);

    public virtual string GetDefaultSmallNotificationIconName() => DefaultSmallIconName;

    public virtual string GetDefaultNotificationIcon() => DefaultIconName;

    public virtual bool ShouldScheduleComeBackNotifications() => true;

    public void RefreshComeBackNotifications()
    {
        if (!adParamsReady)
            return;
        KRTAdManager parameters = KRTAdManager.instance;
        // Done before the enabled check, so that switching the feature off also removes messages
        // scheduled earlier.
        foreach (int code in comeBackRequestCodes)
            localNotificationService.CancelLocalNotification(code);
        if (!parameters.GetAdParamBool("ComeBackNotificationsEnabled", defaultValue: true) || !ShouldScheduleComeBackNotifications())
            return;
        Schedule(1, parameters.GetAdParamInt("ComeBackNotificationsDay1", 14), LocKey.KRT.COME_BACK_NOTIFICATION_MESSAGE_1);
        Schedule(2, parameters.GetAdParamInt("ComeBackNotificationsDay2", 28), LocKey.KRT.COME_BACK_NOTIFICATION_MESSAGE_2);
        Schedule(3, parameters.GetAdParamInt("ComeBackNotificationsDay3", 60), LocKey.KRT.COME_BACK_NOTIFICATION_MESSAGE_3);

        // The day number starts at 1 while the code list starts at 0: Schedule(1, ...) takes code
        // 7.
        void Schedule(int day, int days, LocKey.KRT message) =>
            ScheduleComeBackNotification(comeBackRequestCodes[day - 1], day, days, KRTLocalization.Get(message));
    }

    /// <summary>
    /// Counts from midnight today: 14 days from 1 March gives 15 March at 19:00. With 0 days after
    /// 19:00 the date has passed, and ScheduleLocalNotification drops it.
    /// </summary>
    public void ScheduleComeBackNotification(int requestCode, int dayId, int days, string message) =>
        ScheduleLocalNotification(new KRTNotification
        {
            requestCode = requestCode,
            notificationChannelID = NOTIFICATION_CHANNEL_ID_COME_BACK,
            title = KRTGameManagerBase.instance.GetAppTitle(),
            body = message,
            actionTitle = "",
            iconName = GetDefaultSmallNotificationIconName(),
            largeIconName = GetDefaultNotificationIcon(),
            badgeCount = 0,
            fireDate = KRTDateTime.Today.AddDays(days).AddHours(COME_BACK_HOUR),
            userInfo = KRTNotification.Info(COME_BACK_DAY_FIELD, dayId),
        });

    public override void DoUpdate(KRTTimeVals argTimeVals) { }

    public override void LoadMyData(KRTIStorageReader argReader) { }

    public override void SaveMyData(KRTIStorageWriter argWriter) { }

    private void OnAdParamsReady()
    {
        // Must be set before the call, which would otherwise return without scheduling.
        adParamsReady = true;
        RefreshComeBackNotifications();
    }
}
