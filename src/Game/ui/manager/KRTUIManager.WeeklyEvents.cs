using KRT.Common;
using KRT.Localization;
using KRT.WeeklyEvents;

namespace KRT.UI;

// The week's event: its button beside the table, and what is said when its task is missed.
public abstract partial class KRTUIManager
{
    private const string SOFT_FAIL_POPUP = "EventObjectiveTryAgain_NoMoreMove";

    public KRTWeeklyEventsPlayfieldButtonController? weeklyEventsPlayfieldButton { get; set; }

    public void CreateWeeklyEventsPlayfieldButton()
    {
        if (!KRTWeeklyEventsManager.IsFeatureAvailable)
            return;
        weeklyEventsPlayfieldButton =
            InstantiateMultiLayoutUI<KRTWeeklyEventsPlayfieldButtonController>(templateDefs.weeklyEventPlayfieldButtonPath);
        if (weeklyEventsPlayfieldButton is { } button)
            button.Object.Index = 1;
    }

    /// <summary>Makes the week's hub; it is not shown yet.</summary>
    public KRTWeeklyEventsPopupController? CreateWeeklyEventsPopup() =>
        InstantiateMultiLayoutUI<KRTWeeklyEventsPopupController>(templateDefs.weeklyEventPath);

    /// <summary>The week's map and badges.</summary>
    public void ShowWeeklyEventsPopup() => ShowWeeklyEventsPopup(false);

    public void ShowWeeklyEventsBadgeScreen() => ShowWeeklyEventsPopup(true);

    public void DismissWeeklyEventsUI()
    {
        if (GetShowingUI<KRTWeeklyEventsPopupController>() is { } hub)
            DismissView(hub);
    }

    /// <summary>In place of the results of a won weekly deal.</summary>
    public virtual KRTWeeklyEventsPopupController? ShowWeeklyEventsGameWonPopup(Action onShown, Action onClosed)
    {
        if (CreateWeeklyEventsPopup() is not { } hub)
        {
            onClosed();
            return null;
        }
        hub.SetupGameWonPopup(onClosed);
        ShowView(hub, onViewTweenComplete: onShown);
        return hub;
    }

    /// <summary>Tells of a new week. Play leads straight to its first deal.</summary>
    public void ShowWeeklyEventsNewEventPrompt()
    {
        if (InstantiateMultiLayoutUI<KRTWeeklyEventsNewEventPromptController>(templateDefs.weeklyEventNewEventPromptPath) is not { } prompt)
            return;
        prompt.SetOnPlayButtonPressed(() =>
        {
            if (KRTGameLogic.instance is { } logic && logic is not { IsGameInProgress: true, currDealBase.type: KRTDealBase.Type.WeeklyEvent })
            {
                DismissPlayMenu();
                if (!KRTWeeklyEventsManager.instance.eventCompleted)
                    logic.DealWeeklyEventGame();
            }
            DismissView(prompt);
        });
        ShowView(prompt);
    }

    /// <summary>Says that the game is over and its task open. The next try may be an easier one.</summary>
    public KRTMessageBoxController ShowWeeklyEventDealObjectiveFailedPopup()
    {
        const string popup = "EventObjectiveFailed";
        KRTWeeklyEventsManager events = KRTWeeklyEventsManager.instance;
        bool eases = events.WillNextDealEase();
        string body = eases
            ? KRTLocalization.Get(LocKey.KRT.DEAL_OBJECTIVE_FAIL_POPUP_BODY) + " " + KRTLocalization.Get(LocKey.KRT.DEAL_OBJECTIVE_DIFFERENT_DEAL)
            : KRTLocalization.Get(LocKey.KRT.DEAL_OBJECTIVE_TRY_AGAIN);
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

    /// <summary>A box that offers a step back while the task is only out of reach. It is not shown yet.</summary>
    public virtual KRTMessageBoxController CreateWeeklyEventSoftFailPopup(string argPopupName)
    {
        KRTWeeklyEventsManager events = KRTWeeklyEventsManager.instance;
        KRTMessageBoxController box = CreateMessageBox()
            .SetImage("Message Box Images/Img_Popup_Icon_MessageBox_ReplayWinningDeal_")
            .SetTitle(KRTLocalization.Get(LocKey.KRT.DEAL_OBJECTIVE_OUT_OF_MOVES_POPUP_HEADER))
            .SetMainText(events.GetDealObjectiveSoftFailPopupBodyText())
            .SetButton1(
                KRTLocalization.Get(LocKey.KRT.GAME_OVER_NO), argPopupName, "TryAgainGoBack",
                static () => KRTGameLogic.instance?.PerformUndo(), KRTMessageBoxController.ButtonColor.Grey)
            .SetButton2(
                RetryLabel(events.WillNextDealEase()), argPopupName, "TryAgainRetry", events.ReplayOrEaseDealObjective,
                KRTMessageBoxController.ButtonColor.Green);
        KRTAnalyticsManager.instance?.FirePopupShownEvent(argPopupName);
        return box;
    }

    public void ShowWeeklyEventSoftFailPopup() => ShowMessageBox(CreateWeeklyEventSoftFailPopup(SOFT_FAIL_POPUP));

    private void ShowWeeklyEventsPopup(bool showBadges)
    {
        if (CreateWeeklyEventsPopup() is not { } hub)
            return;
        hub.SetupPlayMenuPopup();
        if (showBadges)
            hub.ToggleToBadgePage();
        ShowView(hub);
    }

    private static string RetryLabel(bool eases) => KRTLocalization.Get(eases ? LocKey.KRT.NEW_DEAL : LocKey.KRT.RETRY);

    private void UpdateWeeklyEventsButton(bool visible) =>
        weeklyEventsPlayfieldButton.Live()?.SetButtonVisible(visible && KRTWeeklyEventsManager.instance?.ShouldShowPlayfieldButton() == true);

    private float GetWeeklyEventsButtonHeight() =>
        weeklyEventsPlayfieldButton.Live() is { } button && KRTWeeklyEventsManager.instance?.ShouldShowPlayfieldButton() == true
            ? button.GetHeightAboveToolbar() : 0;
}
