using KRT.Animations;
using KRT.Common;
using KRT.Loading;

namespace KRT.UI;

/// <summary>
/// Controls an event bar: the event's button on the playfield, just above the toolbar. In portrait it follows the toolbar down. Once per
/// session, or once a day if <see cref="RenewMessage"/> is called, a message may slide out of it when no view covers the playfield.
/// </summary>
public abstract class KRTEventBarController<T> : KRTMultiLayoutUI<T>, KRTIBarOnToolbar where T : KRTEventBarElements
{
    private const float TOGGLE_ANIMATION_DURATION = 0.25f, TOGGLE_ANIMATION_DELAY = 0;

    private KRTTweenerBase? toggleAnimation;
    private DateTime dayShown;

    public bool isToolbarShowing { get; private set; } = true;

    public float toggleTravelDistance { get; set; }

    protected bool isSliding => toggleAnimation is not null;

    public void Init() => ForEachLayout(static e => e.Init());

    public override void DoUpdate(KRTTimeVals argTimeVals)
    {
        base.DoUpdate(argTimeVals);
        if (dayShown != default || !CanShowPlayfieldMessageToast())
            return;
        dayShown = KRTDateTime.Today;
        HandlePlayfieldButtonMessageAnimation();
    }

    public virtual bool CanShowPlayfieldMessageToast() =>
        currentlyDisplayedElement.isButtonShown && !KRTLoadingScreenController.isCoveringGame && !KRTUIManager.instance.IsViewDisplayed();

    /// <summary>Lets the message come again if it last came on an earlier day.</summary>
    public void RenewMessage()
    {
        if (dayShown != KRTDateTime.Today)
            dayShown = default;
    }

    /// <summary>Starts the message's slide animation, if there is a message.</summary>
    public abstract void HandlePlayfieldButtonMessageAnimation();

    public void SetButtonsInteraction(bool allow) => ForEachLayout(e => e.SetButtonsInteraction(allow));

    public float GetHeight() => currentlyDisplayedElement.GetHeight();

    public float GetToolbarOffset() => currentlyDisplayedElement.offsetFromTopOfToolbar;

    public virtual float GetReservedHeight() => GetHeight() + GetToolbarOffset();

    public void StandOnToolbar(float argToolbarHeight) =>
        Rect.LowOffset = Rect.LowOffset with { Y = argToolbarHeight + GetToolbarOffset() };

    public abstract void FollowToolbar(bool argToolbarShowing);

    public virtual bool BlocksScreenPoint(Vector2 point) => Object.ActiveInTree && currentlyDisplayedElement.BlocksScreenPoint(point);

    public override void HandleScreenSizeChanged(KRTLayout argNewLayout)
    {
        base.HandleScreenSizeChanged(argNewLayout);
        bool portrait = KRTUIManager.isPortrait;
        HandleSwitchButtonPosition(portrait);
        if (portrait)
            Place(GetHeightFor(isToolbarShowing));
    }

    public void HandleSwitchButtonPosition(bool portrait) => currentlyDisplayedElement.UpdateButtonPosition(portrait);

    /// <summary>
    /// Tweens the bar along with the toolbar. While a slide is running the call is ignored and its completion callback never runs.
    /// </summary>
    protected void SlideWithToolbar(bool toolbarShowing, Action? completion)
    {
        if (isSliding)
            return;
        isToolbarShowing = toolbarShowing;
        if (!KRTUIManager.isPortrait)
            return;
        RectTransform bar = currentlyDisplayedElement.Rect;
        toggleAnimation = KRTAnchoredPositionTweener.GetPooledTween(
            bar.AnchoredPosition, bar.AnchoredPosition with { Y = GetHeightFor(toolbarShowing) }, bar, TOGGLE_ANIMATION_DURATION,
            TOGGLE_ANIMATION_DELAY, KRTTweenerBase.TweenEasing.IOSEaseInOut, () =>
            {
                toggleAnimation = null;
                completion?.Invoke();
            });
        toggleAnimation.Start();
    }

    private float GetHeightFor(bool toolbarShowing) => toolbarShowing ? 0 : -toggleTravelDistance;

    private void Place(float height)
    {
        RectTransform bar = currentlyDisplayedElement.Rect;
        bar.AnchoredPosition = bar.AnchoredPosition with { Y = height };
    }
}
