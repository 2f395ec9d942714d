using System.Text.Json;
using KRT.Timer;
using KRT.UI;

namespace KRT.Common;

/// <summary>
/// The reminders of a desktop. They appear while the game is open: as a toast over the free table, and behind other windows the
/// game's button asks for a look. What falls due while the machine sleeps is said when it wakes.
/// </summary>
public sealed class KRTOpenGameNotificationService : KRTLocalNotificationServiceBase
{
    private const float SECONDS_BETWEEN_LOOKS = 5, TOAST_SECONDS = 8;

    private readonly List<KRTNotification> _scheduled = [];
    private KRTIntervalTimer? _timer;
    private int _shown;

    public override int receivedLocalNotificationCount => _shown;

    public override int scheduledLocalNotificationCount => _scheduled.Count;

    public override bool localNotificationsEnabled => true;

    public override void ScheduleLocalNotification(KRTNotification notification)
    {
        CancelLocalNotification(notification.requestCode);
        _scheduled.Add(notification);
        _timer ??= KRTTimerManager.instance?.StartIntervalTimer(SECONDS_BETWEEN_LOOKS, _ => ShowWhatIsDue());
    }

    public override void CancelLocalNotification(int requestCode) =>
        _scheduled.RemoveAll(notification => notification.requestCode == requestCode);

    public override void CancelAllLocalNotifications() => _scheduled.Clear();

    public override void ClearAllLocalNotifications() => _shown = 0;

    private void ShowWhatIsDue()
    {
        DateTime now = KRTDateTime.Now;
        // After a long sleep several of a kind may be due: one is enough.
        Dictionary<string, KRTNotification>? due = null;
        for (int i = _scheduled.Count - 1; i >= 0; i--)
        {
            if (_scheduled[i].fireDate > now)
                continue;
            (due ??= [])[_scheduled[i].notificationChannelID] = _scheduled[i];
            _scheduled.RemoveAt(i);
        }
        if (due is null)
            return;
        foreach (KRTNotification notification in due.Values)
            Show(notification);
    }

    private void Show(KRTNotification notification)
    {
        _shown++;
        string info = JsonSerializer.Serialize(notification.userInfo);
        KRTUIManager.instance?.EnqueueToast(KRTToastManager.ToastType.DealInfo, new KRTToastConfig(
            notification.body, ToastImages.None, TOAST_SECONDS, () => KRTGameManagerBase.instance?.OpenNotification(info),
            argShouldUnderlineTextIfTappable: true));
        if (!Window.IsFocused)
            Engine.Surroundings.Platform.RequestAttention();
    }
}
