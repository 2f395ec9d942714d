/*
 * Swings a Transform's local position back and forth between two points on either side of where it
 * stood at Init. Init records that position and derives both extents from it; after that, the base
 * class drives PerformTween with the eased factor, which Swing folds into a back-and-forth motion
 * between the extents. The finishing call writes the recorded position again, whatever the factor.
 * Init does not start the tween, so the caller still has to call Start.
 */
namespace KRT.Animations;

/// <summary>
/// A tween that shakes an object around its position. If it is removed without tweening to its end value, the object stays displaced.
/// </summary>
public sealed class KRTShakeTween : KRTTweenerBase, KRTITargetTweener<Transform>
{
    private int shakeCount;
    private Vector3 startingPoint, maxExtent, minExtent;

    public KRTShakeTween() { }

    public KRTShakeTween(
        int argShakeCount, Vector3 argDistanceFromCenter, Transform argTarget, float argDuration = 1, float argDelay = 0,
        TweenEasing argEasingStyle = TweenEasing.Linear, OnTweenCompletedCallback? argOnComplete = null,
        PlayStyle argPlayStyle = PlayStyle.Once, Curve? argAnimCurve = null) =>
        Init(
            argShakeCount, argDistanceFromCenter, argTarget, argDuration, argDelay, argEasingStyle, argOnComplete, argPlayStyle,
            argAnimCurve);

    public Transform? target { get; private set; }

    public static KRTShakeTween GetPooledTween(
        int argShakeCount, Vector3 argDistanceFromCenter, Transform argTarget, float argDuration = 1, float argDelay = 0,
        TweenEasing argEasingStyle = TweenEasing.Linear, OnTweenCompletedCallback? argOnComplete = null,
        PlayStyle argPlayStyle = PlayStyle.Once, Curve? argAnimCurve = null)
    {
        KRTShakeTween tween = KRTTweenPool<KRTShakeTween>.pool.Fetch();
        tween.Init(
            argShakeCount, argDistanceFromCenter, argTarget, argDuration, argDelay, argEasingStyle, argOnComplete, argPlayStyle,
            argAnimCurve);
        return tween;
    }

    public void Init(
        int argShakeCount, Vector3 argDistanceFromCenter, Transform argTarget, float argDuration = 1, float argDelay = 0,
        TweenEasing argEasingStyle = TweenEasing.Linear, OnTweenCompletedCallback? argOnComplete = null,
        PlayStyle argPlayStyle = PlayStyle.Once, Curve? argAnimCurve = null)
    {
        // The float arguments select the inherited Init, which resets progress, runtime and
        // completion callback, so a reused tween starts from zero.
        Init(argDuration, argDelay, argEasingStyle, argOnComplete, argPlayStyle, argAnimCurve);
        shakeCount = argShakeCount;
        target = argTarget;
        // Read at Init rather than at start, so a move made in between is overwritten once the
        // tween writes. The target must not be null here.
        startingPoint = argTarget.LocalPosition;
        maxExtent = startingPoint + argDistanceFromCenter;
        minExtent = startingPoint - argDistanceFromCenter;
    }

    public override void ReturnToPool() => ReturnTo(KRTTweenPool<KRTShakeTween>.pool);

    public override void PerformTween(float argTweenFactor, bool isFinished)
    {
        // A target that is no longer live is skipped, while the base class keeps counting time.
        if (target.Live() is { } transform)
            transform.LocalPosition = isFinished ? startingPoint : Vector3.Lerp(minExtent, maxExtent, Swing(shakeCount, argTweenFactor));
    }

    /// <summary>A triangle wave that goes from 0 to 1 and back <paramref name="count"/> times.</summary>
    internal static float Swing(int count, float factor) => Math.Clamp(1 - MathF.Abs(count * 2 * factor % 2 - 1), 0, 1);
}
