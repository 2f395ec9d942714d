using KRT.Assets;
using KRT.Localization;
using KRT.Timer;
using KRT.UI;
using KRT.WeeklyEvents;

namespace KRT.Common;

// Auto-complete: plays the rest of a game that needs no more choices.
public abstract partial class KRTGameLogic
{
    private const float AUTOCOMPLETE_INTERVAL_TIME = 0.15f;
    private const string AUTO_COMPLETE_IMAGE = "Message Box Images/Img_Popup_Icon_AutoComplete_";

    private KRTIntervalTimer? autoCompleteMoveTimer;
    private KRTAsset<Sprite>? autoCompleteImage;

    public bool isAutoCompleteRunning { get; private set; }

    /// <summary>
    /// Whether the player declined the prompt. A button then offers auto-complete for as long as the game is ready for it.
    /// </summary>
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
        presenter.ShowMessageBox(box => box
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
        presenter.DismissGoalToasts();
        StartGameplayTimerIfNeeded();
        isAutoCompleteRunning = true;
        // After a slow frame the timer fires several times, even if the first callback has stopped it.
        autoCompleteMoveTimer = KRTTimerManager.instance.StartIntervalTimer(AUTOCOMPLETE_INTERVAL_TIME, timer =>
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

    /// <summary>Withdraws the offer if an undo or a change of the draw rule has made auto-complete impossible.</summary>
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
    /// The prompt opens while a card is still moving, and loading its sprite takes several frames. So the sprite is loaded in advance on
    /// another thread, and kept.
    /// </summary>
    private void PrecacheAutoCompleteImage()
    {
        if (autoCompleteImage is not null || !presenter.hasWindow)
            return;
        autoCompleteImage = KRTResourcesAssetLoader.LoadAsset<Sprite>("Images/" + AUTO_COMPLETE_IMAGE);
        autoCompleteImage!.asset!.Prepare();
    }
}
