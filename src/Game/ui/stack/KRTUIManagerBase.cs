using KRT.Animations;
using KRT.Audio;
using KRT.Common;
using KRT.Core;

namespace KRT.UI;

/// <summary>
/// The stack of views: it lets them come and go, darkens what lies behind them, hides what they cover and gives the back key
/// to the top one. Its other half knows how the window lies and lays the views out anew when that changes.
/// </summary>
/// <remarks>
/// A view is on the stack from its push until its way out has ended; on the way out it counts as leaving. Views are made by
/// <see cref="InstantiateMultiLayoutUI{TView}(Template)"/> and never destroyed here.
/// </remarks>
public abstract partial class KRTUIManagerBase<T> : KRTSingletonManagerBehaviour<T> where T : KRTUIManagerBase<T>
{
    private readonly List<KRTIPresentableUIView> dismissingViews = [];
    private readonly List<KRTTweenerBase> currentViewOutTweeners = [];
    private KRTTweenerBase? viewTweenerIn;

    public KRTBackgroundDimmerShared? sharedBackgroundDimmer { get; set; }

    /// <summary>The furniture, which hides while a view covers the whole window.</summary>
    public HashSet<KRTIPersistentUI> persistentViews { get; } = [];

    /// <summary>The stack, with the top one last.</summary>
    public List<KRTIPresentableUIView> displayedViews { get; } = [];

    /// <summary>Fires after each view that has left.</summary>
    public KRTEvent OnViewDismissed { get; set; } = new();

    public override void LoadMyData(KRTIStorageReader argReader) { }

    public override void SaveMyData(KRTIStorageWriter argWriter) { }

    /// <summary>Puts a view on top. One that is on the stack already, also on its way out, is left alone.</summary>
    /// <param name="argTweener">Its way in; null for the one that the view asks for.</param>
    public virtual void ShowView(
        KRTIPresentableUIView argViewToPush, KRTTweenerBase? argTweener = null, Action? onViewTweenComplete = null,
        bool argAddTweenIfMissing = true, bool argPlayDefaultSound = true, bool forceInstantDim = false)
    {
        if (displayedViews.Contains(argViewToPush))
            return;
        bool wasMoving = RemoveTweenerOfView(argViewToPush, tweenValueToEnd: true);
        if (!wasMoving)
            FinishArrivals();
        // Whoever waited for those ways to end may have shown this view meanwhile.
        if (displayedViews.Contains(argViewToPush) || argViewToPush.Live() is null)
            return;
        HandlePushedView(argViewToPush, forceInstantDim);
        displayedViews.Add(argViewToPush);
        KRTTweenerBase? tweener = argTweener;
        if (tweener is null && argAddTweenIfMissing && argViewToPush.GetPresentationParams() is { } recipes)
            tweener = CreateTweener(argViewToPush, recipes.presentParameters, wasMoving, null);
        if (tweener is null)
        {
            Complete();
            return;
        }
        if (argPlayDefaultSound)
            KRTCoreAudioHooks.instance?.windowInSound.PlayNullCheck();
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

    /// <summary>Lets a view go. False when it is not on the stack, leaves already, or lies below another one and that matters.</summary>
    public bool DismissView(
        KRTIPresentableUIView argViewToDismiss, KRTTweenerBase? argTweener = null, Action? argOnViewTweenComplete = null,
        bool argAddTweenIfMissing = true, bool argIgnoreViewState = true, bool argPlayDefaultSound = true)
    {
        bool leaves = SendAway(
            argViewToDismiss, argTweener, argOnViewTweenComplete, argAddTweenIfMissing, argIgnoreViewState, argPlayDefaultSound);
        if (leaves)
            HandleClosedView(argViewToDismiss);
        return leaves;
    }

    private bool SendAway(
        KRTIPresentableUIView argViewToDismiss, KRTTweenerBase? argTweener, Action? argOnViewTweenComplete,
        bool argAddTweenIfMissing, bool argIgnoreViewState, bool argPlayDefaultSound)
    {
        ForgetDeadViews();
        if (!CanDismiss())
            return false;
        bool wasMoving = RemoveTweenerOfView(argViewToDismiss, tweenValueToEnd: false);
        // Who waited for it to arrive may have sent it away again.
        if (!CanDismiss())
            return false;
        dismissingViews.Add(argViewToDismiss);
        PrepareToDismiss(argViewToDismiss);
        KRTTweenerBase? tweener = argTweener;
        if (tweener is null && argAddTweenIfMissing && argViewToDismiss.GetPresentationParams() is { } recipes)
            tweener = CreateTweener(argViewToDismiss, recipes.dismissParameters, wasMoving, null);
        if (tweener is null)
        {
            Complete();
            return true;
        }
        if (argPlayDefaultSound)
            KRTCoreAudioHooks.instance?.windowOutSound.PlayNullCheck();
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

    /// <summary>Takes away everything above a view; everything there is when it is not on the stack.</summary>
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

    /// <summary>Ends every way in and out now.</summary>
    public virtual void HandleUIChange()
    {
        FinishArrivals();
        FinishDismissals();
    }

    /// <summary>Gives the back key to the top view. While one moves, the key has no effect: it was meant for that view.</summary>
    public virtual bool OnAndroidBackButtonPressed()
    {
        ForgetDeadViews();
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

    /// <summary>A view has begun its way out. Not for those that are cleared away immediately.</summary>
    protected virtual void HandleClosedView(KRTIPresentableUIView argView) { }

    /// <summary>Ends the way out of a view that is on it, so that it can be shown again.</summary>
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

    private void DismissAtOnce(KRTIPresentableUIView view) => SendAway(
        view, argTweener: null, argOnViewTweenComplete: null, argAddTweenIfMissing: false, argIgnoreViewState: true,
        argPlayDefaultSound: false);

    // Who waited for a view to arrive may have sent the next one on its way.
    private void FinishArrivals()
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

    // A view that was destroyed without leaving the stack must not hold up the others.
    private void ForgetDeadViews()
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
