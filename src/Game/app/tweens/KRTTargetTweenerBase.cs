namespace KRT.Animations;

/// <summary>
/// The base of tweens that change one value of a target. An easing that overshoots is clamped. A subclass defines how to interpolate the
/// value and how to write it.
/// </summary>
/// <typeparam name="TSelf">The subclass, which gets its own pool.</typeparam>
public abstract class KRTTargetTweenerBase<TSelf, TTarget, TValue> : KRTTweenerBase, KRTITargetTweener<TTarget>, KRTIValueTweener<TValue>
    where TSelf : KRTTargetTweenerBase<TSelf, TTarget, TValue>, new()
    where TTarget : class
    where TValue : struct
{
    public virtual TTarget? target { get; protected set; }

    public virtual TValue from { get; set; }

    public virtual TValue to { get; set; }

    public virtual TValue value { get; private set; }

    /// <summary>Whether <see cref="value"/> is updated even when there is no target.</summary>
    protected virtual bool RunsWithoutTarget => false;

    /// <summary>Takes a tween from the pool. Add callbacks, then start it.</summary>
    public static TSelf GetPooledTween(
        TValue argFrom, TValue argTo, TTarget? argTarget, float argDuration = 1, float argDelay = 0,
        TweenEasing argEasingStyle = TweenEasing.Linear, OnTweenCompletedCallback? argOnComplete = null,
        PlayStyle argPlayStyle = PlayStyle.Once, Curve? argAnimCurve = null)
    {
        TSelf tween = KRTTweenPool<TSelf>.pool.Fetch();
        tween.Init(argFrom, argTo, argTarget, argDuration, argDelay, argEasingStyle, argOnComplete, argPlayStyle, argAnimCurve);
        return tween;
    }

    public void Init(
        TValue argFrom, TValue argTo, TTarget? argTarget, float argDuration = 1, float argDelay = 0,
        TweenEasing argEasingStyle = TweenEasing.Linear, OnTweenCompletedCallback? argOnComplete = null,
        PlayStyle argPlayStyle = PlayStyle.Once, Curve? argAnimCurve = null)
    {
        Init(argDuration, argDelay, argEasingStyle, argOnComplete, argPlayStyle, argAnimCurve);
        from = argFrom;
        to = argTo;
        target = argTarget;
        Prepare();
    }

    public override void ReturnToPool() => ReturnTo(KRTTweenPool<TSelf>.pool);

    public override void PerformTween(float argTweenFactor, bool isFinished)
    {
        TTarget? live = target.Live();
        if (live is not null || RunsWithoutTarget)
            value = Mix(from, to, Math.Clamp(argTweenFactor, 0, 1));
        if (live is not null)
            Write(live, value);
    }

    /// <summary>Runs after every Init.</summary>
    protected virtual void Prepare() { }

    protected abstract TValue Mix(TValue a, TValue b, float factor);

    protected abstract void Write(TTarget target, TValue value);
}
