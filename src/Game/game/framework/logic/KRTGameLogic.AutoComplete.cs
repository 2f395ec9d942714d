using KRT.Assets;
using KRT.Localization;
using KRT.Timer;
using KRT.UI;
using KRT.WeeklyEvents;

namespace KRT.Common;

// The rest of a game whose end needs no more choices.
public abstract partial class KRTGameLogic
{
    private const float AUTOCOMPLETE_INTERVAL_TIME = 0.15f;
    private const string AUTO_COMPLETE_IMAGE = "Message Box Images/Img_Popup_Icon_AutoComplete_";

    private KRTIntervalTimer? autoCompleteMoveTimer;
    private KRTAsset<Sprite>? autoCompleteImage;

    public bool isAutoCompleteRunning { get; private set; }

    /// <summary>The player said no. A button then offers it until the table is no longer ready.</summary>
    public bool declinedAutoComplete { get; private set; }

    public virtual bool IsGameReadyForAutoComplete() => false;

    public virtual bool AttemptToShowAutoCompletePopUp()
    {
        if (isAutoCompleteRunning || declinedAutoComplete || HasGameBeenWon() || IsGameBeingReplayed)
            return false;
        if (IsWeeklyEventDeal(currDealBase) && !KRTWeeklyEventsManager.instance.ShouldAutoCompleteForCurrDealObjective())
            return false;
        if (!IsGameReadyForAutoComplete())
            return false;
        OnAutoCompleteReady();
        return true;
    }

    public virtual void OnAutoCompleteReady()
    {
        if (uiManager is not { } ui)
            return;
        ui.ShowMessageBox(ui.CreateMessageBox()
            .SetTitle(KRTLocalization.Get(LocKey.KRT.AUTO_COMPLETE))
            .SetImage(AUTO_COMPLETE_IMAGE)
            .SetMainText(KRTLocalization.Get(LocKey.KRT.AUTO_COMPLETE_PROMPT))
            .SetCancelAction(() => SetDeclinedAutoComplete(true))
            .SetButton1(
                KRTLocalization.Get(LocKey.KRT.CANCEL), () => SetDeclinedAutoComplete(true), KRTMessageBoxController.ButtonColor.Grey)
            .SetButton2(KRTLocalization.Get(LocKey.KRT.COMPLETE), StartAutoComplete, KRTMessageBoxController.ButtonColor.Blue));
    }

    public virtual void StartAutoComplete()
    {
        if (isAutoCompleteRunning || !IsGameReadyForAutoComplete())
            return;
        uiManager?.toastManager?.DismissToastsOfType(KRTToastManager.ToastType.GoalProgress);
        StartGameplayTimerIfNeeded();
        isAutoCompleteRunning = true;
        // A slow frame fires several times, also after the first of them has stopped the timer.
        autoCompleteMoveTimer = KRTTimerManager.instance?.StartIntervalTimer(AUTOCOMPLETE_INTERVAL_TIME, timer =>
        {
            if (timer == autoCompleteMoveTimer)
                AdvanceAutoComplete();
        });
    }

    public virtual void StopAutoComplete()
    {
        StopTimer(ref autoCompleteMoveTimer);
        isAutoCompleteRunning = false;
        declinedAutoComplete = false;
    }

    public virtual void SetDeclinedAutoComplete(bool declined)
    {
        declinedAutoComplete = declined;
        if (declined)
            StartGameplayTimerIfNeeded();
    }

    /// <summary>An undo or another draw rule can make the table unready again.</summary>
    public virtual void RevalidateAutoComplete()
    {
        if (declinedAutoComplete && !IsGameReadyForAutoComplete())
            SetDeclinedAutoComplete(false);
    }

    public virtual void AdvanceAutoComplete()
    {
        if (HasGameBeenWon() ||
            multiplayerReplayer is { currentMatchState: not KRTMultiplayerGhostMatchReplayer.MultiplayerMatchState.PlayingMatch })
            StopAutoComplete();
    }

    /// <summary>
    /// The offer opens while a card still moves, and reading its picture takes several frames: it is read on another thread, and kept.
    /// </summary>
    private void PrecacheAutoCompleteImage()
    {
        if (autoCompleteImage is not null || uiManager is null)
            return;
        autoCompleteImage = KRTResourcesAssetLoader.LoadAsset<Sprite>("Images/" + AUTO_COMPLETE_IMAGE);
        autoCompleteImage!.asset!.Prepare();
    }
}
