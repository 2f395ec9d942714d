/*
 * Drives a caller's function from the timing and easing of the base tween. All the constructors
 * end in Init, which stores the function and then starts the base setup, and PerformTween forwards
 * each step to it. The factor is not clamped here, so the function must cope with whatever the
 * easing or curve yields.
 */
namespace KRT.Animations;

/// <summary>A tween that passes its eased factor to a function. Without a function it is just a delay.</summary>
public sealed class KRTGenericTweener : KRTTweenerBase
{
    public delegate void PerformTweenFunction(float tweenFactor, bool isFinished);

    private PerformTweenFunction? tweenUpdateFunction;

    public KRTGenericTweener(
        PerformTweenFunction? argTweenUpdateFunction, float argDuration = 1, float argDelay = 0,
        TweenEasing argEasingStyle = TweenEasing.Linear, OnTweenCompletedCallback? argOnComplete = null,
        PlayStyle argPlayStyle = PlayStyle.Once, Curve? argAnimCurve = null, float argRuntime = float.MaxValue) =>
        Init(argTweenUpdateFunction, argDuration, argDelay, argEasingStyle, argOnComplete, argPlayStyle, argAnimCurve, argRuntime);

    /// <summary>
    /// The action is wrapped in a lambda that drops isFinished. The lambda itself is never null, so
    /// the null check for the action has to sit inside it.
    /// </summary>
    public KRTGenericTweener(
        Action<float>? argTweenUpdateFunction, float argDuration = 1, float argDelay = 0,
        TweenEasing argEasingStyle = TweenEasing.Linear, OnTweenCompletedCallback? argOnComplete = null,
        PlayStyle argPlayStyle = PlayStyle.Once, Curve? argAnimCurve = null, float argRuntime = float.MaxValue)
        : this(
            (factor, _) => argTweenUpdateFunction?.Invoke(factor), argDuration, argDelay, argEasingStyle, argOnComplete, argPlayStyle,
            argAnimCurve, argRuntime)
    { }

    /// <summary>
    /// With no function and a duration of 0, only the delay and the completion callback are left.
    /// </summary>
    public KRTGenericTweener(float argDelay = 0, OnTweenCompletedCallback? onCompleted = null) =>
        Init(null, 0, argDelay, argOnComplete: onCompleted);

    public void Init(
        PerformTweenFunction? argTweenUpdateFunction, float argDuration = 1, float argDelay = 0,
        TweenEasing argEasingStyle = TweenEasing.Linear, OnTweenCompletedCallback? argOnComplete = null,
        PlayStyle argPlayStyle = PlayStyle.Once, Curve? argAnimCurve = null, float argRuntime = float.MaxValue)
    {
        tweenUpdateFunction = argTweenUpdateFunction;
        Init(argDuration, argDelay, argEasingStyle, argOnComplete, argPlayStyle, argAnimCurve, argRuntime);
    }

    public override void PerformTween(float argTweenFactor, bool isFinished) => tweenUpdateFunction?.Invoke(argTweenFactor, isFinished);
}
