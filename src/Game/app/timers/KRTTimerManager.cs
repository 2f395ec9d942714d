/*
 * Drives timers from one DoUpdate over three lists: those managed, those queued to start and those
 * found stopped. The Start methods only queue; DoUpdate takes in the queue, then drops the stopped
 * timers listed during the previous update, then steps the rest. Callbacks run in that last step
 * and may start or stop timers, because managedTimers itself changes only before it.
 */
using KRT.Common;
using KRT.Core;

namespace KRT.Timer;

/// <summary>The timer manager updates every timer once per frame. A timer started in one frame runs from the next.</summary>
public sealed class KRTTimerManager : KRTSingletonManagerBehaviour<KRTTimerManager>
{
    private readonly List<KRTTimerBase> managedTimers = [], timersToAdd = [], timersToRemove = [];

    public void StartTimer(KRTTimerBase? argTimer)
    {
        if (argTimer is not null && !timersToAdd.Contains(argTimer))
            timersToAdd.Add(argTimer);
    }

    public KRTCountdownTimer StartCountdownTimer(float argSeconds, KRTTimerBase.OnTimerCompleteCallback? argOnComplete) =>
        Started(new KRTCountdownTimer(argSeconds, argOnComplete));

    public KRTCountupTimer StartCountupTimer(float argTargetTime, KRTTimerBase.OnTimerCompleteCallback? argOnComplete) =>
        Started(new KRTCountupTimer(argTargetTime, 0, argOnComplete));

    public KRTIntervalTimer StartIntervalTimer(float argInterval, KRTTimerBase.OnTimerCompleteCallback? argOnInterval) =>
        Started(new KRTIntervalTimer(argInterval, argOnInterval));

    public KRTFrameTimer StartFrameTimer(int argFrameCount, KRTTimerBase.OnTimerCompleteCallback? argOnComplete) =>
        Started(new KRTFrameTimer(argFrameCount, argOnComplete));

    public override void DoFirstUpdate() { }

    public override void DoUpdate(KRTTimeVals argTimeVals)
    {
        AddQueuedTimers();
        // A timer that was restarted after being listed for removal must stay.
        for (int i = 0; i < timersToRemove.Count; i++)
        {
            if (timersToRemove[i].currentState == KRTTimerBase.States.Stop)
                managedTimers.Remove(timersToRemove[i]);
        }
        timersToRemove.Clear();
        for (int i = 0; i < managedTimers.Count; i++)
            Step(managedTimers[i], argTimeVals);
    }

    public override void LoadMyData(KRTIStorageReader argReader) { }

    public override void SaveMyData(KRTIStorageWriter argWriter) { }

    private void AddQueuedTimers()
    {
        for (int i = 0; i < timersToAdd.Count; i++)
        {
            KRTTimerBase timer = timersToAdd[i];
            // Stopped while still in the queue, so it is dropped without being added.
            if (timer.currentState == KRTTimerBase.States.Stop)
                continue;
            // A restarted timer may still be in the list, and a second entry would advance it
            // twice per frame.
            if (!managedTimers.Contains(timer))
                managedTimers.Add(timer);
            // Only NotStarted is changed, so a timer paused while queued stays paused.
            if (timer.currentState == KRTTimerBase.States.NotStarted)
                timer.currentState = KRTTimerBase.States.Running;
        }
        timersToAdd.Clear();
    }

    private void Step(KRTTimerBase timer, KRTTimeVals argTimeVals)
    {
        if (timer.currentState == KRTTimerBase.States.Stop)
        {
            // A timer that stops during its own DoUpdate is listed here in the next update and
            // removed in the one after, with no further DoUpdate call in between.
            timersToRemove.Add(timer);
            return;
        }
        if (timer.currentState != KRTTimerBase.States.Running)
            return;
        try
        {
            timer.DoUpdate(argTimeVals);
        }
        catch (Exception e)
        {
            // An exception in one callback must not skip the other timers or the rest of the frame.
            KRTLogger.LogErrorFormat("Exception during timer's DoUpdate function: {0}", e);
        }
    }

    /// <summary>
    /// The timer is only queued on return and stays NotStarted until the next DoUpdate, so the
    /// caller can still pause it or change its callback before it runs.
    /// </summary>
    private T Started<T>(T timer) where T : KRTTimerBase
    {
        StartTimer(timer);
        return timer;
    }
}
