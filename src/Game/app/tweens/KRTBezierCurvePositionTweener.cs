/*
 * Moves a transform along a curve by evaluating the curve at the tween factor. Init hands the
 * curve's two ends to the inherited Init and then stores the curve, which is from then on the
 * source of from, to and value as well as of the movement. The constructors and GetPooledTween
 * differ only in whether the tweener is new or pooled; both lead to Init. CleanupTweenForReuse
 * clears the curve so that the next use starts without a path.
 */
using KRT.Common;

namespace KRT.Animations;

/// <summary>Tweens a position along a Bézier curve. An easing that overshoots is clamped to the curve's ends.</summary>
public sealed class KRTBezierCurvePositionTweener : KRTPositionTweener
{
    public KRTBezierCurvePositionTweener() { }

    public KRTBezierCurvePositionTweener(
        KRTBezierCurve argCurve, Transform? argTarget, bool argTweenInWorldSpace = false, float argDuration = 1, float argDelay = 0,
        TweenEasing argEasingStyle = TweenEasing.Linear, OnTweenCompletedCallback? argOnComplete = null,
        PlayStyle argPlayStyle = PlayStyle.Once, Curve? argAnimCurve = null) =>
        Init(argCurve, argTarget, argTweenInWorldSpace, argDuration, argDelay, argEasingStyle, argOnComplete, argPlayStyle, argAnimCurve);

    /// <summary>
    /// The middle point is a control point: it bends the path, which in general does not pass
    /// through it.
    /// </summary>
    public KRTBezierCurvePositionTweener(
        Vector3 argStartPoint, Vector3 argControlPoint, Vector3 argEndPoint,
        Transform? argTarget, bool argTweenInWorldSpace = false, float argDuration = 1, float argDelay = 0,
        TweenEasing argEasingStyle = TweenEasing.Linear, OnTweenCompletedCallback? argOnComplete = null,
        PlayStyle argPlayStyle = PlayStyle.Once, Curve? argAnimCurve = null) =>
        Init(
            new KRTBezierCurve(argStartPoint, argControlPoint, argEndPoint), argTarget, argTweenInWorldSpace,
            argDuration, argDelay, argEasingStyle, argOnComplete, argPlayStyle, argAnimCurve);

    public KRTBezierCurvePositionTweener(
        Vector3 argStartPoint, Vector3 argControlPointA, Vector3 argControlPointB, Vector3 argEndPoint,
        Transform? argTarget, bool argTweenInWorldSpace = false, float argDuration = 1, float argDelay = 0,
        TweenEasing argEasingStyle = TweenEasing.Linear, OnTweenCompletedCallback? argOnComplete = null,
        PlayStyle argPlayStyle = PlayStyle.Once, Curve? argAnimCurve = null) =>
        Init(
            new KRTBezierCurve(argStartPoint, argControlPointA, argControlPointB, argEndPoint), argTarget, argTweenInWorldSpace,
            argDuration, argDelay, argEasingStyle, argOnComplete, argPlayStyle, argAnimCurve);

    /// <summary>
    /// Null until Init stores a curve and again after cleanup; from, to and value then read as zero
    /// and PerformTween writes nothing. A curve assigned in mid-tween is used from the next
    /// PerformTween.
    /// </summary>
    public KRTBezierCurve? bezierCurve { get; set; }

    // These come from the curve, so the setters do nothing.
    public override Vector3 from { get => bezierCurve?.GetStartPoint() ?? Vector3.Zero; set { } }

    /// <summary>
    /// To redirect a tween, replace bezierCurve; assigning a new end point here has no effect.
    /// </summary>
    public override Vector3 to { get => bezierCurve?.GetEndPoint() ?? Vector3.Zero; set { } }

    /// <summary>
    /// Computed from tweenFactor at each read, not taken from the transform, so the two differ if
    /// other code has moved the object.
    /// </summary>
    public override Vector3 value { get => bezierCurve?[tweenFactor] ?? Vector3.Zero; set { } }

    public static KRTBezierCurvePositionTweener GetPooledTween(
        KRTBezierCurve argCurve, Transform? argTarget, bool argTweenInWorldSpace = false, float argDuration = 1, float argDelay = 0,
        TweenEasing argEasingStyle = TweenEasing.Linear, OnTweenCompletedCallback? argOnComplete = null,
        PlayStyle argPlayStyle = PlayStyle.Once, Curve? argAnimCurve = null)
    {
        KRTBezierCurvePositionTweener tween = KRTTweenPool<KRTBezierCurvePositionTweener>.pool.Fetch();
        tween.Init(
            argCurve, argTarget, argTweenInWorldSpace, argDuration, argDelay, argEasingStyle, argOnComplete, argPlayStyle, argAnimCurve);
        return tween;
    }

    /// <summary>
    /// Only the tweener is reused; the curve is built anew on each call.
    /// </summary>
    public static KRTBezierCurvePositionTweener GetPooledTween(
        Vector3 argStartPoint, Vector3 argControlPoint, Vector3 argEndPoint,
        Transform? argTarget, bool argTweenInWorldSpace = false, float argDuration = 1, float argDelay = 0,
        TweenEasing argEasingStyle = TweenEasing.Linear, OnTweenCompletedCallback? argOnComplete = null,
        PlayStyle argPlayStyle = PlayStyle.Once, Curve? argAnimCurve = null) =>
        GetPooledTween(
            new KRTBezierCurve(argStartPoint, argControlPoint, argEndPoint), argTarget, argTweenInWorldSpace,
            argDuration, argDelay, argEasingStyle, argOnComplete, argPlayStyle, argAnimCurve);

    public void Init(
        KRTBezierCurve argCurve, Transform? argTarget, bool argTweenInWorldSpace = false, float argDuration = 1, float argDelay = 0,
        TweenEasing argEasingStyle = TweenEasing.Linear, OnTweenCompletedCallback? argOnComplete = null,
        PlayStyle argPlayStyle = PlayStyle.Once, Curve? argAnimCurve = null)
    {
        // The first two arguments are points, not a curve, so this calls the inherited Init and
        // does not recurse. Anything it assigns to from or to is discarded by the empty setters.
        Init(
            argCurve.GetStartPoint(), argCurve.GetEndPoint(), argTarget, argTweenInWorldSpace, argDuration, argDelay, argEasingStyle,
            argOnComplete, argPlayStyle, argAnimCurve);
        // Without this step PerformTween would have no curve to follow, or would keep to one set
        // earlier.
        bezierCurve = argCurve;
    }

    /// <summary>
    /// Names the pool of this exact type, the one that GetPooledTween fetches from.
    /// </summary>
    public override void ReturnToPool() => ReturnTo(KRTTweenPool<KRTBezierCurvePositionTweener>.pool);

    public override void CleanupTweenForReuse()
    {
        base.CleanupTweenForReuse();
        bezierCurve = null;
    }

    /// <summary>
    /// The position depends only on the factor passed in, not on the previous position, so factors
    /// may run forwards or backwards without drift. With no live target or no curve the call does
    /// nothing.
    /// </summary>
    public override void PerformTween(float argTweenFactor, bool isFinished)
    {
        if (target.Live() is { } transform && bezierCurve is { } curve)
            Write(transform, curve[argTweenFactor]);
    }
}
