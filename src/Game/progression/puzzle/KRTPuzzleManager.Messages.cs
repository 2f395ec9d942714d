using KRT.Localization;
using KRT.UI;

namespace KRT.Common;

// Reminders, and what the player is told once.
public partial class KRTPuzzleManager
{
    private const string NOTIFICATION_FLAG = "isPuzzlePieceReminder", PIECE_IMAGE = "Message Box Images/img_KRT_ui_v5_img_messagebox_puzzle_piece";

    private static readonly int[] NOTIFICATION_DAYS = [1, 2, 3, 7, 30];
    private static readonly LocKey.KRT[] NOTIFICATION_DAY_BODY_KEYS =
    [
        LocKey.KRT.PUZZLE_PIECE_NOTIFICATION_D1_BODY, LocKey.KRT.PUZZLE_PIECE_NOTIFICATION_D2_BODY, LocKey.KRT.PUZZLE_PIECE_NOTIFICATION_D3_BODY,
        LocKey.KRT.PUZZLE_PIECE_NOTIFICATION_D7_BODY, LocKey.KRT.PUZZLE_PIECE_NOTIFICATION_D30_BODY,
    ];

    private bool hasSeenFirstPieceEarnedExplanation, hasSeenEndOfContentPopup, puzzlePieceVisualsEnabled = true;

    public bool puzzlePieceNotificationsEnabled { get; private set; }

    /// <summary>The hour of the day at which reminders come.</summary>
    public int notificationHour { get; set; } = 20;

    public virtual IReadOnlyList<KRTNotification> GetLocalNotificationsToSchedule()
    {
        if (!puzzlePieceNotificationsEnabled || !HasIncompletePuzzles)
            return [];
        string game = KRTGameManagerBase.instance.GetAppTitle();
        return
        [
            .. NOTIFICATION_DAYS.Select((days, i) => new KRTNotification
            {
                requestCode = KRTNotificationManager.newPuzzlePieceRequestCodes[i],
                notificationChannelID = KRTNotificationManager.NOTIFICATION_CHANNEL_ID_PUZZLE_PIECE,
                title = KRTLocalization.Get(LocKey.KRT.PUZZLE_PIECE_NOTIFICATION_TITLE),
                body = KRTLocalization.Get(NOTIFICATION_DAY_BODY_KEYS[i], game),
                fireDate = KRTDateTime.Today.AddHours(notificationHour).AddDays(days),
                actionTitle = KRTLocalization.Get(LocKey.KRT.PUZZLE_PIECE_NOTIFICATION_ACTION),
                userInfo = KRTNotification.Info(NOTIFICATION_FLAG, true),
            }),
        ];
    }

    public static void RefreshNotifications() => KRTNotificationManager.instance?.RefreshLocalNotifications();

    /// <summary>There are no reminders of pieces that are not shown.</summary>
    public void SetPuzzlePieceNotificationsEnabled(bool enabled)
    {
        if (enabled && puzzlePieceVisualsEnabled)
            EnablePuzzlePieceNotifications(null, true);
        else
            DoSetPuzzlePieceNotificationsEnabled(false);
    }

    /// <param name="callback">Hears whether the system allows reminders.</param>
    /// <param name="onlyEnableIfPermissionGranted">Asks the system first.</param>
    public void EnablePuzzlePieceNotifications(Action<bool>? callback, bool onlyEnableIfPermissionGranted)
    {
        if (onlyEnableIfPermissionGranted && KRTNotificationManager.instance is { } notifications)
            notifications.RegisterForLocalNotifications(Continue);
        else
            Continue(true);

        void Continue(bool isAllowed)
        {
            if (!puzzlePieceNotificationsEnabled)
            {
                if (isAllowed)
                    DoSetPuzzlePieceNotificationsEnabled(true);
                else
                    ShowOpenOSNotificationPagePrompt();
            }
            callback?.Invoke(isAllowed);
        }
    }

    public void SetPuzzlePieceVisualsEnabled(bool enabled)
    {
        puzzlePieceVisualsEnabled = enabled;
        if (!enabled)
            DoSetPuzzlePieceNotificationsEnabled(false);
    }

    /// <summary>Explains the first piece, once.</summary>
    public bool AttemptToShowFirstPieceEarnedExplanationPopup()
    {
        if (hasSeenFirstPieceEarnedExplanation)
            return false;
        hasSeenFirstPieceEarnedExplanation = true;
        KRTUIManager ui = KRTUIManager.instance;
        ui.ShowMessageBox(ui.CreateMessageBox()
            .SetImage(PIECE_IMAGE)
            .SetTitle(KRTLocalization.Get(LocKey.KRT.PUZZLE_FIRST_PIECE_EARNED_TITLE))
            .SetMainText(KRTLocalization.Get(LocKey.KRT.PUZZLE_FIRST_PIECE_EARNED_MESSAGE))
            .SetButton1(KRTLocalization.Get(LocKey.KRT.PUZZLE_FIRST_PIECE_EARNED_CLOSE_TEXT), null, KRTMessageBoxController.ButtonColor.Blue)
            .SetButton2Active(false));
        return true;
    }

    /// <summary>Says that there is no further puzzle, once.</summary>
    public bool AttemptToShowEndOfContentPrompt()
    {
        if (HasIncompletePuzzles || hasSeenEndOfContentPopup)
            return false;
        KRTUIManager ui = KRTUIManager.instance;
        ui.ShowMessageBox(ui.CreateMessageBox()
            .SetImage(PIECE_IMAGE)
            .SetTitle(KRTLocalization.Get(LocKey.KRT.GREAT_JOB))
            .SetMainText(KRTLocalization.Get(LocKey.KRT.PUZZLE_END_OF_CONTENT_MESSAGE, KRTGameManagerBase.instance.GetAppTitle()))
            .SetButton1(KRTLocalization.Get(LocKey.KRT.CLOSE), null, KRTMessageBoxController.ButtonColor.Grey)
            .SetButton2Active(false));
        hasSeenEndOfContentPopup = true;
        return true;
    }

    /// <summary>Marks a report when the game brought a piece, or can bring one.</summary>
    public void AddPuzzleDealParameters(Dictionary<string, string> parameters, KRTGameWonResult? result)
    {
        bool isPuzzleDeal = result is null ? CanAwardNewPieceNow() : result.puzzleResult is { pieceAdded: true };
        if (isPuzzleDeal && KRTGameManagerBase.instance?.PuzzleFeaturesEnabled() == true)
            parameters["parameter_puzzledeal"] = "Yes";
    }

    private void DoSetPuzzlePieceNotificationsEnabled(bool enabled)
    {
        puzzlePieceNotificationsEnabled = enabled;
        RefreshNotifications();
        if (enabled)
            KRTAnalyticsManager.instance?.LogEvent(AnalyticsServices.FlurryAndTD, KRTAnalyticsKeys.TURNED_ON_PUZZLE_NOTIFICATIONS);
    }

    private void VerifyNotificationsEligibility()
    {
        if (!puzzlePieceNotificationsEnabled || KRTNotificationManager.instance is not { localNotificationsEnabled: false })
            return;
        DoSetPuzzlePieceNotificationsEnabled(false);
        KRTGameManagerBase.instance?.UpdateSettingsMenu();
    }

    private void ShowOpenOSNotificationPagePrompt()
    {
        KRTUIManager ui = KRTUIManager.instance;
        ui.ShowMessageBox(ui.CreateMessageBox()
            .SetImage("Message Box Images/Img_Popup_Icon_MessageBox_Warning_")
            .SetTitle(KRTLocalization.Get(LocKey.KRT.ALLOW_NOTIFICATIONS_TITLE))
            .SetMainText(KRTLocalization.Get(LocKey.KRT.ALLOW_NOTIFICATIONS_MESSAGE))
            .SetButton1(KRTLocalization.Get(LocKey.KRT.NO_THANKS), KeepAsItWas, KRTMessageBoxController.ButtonColor.Red)
            .SetButton2(KRTLocalization.Get(LocKey.KRT.YES), TurnOn, KRTMessageBoxController.ButtonColor.Green));

        void KeepAsItWas()
        {
            KRTGameManagerBase.instance?.UpdateSettingsMenu();
            ui.GetShowingUI<KRTPuzzleDetailController>()?.RefreshNotificationToggle();
        }

        void TurnOn()
        {
            DoSetPuzzlePieceNotificationsEnabled(true);
            KRTUtil.OpenAppNotificationsPage();
        }
    }
}
