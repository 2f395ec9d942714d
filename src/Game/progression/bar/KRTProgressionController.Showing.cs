using KRT.Animations;
using KRT.Common;

namespace KRT.UI;

// Showing and hiding the progression bar, and starting its fill animation.
public partial class KRTProgressionController
{
    private KRTTweenerBase? fade, slide;
    private Action? showCompleteCallback, hideCompleteCallback, animationCompleteCallback;

    /// <summary>Whether the bar is shown or sliding in.</summary>
    public bool visible { get; private set; }

    /// <summary>Shows the bar in front of all views.</summary>
    /// <param name="argInteractable">Whether a tap on the bar opens the title list.</param>
    /// <param name="argOnShown">Called when the bar has slid in, or at once if it is already visible.</param>
    public void ShowProgressionUI(KRTLayout argLayout, bool argInteractable, Action? argOnShown)
    {
        if (visible)
        {
            if (isInteractable != argInteractable)
                SetInteractable(argInteractable);
            BringToFront();
            argOnShown?.Invoke();
            return;
        }
        visible = true;
        EndTweens();
        isInteractable = argInteractable;
        BringToFront();
        ShowLayout(argLayout);
        KRTProgressionElements bar = currentlyDisplayedElement;
        bar.ReloadViewData();
        bar.UpdateSizesForSafeArea();
        showCompleteCallback = argOnShown;
        fade = KRTCanvasGroupAlphaTweener.GetPooledTween(0, 1, bar.showHideCanvasGroup, showHideDuration, 0, tweenAlpha, () => fade = null);
        slide = KRTAnchoredPositionTweener.GetPooledTween(
            new Vector2(0, bar.showHideOffsetY), default, bar.presentationTarget, showHideDuration, 0, tweenPosition, () =>
            {
                slide = null;
                Call(ref showCompleteCallback);
            });
        StartTweens();
    }

    /// <summary>Hides the bar. If it is not visible, the callback never runs.</summary>
    public void HideProgressionUI(Action? argOnHidden)
    {
        if (!visible)
            return;
        visible = false;
        EndTweens();
        KRTProgressionElements bar = currentlyDisplayedElement;
        Vector2 place = bar.presentationTarget.AnchoredPosition;
        bar.UpdateSizesForSafeArea();
        hideCompleteCallback = argOnHidden;
        fade = KRTCanvasGroupAlphaTweener.GetPooledTween(1, 0, bar.showHideCanvasGroup, showHideDuration, 0, tweenAlpha, () => fade = null);
        slide = KRTAnchoredPositionTweener.GetPooledTween(
            default, place + new Vector2(0, bar.showHideOffsetY), bar.presentationTarget, showHideDuration, 0, tweenPosition, () =>
            {
                slide = null;
                if (!visible)
                {
                    SetTitlePopupVisible(false);
                    bar.ToggleVisibility(argVisible: false);
                }
                Call(ref hideCompleteCallback);
            });
        StartTweens();
    }

    public void SetInteractable(bool argInteractable)
    {
        isInteractable = argInteractable;
        ForEachLayout(e => e.SetInteractable(argInteractable));
    }

    public void BringToFront() => Object.Index = int.MaxValue;

    /// <summary>
    /// Sends experience particles from an origin into the bar, which then fills. The call is ignored while an animation is running.
    /// </summary>
    public void StartProgressionAnimation(Transform argOrigin, uint argPoints, Action? argOnComplete)
    {
        if (currentlyDisplayedElement.isAnimating)
            return;
        animationCompleteCallback = argOnComplete;
        currentlyDisplayedElement.StartProgressAnimation(argOrigin, argPoints);
    }

    /// <param name="argRunCallback">Whether the animation's completion callback runs.</param>
    public void CancelAnimation(bool argRunCallback)
    {
        CancelAwards(null);
        if (argRunCallback)
            DoOnProgressionAnimationComplete();
    }

    public void DoOnProgressionAnimationComplete() => Call(ref animationCompleteCallback);

    public override void DoUpdate(KRTTimeVals argTimeVals)
    {
        base.DoUpdate(argTimeVals);
        if (!currentlyDisplayedElement.isAnimating)
            return;
        currentlyDisplayedElement.AnimationUpdate(argTimeVals);
        if (!currentlyDisplayedElement.isAnimating)
            DoOnProgressionAnimationComplete();
    }

    public override void HandleScreenSizeChanged(KRTLayout argNewLayout)
    {
        EndTweens();
        base.HandleScreenSizeChanged(argNewLayout);
        KRTProgressionElements bar = currentlyDisplayedElement;
        CancelAwards(bar);
        bar.ToggleVisibility(visible);
        bar.UpdateSizesForSafeArea(anew: true);
    }

    private void CancelAwards(KRTProgressionElements? except) => ForEachLayout(e =>
    {
        if (e != except && e.isAnimating)
            e.CancelAnimations();
    });

    private void StartTweens()
    {
        fade!.Start();
        slide!.Start();
    }

    // Removing the tweens completes them, so the callbacks of an interrupted show or hide still run.
    private void EndTweens()
    {
        fade?.Remove();
        slide?.Remove();
    }

    private static void Call(ref Action? callback)
    {
        Action? pending = callback;
        callback = null;
        pending?.Invoke();
    }
}
