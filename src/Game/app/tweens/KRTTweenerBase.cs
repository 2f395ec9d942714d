using KRT.Common;

namespace KRT.Animations;

/// <summary>
/// The base of all tweens: timing, play style and easing. A subclass writes its value in <see cref="PerformTween"/>. Create one, add
/// callbacks and <see cref="Start"/> it; the tween manager updates it with game time.
/// </summary>
public abstract partial class KRTTweenerBase : KRTITweener
{
    public enum PlayStyle { Once, Loop, PingPong, PingPongOnce }

    private float _tweenAmountPerDelta, _tweenFactor, lastKnownDuration, countdownDelayTime;

    public virtual PlayStyle style { get; set; }

    public virtual TweenEasing easing { get; set; }

    /// <summary>Remaps the eased progress.</summary>
    public virtual Curve? animationCurve { get; set; }

    public virtual float delay { get; set; }

    /// <summary>The seconds of one pass from start to end.</summary>
    public virtual float duration { get; set; }

    /// <summary>After this many seconds, including the delay, a looping tween ends with its current cycle.</summary>
    public float runtimeLimit { get; set; }

    public float runtime { get; private set; }

    /// <summary>If set, replaces <see cref="easing"/>.</summary>
    public DoCustomEaseDelType? customEaseMethod { get; set; }

    public bool wasFetchedFromPool { get; private set; }

    public bool tweenStarted { get; private set; }

    public bool tweenCompleted { get; private set; }

    /// <summary>Whether the frame rate stays high while this tween runs.</summary>
    public bool blockFrameRateLimiter { get; set; }

    /// <summary>Whether an exception from this tween's update has already been logged.</summary>
    internal bool FailureLogged { get; set; }

    public bool tweenRunning => !tweenCompleted && (tweenStarted || KRTTweenManager.instance.IsTweenerWaitingToStart(this));

    public float tweenFactor
    {
        get => _tweenFactor;
        set => _tweenFactor = Math.Clamp(value, 0, 1);
    }

    /// <summary>Progress per second; negative when playing backwards.</summary>
    public float tweenAmountPerDelta
    {
        get
        {
            if (lastKnownDuration == duration)
                return _tweenAmountPerDelta;
            lastKnownDuration = duration;
            return _tweenAmountPerDelta = MathF.Abs(1 / duration) * (_tweenAmountPerDelta < 0 ? -1 : 1);
        }
    }

    public void Init(
        float argDuration = 1, float argDelay = 0, TweenEasing argEasingStyle = TweenEasing.Linear,
        OnTweenCompletedCallback? argOnComplete = null, PlayStyle argPlayStyle = PlayStyle.Once, Curve? argAnimCurve = null,
        float argRuntime = float.MaxValue)
    {
        delay = argDelay;
        duration = argDuration;
        style = argPlayStyle;
        easing = argEasingStyle;
        runtimeLimit = argRuntime;
        if (argAnimCurve is { Count: > 0 })
            animationCurve = argAnimCurve;
        SetOnTweenCompleted(argOnComplete);
        tweenStarted = tweenCompleted = FailureLogged = false;
        countdownDelayTime = runtime = lastKnownDuration = _tweenAmountPerDelta = _tweenFactor = 0;
        blockFrameRateLimiter = true;
    }

    public void Start() => KRTTweenManager.instance.StartTween(this);

    public void Remove(bool argTweenValueToEnd = true, bool argCallOnComplete = true) =>
        KRTTweenManager.instance.RemoveTweener(this, argTweenValueToEnd, argCallOnComplete);

    public void Reset()
    {
        tweenStarted = tweenCompleted = false;
        _tweenFactor = _tweenAmountPerDelta < 0 ? 1 : 0;
        SampleTween(_tweenFactor, argIsFinished: false);
    }

    /// <summary>Sets the direction and applies the current value. It does not register the tween with the manager.</summary>
    public void Play(bool argPlayForwards)
    {
        float rate = MathF.Abs(tweenAmountPerDelta);
        _tweenAmountPerDelta = argPlayForwards ? rate : -rate;
        tweenStarted = tweenCompleted = false;
        DoUpdate(KRTTimeVals.ZERO);
    }

    public void TogglePlayDirection()
    {
        float rate = tweenAmountPerDelta;
        _tweenAmountPerDelta = _tweenFactor > 0 ? -rate : MathF.Abs(rate);
        tweenStarted = tweenCompleted = false;
    }

    public virtual void DoFirstUpdate() { }

    public virtual void DoUpdate(KRTTimeVals argTimeVals)
    {
        float delta = argTimeVals.deltaGameTime;
        runtime += delta;
        if (tweenCompleted)
            return;
        if (!tweenStarted)
        {
            countdownDelayTime = 0;
            tweenStarted = true;
            if (delay <= 0)
                CallBegan();
            delta = 0;
        }
        if (countdownDelayTime < delay)
        {
            countdownDelayTime += delta;
            if (countdownDelayTime < delay)
                return;
            _tweenFactor += tweenAmountPerDelta * (countdownDelayTime - delay);
            CallBegan();
        }
        else
        {
            _tweenFactor += duration < 0.0001f ? 1 : delta * tweenAmountPerDelta;
        }
        ApplyStyle();
    }

    /// <summary>Applies the value for a factor from 0 to 1, without changing <see cref="tweenFactor"/>.</summary>
    public void SampleTween(float argTweenFactor, bool argIsFinished)
    {
        float factor = Math.Clamp(argTweenFactor, 0, 1);
        float eased = customEaseMethod is { } custom ? custom(factor) : EaseValue(easing, factor);
        PerformTween(animationCurve is { } curve ? curve.At(eased) : eased, argIsFinished);
    }

    /// <summary>Ends the tween now; the manager removes it later.</summary>
    public void EndTween(bool argTweenValueToEnd, bool argCallOnComplete)
    {
        if (tweenCompleted)
            return;
        _tweenFactor = Math.Clamp(_tweenFactor, 0, 1);
        if (argTweenValueToEnd)
            SampleTween(style is PlayStyle.PingPong or PlayStyle.PingPongOnce ? 0 : 1, argIsFinished: true);
        tweenCompleted = true;
        if (argCallOnComplete)
            CallCompleted();
    }

    /// <summary>
    /// Writes the value for an eased factor, which may lie outside 0 to 1; <paramref name="isFinished"/> marks the last call.
    /// </summary>
    public abstract void PerformTween(float argTweenFactor, bool isFinished);

    private void ApplyStyle()
    {
        switch (style)
        {
            case PlayStyle.Loop when _tweenFactor > 1:
                _tweenFactor -= MathF.Floor(_tweenFactor);
                EndOrSample(runtime >= runtimeLimit);
                break;
            case PlayStyle.PingPong when _tweenFactor > 1:
                TurnBack();
                EndOrSample(false);
                break;
            case PlayStyle.PingPong when _tweenFactor < 0:
                _tweenAmountPerDelta = -tweenAmountPerDelta;
                _tweenFactor = -_tweenFactor - MathF.Floor(-_tweenFactor);
                EndOrSample(runtime >= runtimeLimit);
                break;
            case PlayStyle.PingPongOnce:
                if (_tweenFactor > 1)
                    TurnBack();
                EndOrSample(duration == 0 || _tweenFactor is > 1 or < 0);
                break;
            case PlayStyle.Once:
                EndOrSample(duration == 0 || _tweenFactor is > 1 or < 0);
                break;
            default:
                EndOrSample(false);
                break;
        }
    }

    private void TurnBack()
    {
        _tweenAmountPerDelta = -tweenAmountPerDelta;
        _tweenFactor = MathF.Floor(_tweenFactor) - _tweenFactor + 1;
    }

    private void EndOrSample(bool end)
    {
        if (end)
            EndTween(argTweenValueToEnd: true, argCallOnComplete: true);
        else
            SampleTween(_tweenFactor, argIsFinished: false);
    }
}
