using KRT.Animations;
using KRT.Audio;
using KRT.Common;
using KRT.Core;

namespace KRT.UI;

/// <summary>
/// The UI manager's view stack: shows and dismisses views, dims the background, hides what they cover and passes the back key to the top
/// view. It also tracks the window's layout and lays the views out again when that changes.
/// </summary>
/// <remarks>
/// A view is on the stack from its push until its dismiss tween has ended; during that tween it counts as dismissing. Views are created by
/// <see cref="InstantiateMultiLayoutUI{TView}(Template)"/> and never destroyed here.
/// </remarks>
public abstract partial class KRTUIManagerBase<T> : KRTSingletonManagerBehaviour<T> where T : KRTUIManagerBase<T>
{
    private readonly List<KRTIPresentableUIView> dismissingViews = [];
    private readonly List<KRTTweenerBase> currentViewOutTweeners = [];
    private KRTTweenerBase? viewTweenerIn;

    public KRTBackgroundDimmerShared? sharedBackgroundDimmer { get; set; }

    /// <summary>The persistent views, such as the toolbar, which are hidden while a view covers the whole window.</summary>
    public HashSet<KRTIPersistentUI> persistentViews { get; } = [];

    /// <summary>The view stack, with the top view last.</summary>
    public List<KRTIPresentableUIView> displayedViews { get; } = [];

    /// <summary>Fires after each view's dismissal has completed.</summary>
    public KRTEvent OnViewDismissed { get; set; } = new();

    public override void LoadMyData(KRTIStorageReader argReader) { }

    public override void SaveMyData(KRTIStorageWriter argWriter) { }

    /// <summary>Pushes a view onto the stack. Does nothing if it is there already, even while it is being dismissed.</summary>
    /// <param name="argTweener">The show tween; null uses the view's presentation params.</param>
    public virtual void ShowView(
        KRTIPresentableUIView argViewToPush, KRTTweenerBase? argTweener = null, Action? onViewTweenComplete = null,
        bool argAddTweenIfMissing = true, bool argPlayDefaultSound = true, bool forceInstantDim = false)
    {
        if (displayedViews.Contains(argViewToPush))
            return;
        bool wasMoving = RemoveTweenerOfView(argViewToPush, tweenValueToEnd: true);
        if (!wasMoving)
            FinishShowTweens();
        // The completion callbacks of those tweens may have shown or destroyed this view.
        if (displayedViews.Contains(argViewToPush) || argViewToPush.Live() is null)
            return;
        HandlePushedView(argViewToPush, forceInstantDim);
        displayedViews.Add(argViewToPush);
        KRTTweenerBase? tweener = argTweener;
        if (tweener is null && argAddTweenIfMissing && argViewToPush.GetPresentationParams() is { } presentation)
            tweener = CreateTweener(argViewToPush, presentation.presentParameters, wasMoving, null);
        if (tweener is null)
        {
            Complete();
            return;
        }
        if (argPlayDefaultSound)
            KRTCoreAudioHooks.instance.windowInSound.PlayNullCheck();
        tweener.SetOnTweenCompleted(Complete);
        viewTweenerIn = tweener;
        tweener.Start();

        void Complete()
        {
            if (viewTweenerIn == tweener)
                viewTweenerIn = null;
            HandleShownView(argViewToPush);
            onViewTweenComplete?.Invoke();
        }
    }

    /// <summary>
    /// Dismisses a view. Returns false if it is not on the stack, is already being dismissed, or is not the top view while <paramref
    /// name="argIgnoreViewState"/> is false.
    /// </summary>
    public bool DismissView(
        KRTIPresentableUIView argViewToDismiss, KRTTweenerBase? argTweener = null, Action? argOnViewTweenComplete = null,
        bool argAddTweenIfMissing = true, bool argIgnoreViewState = true, bool argPlayDefaultSound = true)
    {
        bool leaves = StartDismissal(
            argViewToDismiss, argTweener, argOnViewTweenComplete, argAddTweenIfMissing, argIgnoreViewState, argPlayDefaultSound);
        if (leaves)
            HandleClosedView(argViewToDismiss);
        return leaves;
    }

    private bool StartDismissal(
        KRTIPresentableUIView argViewToDismiss, KRTTweenerBase? argTweener, Action? argOnViewTweenComplete,
        bool argAddTweenIfMissing, bool argIgnoreViewState, bool argPlayDefaultSound)
    {
        RemoveDestroyedViews();
        if (!CanDismiss())
            return false;
        bool wasMoving = RemoveTweenerOfView(argViewToDismiss, tweenValueToEnd: false);
        // The show tween's completion callback may have dismissed the view already.
        if (!CanDismiss())
            return false;
        dismissingViews.Add(argViewToDismiss);
        PrepareToDismiss(argViewToDismiss);
        KRTTweenerBase? tweener = argTweener;
        if (tweener is null && argAddTweenIfMissing && argViewToDismiss.GetPresentationParams() is { } presentation)
            tweener = CreateTweener(argViewToDismiss, presentation.dismissParameters, wasMoving, null);
        if (tweener is null)
        {
            Complete();
            return true;
        }
        if (argPlayDefaultSound)
            KRTCoreAudioHooks.instance.windowOutSound.PlayNullCheck();
        currentViewOutTweeners.RemoveAll(static t => t.tweenCompleted);
        currentViewOutTweeners.Add(tweener);
        tweener.SetOnTweenCompleted(Complete);
        tweener.Start();
        return true;

        bool CanDismiss() => !dismissingViews.Contains(argViewToDismiss) && displayedViews.Contains(argViewToDismiss) &&
            (argIgnoreViewState || displayedViews[^1] == argViewToDismiss);

        void Complete()
        {
            if (tweener is not null)
                currentViewOutTweeners.Remove(tweener);
            HandlePoppedView(argViewToDismiss);
            displayedViews.Remove(argViewToDismiss);
            dismissingViews.Remove(argViewToDismiss);
            argOnViewTweenComplete?.Invoke();
            OnViewDismissed.Trigger();
        }
    }

    public void DismissViewImmediately(KRTIPresentableUIView argView)
    {
        if (!dismissingViews.Contains(argView))
            DismissAtOnce(argView);
        RemoveTweenerOfView(argView, tweenValueToEnd: true);
    }

    /// <summary>Dismisses every view above this one, or all views if it is not on the stack.</summary>
    public void DismissToViewImmediately(KRTIPresentableUIView argView)
    {
        List<KRTIPresentableUIView> views = [.. displayedViews];
        for (int i = views.Count - 1; i >= 0 && views[i] != argView; i--)
            DismissAtOnce(views[i]);
        FinishDismissals();
    }

    public virtual void DismissAllViewsImmediately()
    {
        foreach (KRTIPresentableUIView view in displayedViews.ToArray())
            DismissAtOnce(view);
        FinishDismissals();
    }

    /// <summary>Completes every show and dismiss tween at once.</summary>
    public virtual void HandleUIChange()
    {
        FinishShowTweens();
        FinishDismissals();
    }

    /// <summary>
    /// Passes the back key to the top view. While a view animates, the key is consumed without effect, since it was meant for that view.
    /// </summary>
    public virtual bool OnAndroidBackButtonPressed()
    {
        RemoveDestroyedViews();
        return displayedViews.Count > 0 && (IsViewAnimating() || displayedViews[^1].HandleBackButtonPressed());
    }

    protected virtual void HandlePushedView(KRTIPresentableUIView argView, bool forceInstantDim)
    {
        argView.Object.Active = true;
        argView.Object.Index = int.MaxValue;
        SetInteractable(argView, interactable: true);
        if (argView is KRTIDimmableView dimmable)
            DimBackgroundForView(dimmable, forceInstantDim);
        Guard(argView.ViewWillBeShown);
        CheckIfNeedToShowBannerAd(argView);
    }

    protected virtual void HandleShownView(KRTIPresentableUIView argView)
    {
        CheckForUIVisibility();
        Guard(argView.ViewWasShown);
    }

    /// <summary>Called when a view's dismissal has begun, but not for the immediate dismissals.</summary>
    protected virtual void HandleClosedView(KRTIPresentableUIView argView) { }

    /// <summary>Completes a view's dismiss tween, if it has one, so that the view can be shown again.</summary>
    protected void FinishDismissal(KRTIPresentableUIView? argView)
    {
        if (argView is not null && dismissingViews.Contains(argView))
            RemoveTweenerOfView(argView, tweenValueToEnd: true);
    }

    protected virtual void HandlePoppedView(KRTIPresentableUIView argView)
    {
        argView.Object.Active = false;
        Guard(argView.ViewWasDismissed);
    }

    private void PrepareToDismiss(KRTIPresentableUIView view)
    {
        if (view is KRTIDimmableView dimmable)
            ClearDimmerForView(dimmable);
        Guard(view.ViewWillBeDismissed);
        SetInteractable(view, interactable: false);
        int place = displayedViews.IndexOf(view);
        CheckForUIVisibility(place < 0 ? displayedViews.Count - 1 : place - 1);
        if (GetTopDisplayedView() is { } top)
            CheckIfNeedToShowBannerAd(top);
    }

    private void DismissAtOnce(KRTIPresentableUIView view) => StartDismissal(
        view, argTweener: null, argOnViewTweenComplete: null, argAddTweenIfMissing: false, argIgnoreViewState: true,
        argPlayDefaultSound: false);

    // A loop, because a show tween's completion callback may show another view.
    private void FinishShowTweens()
    {
        while (viewTweenerIn is { } arriving)
        {
            viewTweenerIn = null;
            arriving.Remove();
        }
    }

    private void FinishDismissals()
    {
        currentViewOutTweeners.RemoveAll(static t => t.tweenCompleted);
        foreach (KRTTweenerBase tweener in currentViewOutTweeners.ToArray())
        {
            tweener.Remove();
            currentViewOutTweeners.Remove(tweener);
        }
    }

    // A view that was destroyed without being dismissed must not block the stack.
    private void RemoveDestroyedViews()
    {
        if (displayedViews.RemoveAll(static v => v.Live() is null) > 0)
            dismissingViews.RemoveAll(static v => v.Live() is null);
    }

    private static void SetInteractable(KRTIPresentableUIView view, bool interactable)
    {
        if (view.Object.Get<CanvasGroup>() is { } group)
            group.Interactable = interactable;
    }

    private static void Guard(Action step)
    {
        try
        {
            step();
        }
        catch (Exception e)
        {
            KRTLogger.LogException(e);
        }
    }
}
