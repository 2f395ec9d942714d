using KRT.Common;
using KRT.SpecialEvents;

namespace KRT.UI;

// One operation for each screen.
public abstract partial class KRTUIManager
{
    /// <summary>Set by who builds it: the game manager.</summary>
    public KRTListViewController? settingsMenu { get; set; }

    public abstract void ShowSettingsMenu();

    public virtual void ShowPlayMenu(Action? onShown = null)
    {
        if (playMenu is not { } menu)
            return;
        gameManager?.PauseGameplayTimer();
        if (!isTablet)
            menu.currentlyDisplayedElement.Transform.LocalPosition = default;
        ShowView(menu, onViewTweenComplete: onShown);
    }

    public virtual void DismissPlayMenu()
    {
        if (playMenu is not { } menu)
            return;
        DismissView(menu, argOnViewTweenComplete: () => gameManager?.OnBlockingViewDismissed());
        if (KRTGameLogic.instance is { } logic && logic.ShouldGlowPlayButton())
            StartPlayButtonGlow();
        ShowHUD(true);
    }

    /// <summary>The results of a won game; configure them afterwards.</summary>
    public virtual KRTResultsController ShowResultsUI(bool newRecordAnimations, Action onShown)
    {
        var screen = new KRTResultsController();
        Engine.NextFrame(onShown);
        Engine.NextFrame(() => screen.GoOn?.Invoke());
        return screen;
    }

    public bool IsResultsUIShowing() => IsShowingUI<KRTResultsController>();

    public virtual void DismissResultsUI()
    {
        if (GetShowingUI<KRTResultsController>() is KRTIPresentableUIView results)
            DismissView(results);
    }

    /// <summary>The controls of a solution that plays. They are furniture, not a view.</summary>
    public virtual KRTReplayController? ShowReplayControls() => null;

    public virtual void HideReplayControls()
    {
        ShowHUD(true);
        ResetHUDHeaderValues();
    }

    public virtual void ShowSpecialEventsUI(KRTSpecialEventData data) { }

    public virtual void ShowSpecialEventSouvenirPopup(KRTSpecialEventData data) { }

    public virtual KRTMessageBoxController CreateWeeklyEventSoftFailMessageBox(string popupName) => CreateMessageBox();

    public virtual void ShowWeeklyEventObjectiveFailedPopup() { }

    public virtual void ShowWeeklyEventsGameWonPopup(Action onShown, Action onClosed) => onClosed();

    public virtual void ShowPuzzleGallery(string source) { }

    /// <summary>Whether the header's button has a screen to lead to.</summary>
    public virtual bool HasLeaderboards => false;

    /// <summary>Sets how many new deals are known to be winnable.</summary>
    public virtual void ShowWinningDealsSettingMenu(Func<float> argGetAmount, Action<float> argSetAmount) { }

    public virtual void OnWinningDealsLeaderboardButtonPressed(KRTDealBase deal, bool showSolutionButton) { }

    public virtual string GetLeaderboardSubHeader(KRTDealBase deal) => "";
}
