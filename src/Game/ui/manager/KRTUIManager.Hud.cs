using KRT.Common;
using KRT.Goals;
using KRT.WeeklyEvents;

namespace KRT.UI;

// The HUD: the header and the toolbar, shown and hidden together.
public abstract partial class KRTUIManager
{
    private const float LANDSCAPE_TRAVEL = 0.5f;

    private bool wantsToShowHUD;

    /// <summary>Shows or hides the header and the toolbar. Showing them during the hide tween keeps them active.</summary>
    public virtual void ShowHUD(bool show)
    {
        wantsToShowHUD = show;
        if (toolBar is not { } bar || inGameHeader is not { } header)
            return;
        // A toolbar that is tweening the other way would not reverse.
        if (bar.IsToolbarShowing() != show)
            bar.EndCurrentToggleAnimationTween(false);
        Action? onHidden = null;
        if (show)
            SetHudActive(true);
        else
            onHidden = () => SetHudActive(wantsToShowHUD);
        if (bar.IsToolbarShowing() != show)
            bar.ToggleToolbar(onHidden, show);
        else if (!show && isLandscape)
            header.SetStatsContainerVisiblity(show: false, animated: true);
        header.SetHeaderVisibility(show, animated: true, onHidden);
        FadeTableauBackgrounds(show);
        barsOnToolbar.ForEach(ToggleBar);
        UpdateTimedEventToolbar(!show);
        UpdateWeeklyEventsButton(show);
        weeklyEventsPlayfieldButton?.OnToolbarToggled(show);

        void SetHudActive(bool active)
        {
            SetPersistentViewActive(bar, active);
            SetPersistentViewActive(header, active);
        }
    }

    /// <summary>Adds a persistent view to the table, or removes it. It stays hidden while a covering view is shown.</summary>
    protected void SetPersistentViewActive(KRTIPersistentUI argView, bool argActive)
    {
        if (argActive)
            persistentViews.Add(argView);
        else
            persistentViews.Remove(argView);
        argView.Object.Active = argActive && IsTableVisible();
    }

    /// <summary>Slides the toolbar in or out. If it is already in that state, nothing happens and the callback is not called.</summary>
    public virtual void SetToolbarShowing(bool show, Action? argOnCompleted = null)
    {
        if (toolBar is { } bar && bar.IsToolbarShowing() != show)
            ToggleToolbar(argOnCompleted);
    }

    /// <summary>Slides the toolbar in or out, together with the bars on top of it.</summary>
    public virtual void ToggleToolbar(Action? argOnCompleted = null)
    {
        if (toolBar is not { } bar)
            return;
        bar.ToggleToolbar(argOnCompleted, argToggleHeaderStats: true);
        barsOnToolbar.ForEach(ToggleBar);
        weeklyEventsPlayfieldButton?.OnToolbarToggled(bar.IsToolbarShowing());
    }

    /// <summary>How far the bars on the toolbar drop when it hides; less in landscape, where height is scarce.</summary>
    public float GetToolBarToggleTravelDistance() => (toolBar?.GetHeight() ?? 0) * (isLandscape ? LANDSCAPE_TRAVEL : 1);

    /// <summary>Enables or disables every button around the table.</summary>
    public virtual void SetUIButtonInteraction(bool allow) => SetHUDButtonInteraction(allow);

    public void SetHUDButtonInteraction(bool allow)
    {
        SetToolBarButtonInteraction(allow);
        SetHeaderButtonInteraction(allow);
        timedEventToolbar?.SetButtonsInteraction(allow);
        weeklyEventsPlayfieldButton?.SetButtonInteractable(allow);
    }

    public virtual void SetToolBarButtonInteraction(bool allow) => toolBar?.SetInteractionWithAllToolbarButtons(allow);

    public void SetToolBarButtonInteraction(KRTToolbarButtons button, bool allow) =>
        toolBar?.SetInteractionWithToolbarButton(button, allow);

    public virtual void SetHeaderButtonInteraction(bool allow) => inGameHeader?.SetButtonsInteraction(allow);

    public virtual void SetUIForAfterGame()
    {
        SetToolBarButtonsForAfterGame();
        ShowDealBasedUI();
    }

    public virtual void SetToolBarButtonsForAfterGame()
    {
        SetUIButtonInteraction(true);
        SetToolBarButtonInteraction(KRTToolbarButtons.Undo, allow: false);
        SetToolBarButtonInteraction(KRTToolbarButtons.Hint, allow: false);
    }

    /// <summary>Shows the buttons and header content for the current type of deal.</summary>
    public virtual void ShowDealBasedUI()
    {
        ShowDealBasedToolbarButtons();
        ShowDealBasedHeaderContent();
        UpdateWeeklyEventsButton(true);
    }

    public virtual void ShowDealBasedToolbarButtons()
    {
        KRTDealBase.Type? type = KRTGameLogic.instance.currDealBase?.type;
        toolBar?.ShowToolbarButton(KRTToolbarButtons.Winning, type == KRTDealBase.Type.Winning);
        toolBar?.ShowToolbarButton(KRTToolbarButtons.DailyChallenge, type == KRTDealBase.Type.Daily);
        toolBar?.ShowToolbarButton(KRTToolbarButtons.Goals, KRTGoalsManager.IsGoalsEnabled);
        UpdateAutoCompleteToolbarButtonVisibility();
    }

    public void ShowDealBasedHeaderContent()
    {
        if (KRTWeeklyEventsManager.IsFeatureAvailable)
        {
            inGameHeader?.SetHeaderContentMode(KRTGameLogic.instance.currDealBase?.type == KRTDealBase.Type.WeeklyEvent
                ? KRTHeaderController.HeaderContentMode.Objective
                : KRTHeaderController.HeaderContentMode.Stats);
        }
    }

    /// <summary>After the player has declined auto-complete, its button replaces Undo.</summary>
    public virtual void UpdateAutoCompleteToolbarButtonVisibility()
    {
        bool declined = KRTGameLogic.instance.declinedAutoComplete;
        toolBar?.ShowToolbarButton(KRTToolbarButtons.AutoComplete, declined);
        toolBar?.SetInteractionWithToolbarButton(KRTToolbarButtons.AutoComplete, declined);
        toolBar?.ShowToolbarButton(KRTToolbarButtons.Undo, !declined);
    }

    /// <summary>Badges the settings button in the header if that is shown, or else the one in the toolbar.</summary>
    public virtual void SetSettingsButtonBadgeVisible(bool argVisible)
    {
        if (inGameHeader is { } header && header.GetSettingsButton() is { Object.ActiveInTree: true })
            header.SetBadgeVisibleForSettingsButton(argVisible);
        else if (argVisible)
            toolBar?.AttachBadgeToSettings();
        else
            toolBar?.RemoveBadgeFromSettings();
    }

    public virtual void StartPlayButtonGlow() => toolBar?.StartPlayButtonGlow();

    public virtual void StopPlayButtonGlow() => toolBar?.StopPlayButtonGlow();

    /// <summary>Fades the stacks' backgrounds (the card spots) together with the HUD.</summary>
    public virtual void FadeTableauBackgrounds(bool show) { }

    public virtual void ResetHUDHeaderValues() { }

    /// <summary>Moves the header's floating button to follow the playfield.</summary>
    public override void UpdateUIForPlayfieldChange()
    {
        base.UpdateUIForPlayfieldChange();
        if (KRTGameLogic.instance.playfieldBase.Live() is not { } playfield)
            return;
        Vector2 place = playfield.GetUIButtonPlayfieldPosition();
        inGameHeader?.SetFloatingButtonPosition(place.X, place.Y, playfield.GetUIButtonPlayfieldPivot());
    }

    /// <summary>The height of the toolbar plus everything on top of it, in canvas units.</summary>
    public virtual float GetBottomBarHeight() =>
        (toolBar?.GetHeight() ?? 0) + GetHeightOfBars() + GetWeeklyEventsButtonHeight();

    public virtual float GetMiniBottomBarHeight() => 0;

    /// <summary>The vertical offset of toasts; 0 leaves them at their authored position.</summary>
    public virtual float GetToastVerticalOffset() => timedEventToolbar.Live() is null ? 0 : GetBottomBarHeight();

    /// <summary>Whether the toolbar, the header or a bar covers a screen point.</summary>
    public virtual bool IsScreenPointBlockedByUI(Vector2 argScreenPoint) =>
        toolBar?.BlocksScreenPoint(argScreenPoint) == true || inGameHeader?.BlocksScreenPoint(argScreenPoint) == true ||
        IsScreenPointBlockedByBars(argScreenPoint);

    /// <summary>Converts a size from canvas units to pixels.</summary>
    public Vector2 UIToScreenSpace(Vector2 argSize) => argSize * GetCanvasScaleFactor();

    /// <summary>Converts a world point to canvas units, from the canvas's centre.</summary>
    public Vector2 WorldToUISpace(Vector3 argWorldPoint) => new Vector2(argWorldPoint.X, argWorldPoint.Y) / GetCanvasScaleFactor();

    public bool IsPointInRectTransform(Vector2 argScreenPoint, RectTransform argRectTransform) => argRectTransform.Contains(argScreenPoint);

    private bool IsTableVisible()
    {
        for (int i = displayedViews.Count - 1; i >= 0; i--)
        {
            if (IsViewDisplayed(displayedViews[i]) && displayedViews[i] is KRTIFullScreenCover cover && cover.IsCovering())
                return false;
        }
        return true;
    }
}
