using KRT.Common;

namespace KRT.Timer;

/// <summary>
/// A timer, updated by the <see cref="KRTTimerManager"/> with real time. Keep a reference to pause, read or stop it. To run a finished
/// timer again, set its time and the state <see cref="States.NotStarted"/>, then <see cref="Start"/> it.
/// </summary>
public abstract class KRTTimerBase(float argTargetTime, float argTime, KRTTimerBase.OnTimerCompleteCallback? argOnComplete)
{
    public enum States { NotStarted, Running, Paused, Stop }

    public delegate void OnTimerCompleteCallback(KRTTimerBase timer);

    public OnTimerCompleteCallback? delOnComplete = argOnComplete;

    public float targetTime { get; set; } = argTargetTime;

    /// <summary>The remaining time of a countdown timer; the elapsed time of any other.</summary>
    public float time { get; set; } = argTime;

    public States currentState { get; set; }

    /// <summary>Queues a new timer, or resumes a paused one.</summary>
    public KRTTimerBase Start()
    {
        if (currentState == States.Paused)
            currentState = States.Running;
        else if (currentState == States.NotStarted)
        {
            KRTTimerManager.instance.StartTimer(this);
            // At once, so that the timer can be paused before the manager's next update.
            currentState = States.Running;
        }
        return this;
    }

    public void Resume()
    {
        if (currentState == States.Paused)
            currentState = States.Running;
    }

    public void Pause() => currentState = States.Paused;

    public void Stop() => currentState = States.Stop;

    public void StopAndCallCompleteDelegate()
    {
        currentState = States.Stop;
        delOnComplete?.Invoke(this);
    }

    public void SetTimerState(States argState) => currentState = argState;

    public virtual void DoFirstUpdate() { }

    public abstract void DoUpdate(KRTTimeVals argTimeVals);

    public virtual void SetTime(float argTime) => time = argTime;

    public virtual void SetTargetTime(float argTargetTime) => targetTime = argTargetTime;
}
