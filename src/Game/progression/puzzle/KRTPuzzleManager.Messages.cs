/*
 * Handles the puzzle reminders, two popups that each appear once, and an analytics mark for deals
 * that involve a puzzle piece. Turning reminders on or off goes through the shared reminder
 * switch, which holds the state and is set up here with the puzzle texts and callbacks. Reminders
 * depend on two more conditions: the piece visuals must be enabled to turn them on, and an
 * incomplete puzzle must remain for any to be scheduled.
 */
using KRT.Localization;
using KRT.UI;

namespace KRT.Common;

// Notifications and one-time popups.
public partial class KRTPuzzleManager
{
    private const string NOTIFICATION_FLAG = "isPuzzlePieceReminder",
        PIECE_IMAGE = "Message Box Images/img_KRT_ui_v5_img_messagebox_puzzle_piece";

    private static readonly LocKey.KRT[] NOTIFICATION_DAY_BODY_KEYS =
    [
        LocKey.KRT.PUZZLE_PIECE_NOTIFICATION_D1_BODY, LocKey.KRT.PUZZLE_PIECE_NOTIFICATION_D2_BODY,
        LocKey.KRT.PUZZLE_PIECE_NOTIFICATION_D3_BODY,
        LocKey.KRT.PUZZLE_PIECE_NOTIFICATION_D7_BODY, LocKey.KRT.PUZZLE_PIECE_NOTIFICATION_D30_BODY,
    ];

    /// <summary>
    /// The callbacks are static because a field initializer cannot use the instance. When the
    /// request is declined, the detail view, if it is showing, sets its toggle back to the stored
    /// state.
    /// </summary>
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

    /// <summary>The hour of the day at which notifications fire.</summary>
    public int notificationHour { get; set; } = 20;

    /// <summary>
    /// Times are based on today at the notification hour, 20:00 by default. Once all puzzles are
    /// completed the list is empty, so the refresh after the last puzzle leaves nothing to
    /// schedule.
    /// </summary>
    public virtual IReadOnlyList<KRTNotification> GetLocalNotificationsToSchedule() =>
        HasIncompletePuzzles ? reminders.GetNotifications(KRTDateTime.Today.AddHours(notificationHour)) : [];

    public static void RefreshNotifications() => KRTNotificationManager.instance.RefreshLocalNotifications();

    /// <summary>Notifications stay off while the puzzle piece visuals are disabled.</summary>
    public void SetPuzzlePieceNotificationsEnabled(bool enabled)
    {
        // A request to enable while the visuals are disabled is not just ignored: it takes the
        // other branch and switches reminders off.
        if (enabled && puzzlePieceVisualsEnabled)
            EnablePuzzlePieceNotifications(null, onlyEnableIfPermissionGranted: true);
        else
            DoSetPuzzlePieceNotificationsEnabled(false);
    }

    /// <param name="callback">Called with whether the system allows notifications.</param>
    /// <param name="onlyEnableIfPermissionGranted">Requests permission from the system first.</param>
    public void EnablePuzzlePieceNotifications(Action<bool>? callback, bool onlyEnableIfPermissionGranted) =>
        reminders.Enable(callback, onlyEnableIfPermissionGranted);

    /// <summary>
    /// Enabling the visuals again does not bring the reminders back; they have to be turned on
    /// separately.
    /// </summary>
    public void SetPuzzlePieceVisualsEnabled(bool enabled)
    {
        puzzlePieceVisualsEnabled = enabled;
        if (!enabled)
            DoSetPuzzlePieceNotificationsEnabled(false);
    }

    /// <summary>Explains the first piece, once.</summary>
    public bool AttemptToShowFirstPieceEarnedExplanationPopup()
    {
        // The return value tells the caller whether a popup was shown by this call.
        if (hasSeenFirstPieceEarnedExplanation)
            return false;
        hasSeenFirstPieceEarnedExplanation = true;
        KRTUIManager ui = KRTUIManager.instance;
        ui.ShowMessageBox(ui.CreateMessageBox()
            .SetImage(PIECE_IMAGE)
            .SetTitle(KRTLocalization.Get(LocKey.KRT.PUZZLE_FIRST_PIECE_EARNED_TITLE))
            .SetMainText(KRTLocalization.Get(LocKey.KRT.PUZZLE_FIRST_PIECE_EARNED_MESSAGE))
            .SetButton1(
                KRTLocalization.Get(LocKey.KRT.PUZZLE_FIRST_PIECE_EARNED_CLOSE_TEXT), null, KRTMessageBoxController.ButtonColor.Blue)
            .SetButton2Active(false));
        return true;
    }

    /// <summary>Tells the player, once, that all puzzles are completed.</summary>
    public bool AttemptToShowEndOfContentPrompt()
    {
        // While puzzles remain, this returns without setting the flag, so early calls do not use
        // up the one showing.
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

    /// <summary>Adds an analytics parameter if the game earned a piece or, without a result, can earn one.</summary>
    public void AddPuzzleDealParameters(Dictionary<string, string> parameters, KRTGameWonResult? result)
    {
        // After a win the result has to be read, because awarding the piece sets the award date to
        // today and CanAwardNewPieceNow would then say no. Before it, with a null result, the
        // question is whether a piece can still be won. A result without a puzzle result counts as
        // no.
        bool isPuzzleDeal = result is null ? CanAwardNewPieceNow() : result.puzzleResult is { pieceAdded: true };
        // When the condition fails the key is left out, not set to a negative value. The indexer
        // overwrites an existing entry, where Add would throw.
        if (isPuzzleDeal && KRTGameManagerBase.instance.PuzzleFeaturesEnabled())
            parameters["parameter_puzzledeal"] = "Yes";
    }

    private void DoSetPuzzlePieceNotificationsEnabled(bool enabled) => reminders.Set(enabled);
}
