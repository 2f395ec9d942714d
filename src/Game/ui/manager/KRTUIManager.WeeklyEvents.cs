/*
 * Creates and shows the weekly event UI: a playfield button, the hub, the new event prompt and two
 * message boxes about the deal objective. The hub is created by CreateWeeklyEventsPopup, then set
 * up either for the play menu or for a won game, and only then shown. Both message boxes leave the
 * retry to the events manager's ReplayOrEaseDealObjective, and ask WillNextDealEase beforehand so
 * that the button's label fits the deal that follows.
 */
using KRT.Common;
using KRT.Localization;
using KRT.WeeklyEvents;

namespace KRT.UI;

// Weekly events: the playfield button, the hub, and the popups for a failed objective.
public abstract partial class KRTUIManager
{
    private const string SOFT_FAIL_POPUP = "EventObjectiveTryAgain_NoMoreMove";

    public KRTWeeklyEventsPlayfieldButtonController? weeklyEventsPlayfieldButton { get; set; }

    /// <summary>
    /// Leaves weeklyEventsPlayfieldButton null when the feature is unavailable, which is why its
    /// users check for null.
    /// </summary>
    public void CreateWeeklyEventsPlayfieldButton()
    {
        if (!KRTWeeklyEventsManager.IsFeatureAvailable)
            return;
        weeklyEventsPlayfieldButton =
            InstantiateMultiLayoutUI<KRTWeeklyEventsPlayfieldButtonController>(templateDefs.weeklyEventPlayfieldButtonPath);
        // A low index keeps the button near the bottom of the drawing order, as with the toolbar.
        if (weeklyEventsPlayfieldButton is { } button)
            button.Object.Index = 1;
    }

    /// <summary>Creates the weekly event hub without showing it.</summary>
    public KRTWeeklyEventsPopupController? CreateWeeklyEventsPopup() =>
        InstantiateMultiLayoutUI<KRTWeeklyEventsPopupController>(templateDefs.weeklyEventPath);

    /// <summary>Shows the weekly event hub with its map and badges.</summary>
    public void ShowWeeklyEventsPopup() => ShowWeeklyEventsPopup(false);

    public void ShowWeeklyEventsBadgeScreen() => ShowWeeklyEventsPopup(true);

    public void DismissWeeklyEventsUI()
    {
        // Does nothing unless the hub is showing, so it can be called at any time.
        if (GetShowingUI<KRTWeeklyEventsPopupController>() is { } hub)
            DismissView(hub);
    }

    /// <summary>Shown instead of the results screen after a weekly event deal is won.</summary>
    public virtual KRTWeeklyEventsPopupController? ShowWeeklyEventsGameWonPopup(Action onShown, Action onClosed)
    {
        // Without a hub nothing could ever close, so onClosed runs at once to let the caller carry
        // on. In that case onShown is not called and the result is null.
        if (CreateWeeklyEventsPopup() is not { } hub)
        {
            onClosed();
            return null;
        }
        hub.SetupGameWonPopup(onClosed);
        ShowView(hub, onViewTweenComplete: onShown);
        return hub;
    }

    /// <summary>Announces a new weekly event. Its Play button deals the event's game directly.</summary>
    public void ShowWeeklyEventsNewEventPrompt()
    {
        if (InstantiateMultiLayoutUI<KRTWeeklyEventsNewEventPromptController>(templateDefs.weeklyEventNewEventPromptPath) is not { } prompt)
            return;
        prompt.SetOnPlayButtonPressed(() =>
        {
            KRTGameLogic logic = KRTGameLogic.instance;
            // If a weekly event game is already being played, Play only closes the prompt, so that
            // game is not replaced. Otherwise the play menu is dismissed as well, and a game is
            // dealt unless the event is already completed.
            if (logic is not { IsGameInProgress: true, currDealBase.type: KRTDealBase.Type.WeeklyEvent })
            {
                DismissPlayMenu();
                if (!KRTWeeklyEventsManager.instance.eventCompleted)
                    logic.DealWeeklyEventGame();
            }
            DismissView(prompt);
        });
        ShowView(prompt);
    }

    /// <summary>Tells the player that the game ended without meeting the objective. The retry may be an easier deal.</summary>
    public KRTMessageBoxController ShowWeeklyEventDealObjectiveFailedPopup()
    {
        const string popup = "EventObjectiveFailed";
        KRTWeeklyEventsManager events = KRTWeeklyEventsManager.instance;
        // Read once so that the text, the button and the event name agree. When true, they are the
        // different-deal sentence, the NEW_DEAL label and EventObjectiveFailedNewDeal; when false,
        // the try-again sentence, RETRY and EventObjectiveFailedRetry.
        bool eases = events.WillNextDealEase();
        string body = KRTLocalization.Get(LocKey.KRT.DEAL_OBJECTIVE_FAIL_POPUP_BODY) + " " +
            KRTLocalization.Get(eases ? LocKey.KRT.DEAL_OBJECTIVE_DIFFERENT_DEAL : LocKey.KRT.DEAL_OBJECTIVE_TRY_AGAIN);
        // The second button is switched off, which leaves the retry as the only button on the box.
        KRTMessageBoxController box = CreateMessageBox()
            .SetImage(CRY_IMAGE)
            .SetTitle(KRTLocalization.Get(LocKey.KRT.DEAL_OBJECTIVE_FAIL_POPUP_HEADER))
            .SetMainText(events.GetDealObjectiveText() + "\n" + body)
            .SetButton1(
                RetryLabel(eases), popup, eases ? "EventObjectiveFailedNewDeal" : "EventObjectiveFailedRetry",
                events.ReplayOrEaseDealObjective, KRTMessageBoxController.ButtonColor.Green)
            .SetButton2Active(false);
        ShowMessageBox(box, popup);
        return box;
    }

    /// <summary>Creates, without showing it, the message box that offers an undo or a retry when the objective is out of reach.</summary>
    public virtual KRTMessageBoxController CreateWeeklyEventSoftFailPopup(string argPopupName)
    {
        // Button 1 undoes the last move so that the same game can go on, while button 2 gives it
        // up for a replay or an easier deal.
        KRTWeeklyEventsManager events = KRTWeeklyEventsManager.instance;
        KRTMessageBoxController box = CreateMessageBox()
            .SetImage("Message Box Images/Img_Popup_Icon_MessageBox_ReplayWinningDeal_")
            .SetTitle(KRTLocalization.Get(LocKey.KRT.DEAL_OBJECTIVE_OUT_OF_MOVES_POPUP_HEADER))
            .SetMainText(events.GetDealObjectiveSoftFailPopupBodyText())
            .SetButton1(
                KRTLocalization.Get(LocKey.KRT.GAME_OVER_NO), argPopupName, "TryAgainGoBack",
                static () => KRTGameLogic.instance.PerformUndo(), KRTMessageBoxController.ButtonColor.Grey)
            .SetButton2(
                RetryLabel(events.WillNextDealEase()), argPopupName, "TryAgainRetry", events.ReplayOrEaseDealObjective,
                KRTMessageBoxController.ButtonColor.Green);
        // The shown event is fired here, at creation, so create this box only when it is about to
        // be shown. Showing the same box again does not fire it from here a second time.
        KRTAnalyticsManager.instance.FirePopupShownEvent(argPopupName);
        return box;
    }

    /// <summary>
    /// Passes no popup name to ShowMessageBox, unlike the failed objective popup, since the
    /// creating method has already fired the shown event.
    /// </summary>
    public void ShowWeeklyEventSoftFailPopup() => ShowMessageBox(CreateWeeklyEventSoftFailPopup(SOFT_FAIL_POPUP));

    private void ShowWeeklyEventsPopup(bool showBadges)
    {
        if (CreateWeeklyEventsPopup() is not { } hub)
            return;
        // The page is chosen before ShowView, so the hub opens directly on the badges when they
        // are asked for.
        hub.SetupPlayMenuPopup();
        if (showBadges)
            hub.ToggleToBadgePage();
        ShowView(hub);
    }

    private static string RetryLabel(bool eases) => KRTLocalization.Get(eases ? LocKey.KRT.NEW_DEAL : LocKey.KRT.RETRY);

    /// <summary>
    /// The button shows only if both the caller and the events manager agree. A missing manager
    /// gives null, which is not true, and so hides it.
    /// </summary>
    private void UpdateWeeklyEventsButton(bool visible) =>
        weeklyEventsPlayfieldButton.Live()?.SetButtonVisible(
            visible && KRTWeeklyEventsManager.instance?.ShouldShowPlayfieldButton() == true);

    /// <summary>
    /// Returns 0 when there is no live button or the manager does not want it shown, so the result
    /// can be used as a height without a further check.
    /// </summary>
    private float GetWeeklyEventsButtonHeight() =>
        weeklyEventsPlayfieldButton.Live() is { } button && KRTWeeklyEventsManager.instance?.ShouldShowPlayfieldButton() == true
            ? button.GetHeightAboveToolbar() : 0;
}
