using KRT.Extensions;
using KRT.Timer;
using KRT.UI;

namespace KRT.Common;

/// <summary>
/// Shows the notifications of a desktop. They appear while the game is open: as a toast over the free table, and behind other windows
/// the game's button asks for a look. What falls due while the machine sleeps is said when it wakes. Times are milliseconds since
/// 1970, in universal time.
/// </summary>
public sealed class KRTNotificationServices
{
    private const float SECONDS_BETWEEN_LOOKS = 5, TOAST_SECONDS = 8;

    private readonly HashSet<string> _channels = [];
    private readonly Dictionary<int, Scheduled> _scheduled = [];
    private KRTIntervalTimer? _timer;

    /// <summary>The kinds of notifications, by id. What belongs to none of them is not shown.</summary>
    public IReadOnlyCollection<string> Channels => _channels;

    public IReadOnlyCollection<int> ScheduledCodes => _scheduled.Keys;

    /// <summary>Name, description and importance are for systems that let the player choose among the channels.</summary>
    public void CreateNotificationChannel(string id, string name, string description, int importance) => _channels.Add(id);

    public void DeleteNotificationChannel(string id) => _channels.Remove(id);

    public bool AreAppNotificationsEnabled() => true;

    /// <summary>Takes the place of an earlier one with the same code.</summary>
    public void ScheduleNotification(long time, long repeat, int code, string channel, string title, string body, string userInfo)
    {
        _scheduled[code] = new Scheduled(time, repeat, channel, title, body, userInfo);
        _timer ??= KRTTimerManager.instance?.StartIntervalTimer(SECONDS_BETWEEN_LOOKS, _ => ShowWhatIsDue());
    }

    public void CancelNotification(int code) => _scheduled.Remove(code);

    /// <summary>A toast goes by itself: nothing lies in a tray.</summary>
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
        // After a long sleep several of a kind may be due: one is enough.
        var ofEachKind = new Dictionary<string, Scheduled>();
        foreach (int code in due)
        {
            _scheduled.Remove(code, out Scheduled? notification);
            ofEachKind[notification!.Channel] = notification;
            if (notification.Repeat > 0)
                _scheduled[code] = notification with { Time = now + notification.Repeat };
        }
        foreach (Scheduled notification in ofEachKind.Values)
        {
            if (_channels.Contains(notification.Channel))
                Show(notification);
        }
    }

    private static void Show(Scheduled notification)
    {
        KRTUIManager.instance?.EnqueueToast(KRTToastManager.ToastType.DealInfo, new ReminderToast(notification));
        if (!Window.IsFocused)
            Engine.Surroundings.Platform.RequestAttention();
    }

    private sealed record Scheduled(long Time, long Repeat, string Channel, string Title, string Body, string UserInfo);

    private sealed class ReminderToast(Scheduled notification) : KRTToastConfig(
        notification.Body, ToastImages.None, TOAST_SECONDS, () => KRTGameManagerBase.instance.OpenNotification(notification.UserInfo),
        argShouldUnderlineTextIfTappable: true)
    {
        // A click on it leads to another deal, which would end what is running.
        public override bool MustWait() => KRTGameLogic.instance is { IsSpecialGameDealt: true } or { isAutoCompleteRunning: true };
    }
}
