using KRT.Extensions;
using KRT.Timer;
using KRT.UI;

namespace KRT.Common;

/// <summary>
/// The desktop implementation of notifications. They appear only while the game is running, as a toast over the playfield, which waits
/// until somebody is there to see it; an unfocused window also requests attention. Those that become due while the machine sleeps are
/// shown when it wakes. Times are in milliseconds since 1970, in UTC.
/// </summary>
public sealed class KRTNotificationServices
{
    private const float POLL_INTERVAL_SECONDS = 5, TOAST_SECONDS = 8;

    private readonly HashSet<string> _channels = [];
    private readonly Dictionary<int, Scheduled> _scheduled = [];

    // The last notification that became due on each channel. It replaces those whose toasts are still waiting.
    private readonly Dictionary<string, Scheduled> _latest = [];

    private KRTCountdownTimer? _timer;

    /// <summary>The ids of the registered channels. A notification on any other channel is not shown.</summary>
    public IReadOnlyCollection<string> Channels => _channels;

    public IReadOnlyCollection<int> ScheduledCodes => _scheduled.Keys;

    /// <summary>Only the id is used. The other parameters are for systems that let the player configure channels.</summary>
    public void CreateNotificationChannel(string id, string name, string description, int importance) => _channels.Add(id);

    public void DeleteNotificationChannel(string id) => _channels.Remove(id);

    public bool AreAppNotificationsEnabled() => true;

    /// <summary>Replaces an earlier notification with the same code.</summary>
    public void ScheduleNotification(
        long time, long repeat, int code, string channel, string title, string body, string userInfo, long expiry)
    {
        _scheduled[code] = new Scheduled(time, repeat, channel, title, body, userInfo, expiry);
        _timer ??= KRTTimerManager.instance.StartCountdownTimer(POLL_INTERVAL_SECONDS, HandleIntervalPassed);
    }

    public void CancelNotification(int code) => _scheduled.Remove(code);

    /// <summary>Nothing to clear: toasts disappear by themselves.</summary>
    public void ClearAllNotifications() { }

    public void ShowWhatIsDue()
    {
        long now = KRTDateTime.UtcNow.MillisecondsSinceEpoch();
        List<int>? due = null;
        foreach (var (code, notification) in _scheduled)
        {
            if (notification.Time <= now)
                (due ??= []).Add(code);
        }
        if (due is null)
            return;
        // After a long sleep several may be due on one channel; only one of them is shown.
        var ofEachKind = new Dictionary<string, Scheduled>();
        foreach (int code in due)
        {
            _scheduled.Remove(code, out Scheduled? notification);
            if (notification!.Expiry <= now)
                continue;
            ofEachKind[notification.Channel] = notification;
            if (notification.Repeat > 0)
                _scheduled[code] = notification with { Time = now + notification.Repeat };
        }
        foreach (Scheduled notification in ofEachKind.Values)
        {
            if (_channels.Contains(notification.Channel))
                Show(notification);
        }
    }

    // Each interval is counted from its own start. An interval timer's time would stand still after weeks, when it is so large that the
    // length of a frame no longer changes it.
    private void HandleIntervalPassed(KRTTimerBase timer)
    {
        timer.SetTime(POLL_INTERVAL_SECONDS);
        timer.SetTimerState(KRTTimerBase.States.NotStarted);
        timer.Start();
        ShowWhatIsDue();
    }

    private void Show(Scheduled notification)
    {
        _latest[notification.Channel] = notification;
        KRTUIManager.instance.EnqueueToast(KRTToastManager.ToastType.DealInfo, new ReminderToast(this, notification));
        if (!Window.IsFocused)
            Engine.Host.Platform.RequestAttention();
    }

    private sealed record Scheduled(
        long Time, long Repeat, string Channel, string Title, string Body, string UserInfo, long Expiry);

    private sealed class ReminderToast : KRTToastConfig
    {
        private readonly KRTNotificationServices _services;
        private readonly Scheduled _notification;

        public ReminderToast(KRTNotificationServices services, Scheduled notification) : base(
            notification.Body, ToastImages.None, TOAST_SECONDS, () => Open(notification), argShouldUnderlineTextIfTappable: true)
        {
            (_services, _notification) = (services, notification);
            // A press on the toast also reaches the table, which would dismiss it before the release.
            canBeDismissedEarly = false;
        }

        public override bool IsStillValid() =>
            _services._latest[_notification.Channel] == _notification && _notification.Expiry > KRTDateTime.UtcNow.MillisecondsSinceEpoch();

        // Tapping the toast starts another deal, which would end the special game or auto-complete in progress, or opens a screen over
        // the winning sequences.
        public override bool MustWait() => !IsSomebodyThere() || IsGameBusy();

        private static bool IsSomebodyThere() => Window.IsFocused && !KRTGameManagerBase.instance.isPlayerIdle;

        private static bool IsGameBusy() =>
            KRTGameLogic.instance is { } logic && (logic.IsSpecialGameDealt || logic.isAutoCompleteRunning ||
                logic.IsWaitingOnAnimationForGameWon() || logic.IsDoingWinningSequence());

        // A toast that was already on the screen when the game became busy stays for its time.
        private static void Open(Scheduled notification)
        {
            if (!IsGameBusy())
                KRTGameManagerBase.instance.OpenNotification(notification.UserInfo);
        }
    }
}
