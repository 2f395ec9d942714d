using KRT.Common;
using KRT.Goals;
using KRT.WeeklyEvents;

namespace KRT.UI;

// Header and toolbar, shown and hidden as one.
public abstract partial class KRTUIManager
{
    private const float LANDSCAPE_TRAVEL = 0.5f;

    private bool wantsToShowHUD;

    /// <summary>Shows or hides header and toolbar. Showing them again before they are gone keeps them.</summary>
    public virtual void ShowHUD(bool show)
    {
        wantsToShowHUD = show;
        if (toolBar is not { } bar || inGameHeader is not { } header)
            return;
        // A bar that is on its way the other way would not turn round.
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
            SetFurnitureActive(bar, active);
            SetFurnitureActive(header, active);
        }
    }

    /// <summary>Brings a piece of furniture to the table, or takes it away. Below a covering view it stays hidden until that goes.</summary>
    protected void SetFurnitureActive(KRTIPersistentUI argView, bool argActive)
    {
        if (argActive)
            persistentViews.Add(argView);
        else
            persistentViews.Remove(argView);
        argView.Object.Active = argActive && IsTableVisible();
    }

    /// <summary>Slides the toolbar out or in, when it is not there already; then the completion runs.</summary>
    public virtual void SetToolbarShowing(bool show, Action? argOnCompleted = null)
    {
        if (toolBar is { } bar && bar.IsToolbarShowing() != show)
            ToggleToolbar(argOnCompleted);
    }

    /// <summary>Slides the toolbar out or in, and all that stands on it.</summary>
    public virtual void ToggleToolbar(Action? argOnCompleted = null)
    {
        if (toolBar is not { } bar)
            return;
        bar.ToggleToolbar(argOnCompleted, argToggleHeaderStats: true);
        barsOnToolbar.ForEach(ToggleBar);
        weeklyEventsPlayfieldButton?.OnToolbarToggled(bar.IsToolbarShowing());
    }

    /// <summary>How far that which stands on the toolbar drops when it hides. Wide windows have less height to give.</summary>
    public float GetToolBarToggleTravelDistance() => (toolBar?.GetHeight() ?? 0) * (isLandscape ? LANDSCAPE_TRAVEL : 1);

    /// <summary>Lets every button of the table react or not.</summary>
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

    /// <summary>Shows what belongs to the current kind of deal.</summary>
    public virtual void ShowDealBasedUI()
    {
        ShowDealBasedToolbarButtons();
        ShowDealBasedHeaderContent();
        UpdateWeeklyEventsButton(true);
    }

    public virtual void ShowDealBasedToolbarButtons()
    {
        KRTDealBase.Type? type = KRTGameLogic.instance?.currDealBase?.type;
        toolBar?.ShowToolbarButton(KRTToolbarButtons.Winning, type == KRTDealBase.Type.Winning);
        toolBar?.ShowToolbarButton(KRTToolbarButtons.DailyChallenge, type == KRTDealBase.Type.Daily);
        toolBar?.ShowToolbarButton(KRTToolbarButtons.Goals, KRTGoalsManager.IsGoalsEnabled);
        UpdateAutoCompleteToolbarButtonVisibility();
    }

    public void ShowDealBasedHeaderContent()
    {
        if (KRTWeeklyEventsManager.IsFeatureAvailable)
        {
            inGameHeader?.SetHeaderContentMode(KRTGameLogic.instance?.currDealBase?.type == KRTDealBase.Type.WeeklyEvent
                ? KRTHeaderController.HeaderContentMode.Objective
                : KRTHeaderController.HeaderContentMode.Stats);
        }
    }

    /// <summary>Who did not want the game to finish itself can still ask for it: that button then stands in Undo's place.</summary>
    public virtual void UpdateAutoCompleteToolbarButtonVisibility()
    {
        bool declined = KRTGameLogic.instance is { declinedAutoComplete: true };
        toolBar?.ShowToolbarButton(KRTToolbarButtons.AutoComplete, declined);
        toolBar?.SetInteractionWithToolbarButton(KRTToolbarButtons.AutoComplete, declined);
        toolBar?.ShowToolbarButton(KRTToolbarButtons.Undo, !declined);
    }

    /// <summary>Marks the settings in the header, or else in the toolbar.</summary>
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

    /// <summary>Fades the marks of the empty places along with the furniture.</summary>
    public virtual void FadeTableauBackgrounds(bool show) { }

    public virtual void ResetHUDHeaderValues() { }

    /// <summary>Buttons that float beside the table go with it.</summary>
    public override void UpdateUIForPlayfieldChange()
    {
        base.UpdateUIForPlayfieldChange();
        if (KRTGameLogic.instance?.playfieldBase.Live() is not { } playfield)
            return;
        Vector2 place = playfield.GetUIButtonPlayfieldPosition();
        inGameHeader?.SetFloatingButtonPosition(place.X, place.Y, playfield.GetUIButtonPlayfieldPivot());
    }

    /// <summary>From the lower edge to the upper one of all that stands there, in canvas units.</summary>
    public virtual float GetBottomBarHeight() =>
        (toolBar?.GetHeight() ?? 0) + GetHeightOfBars() + GetWeeklyEventsButtonHeight();

    public virtual float GetMiniBottomBarHeight() => 0;

    /// <summary>How high toasts stand; 0 for the height that they were drawn with.</summary>
    public virtual float GetToastVerticalOffset() => timedEventToolbar.Live() is null ? 0 : GetBottomBarHeight();

    /// <summary>Whether the furniture lies over a point of the window.</summary>
    public virtual bool IsScreenPointBlockedByUI(Vector2 argScreenPoint) =>
        toolBar?.BlocksScreenPoint(argScreenPoint) == true || inGameHeader?.BlocksScreenPoint(argScreenPoint) == true ||
        IsScreenPointBlockedByBars(argScreenPoint);

    /// <summary>A size in canvas units as pixels.</summary>
    public Vector2 UIToScreenSpace(Vector2 argSize) => argSize * GetCanvasScaleFactor();

    /// <summary>A place on the table as one on the canvas, from its centre.</summary>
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
