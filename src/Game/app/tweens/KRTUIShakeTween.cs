/*
 * Moves a RectTransform between two points that lie opposite each other around the position it had
 * at Init, and puts it back there on the last step. Init captures that position and derives both
 * extremes from it; PerformTween then picks a point between them for the given factor.
 * GetPooledTween fetches an instance and runs Init on it, and ReturnToPool hands it to the same
 * pool.
 */
namespace KRT.Animations;

/// <summary>
/// A tween that shakes a UI element around its position. If it is removed without tweening to its end value, the element stays displaced.
/// </summary>
public sealed class KRTUIShakeTween : KRTTweenerBase, KRTITargetTweener<RectTransform>
{
    private int shakeCount;
    private Vector2 startingPoint, maxExtent, minExtent;

    public KRTUIShakeTween() { }

    public KRTUIShakeTween(
        int argShakeCount, Vector2 argDistanceFromCenter, RectTransform argTarget, float argDuration = 1, float argDelay = 0,
        TweenEasing argEasingStyle = TweenEasing.Linear, OnTweenCompletedCallback? argOnComplete = null,
        PlayStyle argPlayStyle = PlayStyle.Once, Curve? argAnimCurve = null) =>
        Init(
            argShakeCount, argDistanceFromCenter, argTarget, argDuration, argDelay, argEasingStyle, argOnComplete, argPlayStyle,
            argAnimCurve);

    public RectTransform? target { get; private set; }

    public static KRTUIShakeTween GetPooledTween(
        int argShakeCount, Vector2 argDistanceFromCenter, RectTransform argTarget, float argDuration = 1, float argDelay = 0,
        TweenEasing argEasingStyle = TweenEasing.Linear, OnTweenCompletedCallback? argOnComplete = null,
        PlayStyle argPlayStyle = PlayStyle.Once, Curve? argAnimCurve = null)
    {
        KRTUIShakeTween tween = KRTTweenPool<KRTUIShakeTween>.pool.Fetch();
        tween.Init(
            argShakeCount, argDistanceFromCenter, argTarget, argDuration, argDelay, argEasingStyle, argOnComplete, argPlayStyle,
            argAnimCurve);
        return tween;
    }

    public void Init(
        int argShakeCount, Vector2 argDistanceFromCenter, RectTransform argTarget, float argDuration = 1, float argDelay = 0,
        TweenEasing argEasingStyle = TweenEasing.Linear, OnTweenCompletedCallback? argOnComplete = null,
        PlayStyle argPlayStyle = PlayStyle.Once, Curve? argAnimCurve = null)
    {
        Init(argDuration, argDelay, argEasingStyle, argOnComplete, argPlayStyle, argAnimCurve);
        shakeCount = argShakeCount;
        target = argTarget;
        // Read once, so the element should be at rest here: a start in the middle of another shake
        // would take a displaced point as the centre and end there.
        startingPoint = argTarget.AnchoredPosition;
        // A position of (100, 50) with a distance of (10, 0) gives the extremes (110, 50) and (90,
        // 50).
        maxExtent = startingPoint + argDistanceFromCenter;
        minExtent = startingPoint - argDistanceFromCenter;
    }

    public override void ReturnToPool() => ReturnTo(KRTTweenPool<KRTUIShakeTween>.pool);

    public override void PerformTween(float argTweenFactor, bool isFinished)
    {
        if (target.Live() is { } rect)
        {
            float swing = KRTShakeTween.Swing(shakeCount, argTweenFactor);
            // A swing of 0 gives minExtent, 0.5 the starting point and 1 maxExtent. The last step
            // ignores the swing and writes the stored position, so no rounding is left over.
            rect.AnchoredPosition = isFinished ? startingPoint : Vector2.Lerp(minExtent, maxExtent, swing);
        }
    }
}
