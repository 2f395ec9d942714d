using KRT.Animations;
using KRT.Common;

namespace KRT.UI;

// How the bar comes and goes, and how it fills.
public partial class KRTProgressionController
{
    private KRTTweenerBase? fade, slide;
    private Action? showCompleteCallback, hideCompleteCallback, animationCompleteCallback;

    /// <summary>Whether the bar is on the screen or on its way there.</summary>
    public bool visible { get; private set; }

    /// <summary>Shows the bar in front of everything.</summary>
    /// <param name="argInteractable">A click on it opens the list of titles.</param>
    /// <param name="argOnShown">Runs when the bar stands; at once when it already does.</param>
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

    /// <summary>Takes the bar away. When it is not there, the callback never runs.</summary>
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

    /// <summary>Lets experience fly from a place into the bar, which then fills. One gain at a time: a second one is ignored.</summary>
    public void StartProgressionAnimation(Transform argOrigin, uint argPoints, Action? argOnComplete)
    {
        if (currentlyDisplayedElement.isAnimating)
            return;
        animationCompleteCallback = argOnComplete;
        currentlyDisplayedElement.StartProgressAnimation(argOrigin, argPoints);
    }

    /// <param name="argRunCallback">Otherwise the callback does not run.</param>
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

    // A bar that is called back on its way has arrived, for all who wait for it.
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
