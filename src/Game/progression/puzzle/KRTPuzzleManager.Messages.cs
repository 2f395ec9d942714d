using KRT.Localization;
using KRT.UI;

namespace KRT.Common;

// Reminders, and what the player is told once.
public partial class KRTPuzzleManager
{
    private const string NOTIFICATION_FLAG = "isPuzzlePieceReminder", PIECE_IMAGE = "Message Box Images/img_KRT_ui_v5_img_messagebox_puzzle_piece";

    private static readonly LocKey.KRT[] NOTIFICATION_DAY_BODY_KEYS =
    [
        LocKey.KRT.PUZZLE_PIECE_NOTIFICATION_D1_BODY, LocKey.KRT.PUZZLE_PIECE_NOTIFICATION_D2_BODY, LocKey.KRT.PUZZLE_PIECE_NOTIFICATION_D3_BODY,
        LocKey.KRT.PUZZLE_PIECE_NOTIFICATION_D7_BODY, LocKey.KRT.PUZZLE_PIECE_NOTIFICATION_D30_BODY,
    ];

    private readonly KRTReminderSwitch reminders = new()
    {
        channelID = KRTNotificationManager.NOTIFICATION_CHANNEL_ID_PUZZLE_PIECE,
        requestCodes = KRTNotificationManager.newPuzzlePieceRequestCodes,
        userInfoKey = NOTIFICATION_FLAG,
        titleKey = LocKey.KRT.PUZZLE_PIECE_NOTIFICATION_TITLE,
        actionKey = LocKey.KRT.PUZZLE_PIECE_NOTIFICATION_ACTION,
        bodyKeys = NOTIFICATION_DAY_BODY_KEYS,
        onTurnedOn = static () =>
            KRTAnalyticsManager.Report(KRTAnalyticsKeys.TURNED_ON_PUZZLE_NOTIFICATIONS),
        onDeclined = static () => KRTUIManager.instance.GetShowingUI<KRTPuzzleDetailController>()?.RefreshNotificationToggle(),
    };

    private bool hasSeenFirstPieceEarnedExplanation, hasSeenEndOfContentPopup, puzzlePieceVisualsEnabled = true;

    public bool puzzlePieceNotificationsEnabled => reminders.isOn;

    /// <summary>The hour of the day at which reminders come.</summary>
    public int notificationHour { get; set; } = 20;

    public virtual IReadOnlyList<KRTNotification> GetLocalNotificationsToSchedule() =>
        HasIncompletePuzzles ? reminders.GetNotifications(KRTDateTime.Today.AddHours(notificationHour)) : [];

    public static void RefreshNotifications() => KRTNotificationManager.instance?.RefreshLocalNotifications();

    /// <summary>There are no reminders of pieces that are not shown.</summary>
    public void SetPuzzlePieceNotificationsEnabled(bool enabled)
    {
        if (enabled && puzzlePieceVisualsEnabled)
            EnablePuzzlePieceNotifications(null, onlyEnableIfPermissionGranted: true);
        else
            DoSetPuzzlePieceNotificationsEnabled(false);
    }

    /// <param name="callback">Hears whether the system allows reminders.</param>
    /// <param name="onlyEnableIfPermissionGranted">Asks the system first.</param>
    public void EnablePuzzlePieceNotifications(Action<bool>? callback, bool onlyEnableIfPermissionGranted) =>
        reminders.Enable(callback, onlyEnableIfPermissionGranted);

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

    private void DoSetPuzzlePieceNotificationsEnabled(bool enabled) => reminders.Set(enabled);
}
