/*
 * Keeps the running tweens in one set and defers changes to it through two queues. DoUpdate first
 * merges the started tweens, then drops the ones listed for removal, and only then steps the rest.
 * A tween that completes during a step is listed and leaves at the next DoUpdate, which is when
 * its TweenRemovedFromManager runs. StartTween, RemoveTweener and ResetTweener edit the queues, so
 * callbacks may call them in the middle of an update.
 */
using KRT.Common;
using KRT.Core;

namespace KRT.Animations;

/// <summary>
/// The tween manager updates every running tween once per frame. A started tween applies its start value at once, gets its first update in
/// the next frame and moves from the frame after that.
/// </summary>
public sealed class KRTTweenManager : KRTSingletonManagerBehaviour<KRTTweenManager>
{
    // Tweens that callbacks start or remove are queued, so that managedTweeners never changes while it is iterated.
    private readonly OrderedSet<KRTTweenerBase> managedTweeners = [], tweenersToAdd = [], tweenersToRemove = [];
    /// <summary>
    /// Holds the tweens taken out by RemoveListed while their removal callbacks run, so those
    /// callbacks can refill tweenersToRemove.
    /// </summary>
    private readonly List<KRTTweenerBase> _dropped = [];
    /// <summary>
    /// Rebuilt by each DoUpdate; StartTween can raise it earlier, so that a new tween counts before
    /// its first update.
    /// </summary>
    private bool blockFrameRateTweenerActive;

    /// <summary>Registers a blocker, so that running tweens keep the full frame rate.</summary>
    public override void DoFirstUpdate() => KRTGameManagerBase.instance.AddFrameRateLimiterBlocker(AreBlockFrameRateTweenersActive);

    public override void DoUpdate(KRTTimeVals argTimeVals)
    {
        // Additions are merged before removals, so a tween in both queues is dropped. ResetTweener
        // takes it off the removal queue.
        foreach (KRTTweenerBase tweener in tweenersToAdd)
            managedTweeners.Add(tweener);
        tweenersToAdd.Clear();
        RemoveListed();
        blockFrameRateTweenerActive = false;
        foreach (KRTTweenerBase tweener in managedTweeners)
        {
            Step(tweener, argTimeVals);
            // Read after the step, so a tween still counts in the frame in which it completes.
            blockFrameRateTweenerActive |= tweener.blockFrameRateLimiter;
            if (tweener.tweenCompleted)
                tweenersToRemove.Add(tweener);
        }
    }

    public void StartTween(KRTTweenerBase? argTweenerToAdd)
    {
        if (argTweenerToAdd is null)
        {
            KRTLogger.LogError("Attempting to add a null tweener");
            return;
        }
        // A tween that is already queued is not sampled again. One with a delay leaves its target
        // untouched until the delay has passed.
        if (!tweenersToAdd.Add(argTweenerToAdd) || argTweenerToAdd.delay > 0)
            return;
        blockFrameRateTweenerActive |= argTweenerToAdd.blockFrameRateLimiter;
        argTweenerToAdd.SampleTween(0, argIsFinished: false);
    }

    public bool IsTweenerWaitingToStart(KRTTweenerBase? argTweener)
    {
        if (argTweener is not null)
            return tweenersToAdd.Contains(argTweener);
        KRTLogger.LogError("Attempting to check if a null tweener has started");
        return false;
    }

    public void RemoveTweener(KRTTweenerBase? argTweenerToRemove, bool argTweenValueToEnd = true, bool argCallOnComplete = true)
    {
        if (argTweenerToRemove is null)
        {
            KRTLogger.LogError("Attempting to remove a null tweener");
            return;
        }
        // Already ended and waiting to be dropped, so its end value and callbacks are not applied
        // twice.
        if (tweenersToRemove.Contains(argTweenerToRemove))
            return;
        // Completion callbacks may run inside this call, so membership is checked afterwards.
        argTweenerToRemove.EndTween(argTweenValueToEnd, argCallOnComplete);
        if (managedTweeners.Contains(argTweenerToRemove))
            tweenersToRemove.Add(argTweenerToRemove);
        tweenersToAdd.Remove(argTweenerToRemove);
    }

    public void ResetTweener(KRTTweenerBase? argTweenerToReset)
    {
        if (argTweenerToReset is null)
        {
            KRTLogger.LogError("Attempting to reset a null tweener");
            return;
        }
        // Cancels a pending removal. A tween that has already been dropped is not registered again
        // by this and needs StartTween.
        tweenersToRemove.Remove(argTweenerToReset);
        argTweenerToReset.Reset();
    }

    /// <summary>
    /// Returns all tweens of a target. M must be the type as which the tweens hold it: <see cref="Transform"/> for position, rotation and
    /// size tweens.
    /// </summary>
    public List<KRTTweenerBase> GetTweenersForTarget<M>(M argTarget) where M : class
    {
        // A new list rather than a live view, which lets RemoveTweenersForTarget end tweens whose
        // callbacks change the sets.
        List<KRTTweenerBase> found = [];
        foreach (KRTTweenerBase tweener in managedTweeners)
        {
            if (IsTweenerForTarget(tweener, argTarget))
                found.Add(tweener);
        }
        foreach (KRTTweenerBase tweener in tweenersToAdd)
        {
            // A running tween that was started again is in both sets; the second check keeps it
            // from being listed twice.
            if (IsTweenerForTarget(tweener, argTarget) && !managedTweeners.Contains(tweener))
                found.Add(tweener);
        }
        return found;
    }

    public bool HasTweenersForTarget<M>(M argTarget) where M : class
    {
        foreach (KRTTweenerBase tweener in managedTweeners)
        {
            if (IsTweenerForTarget(tweener, argTarget))
                return true;
        }
        foreach (KRTTweenerBase tweener in tweenersToAdd)
        {
            if (IsTweenerForTarget(tweener, argTarget))
                return true;
        }
        return false;
    }

    /// <summary>
    /// Compares by reference, so two equal but distinct objects do not match, and a tween without a
    /// target matches nothing.
    /// </summary>
    public static bool IsTweenerForTarget<M>(KRTTweenerBase argTweener, M argTarget) where M : class =>
        argTweener is KRTITargetTweener<M> { target: { } target } && ReferenceEquals(target, argTarget);

    public void RemoveTweenersForTarget<M>(M argTarget, bool argTweenValueToEnd = true, bool argCallOnComplete = true) where M : class
    {
        foreach (KRTTweenerBase tweener in GetTweenersForTarget(argTarget))
            RemoveTweener(tweener, argTweenValueToEnd, argCallOnComplete);
    }

    public bool AreBlockFrameRateTweenersActive() => blockFrameRateTweenerActive;

    public override void LoadMyData(KRTIStorageReader argReader) { }

    public override void SaveMyData(KRTIStorageWriter argWriter) { }

    private void RemoveListed()
    {
        if (tweenersToRemove.Count == 0)
            return;
        foreach (KRTTweenerBase tweener in tweenersToRemove)
        {
            managedTweeners.Remove(tweener);
            _dropped.Add(tweener);
        }
        // Cleared before the cleanup callbacks run, because they may start or remove tweens.
        tweenersToRemove.Clear();
        foreach (KRTTweenerBase tweener in _dropped)
            tweener.TweenRemovedFromManager();
        _dropped.Clear();
    }

    private static void Step(KRTTweenerBase tweener, KRTTimeVals argTimeVals)
    {
        // An exception is contained here so that the remaining tweens still get their update. The
        // failing tween stays managed, and its later exceptions go unlogged until Init resets
        // FailureLogged.
        try
        {
            tweener.DoUpdate(argTimeVals);
        }
        catch (Exception e)
        {
            if (tweener.FailureLogged)
                return;
            tweener.FailureLogged = true;
            KRTLogger.LogErrorFormat("Exception during tween's DoUpdate function: {0}", e);
        }
    }
}
