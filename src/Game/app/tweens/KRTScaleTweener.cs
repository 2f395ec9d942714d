/*
 * Scales a transform between two vectors. The constructor and GetPooledTween hand everything to
 * the inherited Init, and Write applies each result. Fetching and returning go through the same
 * pool.
 */
namespace KRT.Animations;

/// <summary>Tweens a scale, always in local space.</summary>
public sealed class KRTScaleTweener : KRTTransformTweenerBase
{
    public KRTScaleTweener() { }

    public KRTScaleTweener(
        Vector3 argFrom, Vector3 argTo, Transform? argTarget, bool argTweenInWorldSpace = false, float argDuration = 1,
        float argDelay = 0, TweenEasing argEasingStyle = TweenEasing.Linear, OnTweenCompletedCallback? argOnComplete = null,
        PlayStyle argPlayStyle = PlayStyle.Once, Curve? argAnimCurve = null) =>
        Init(
            argFrom, argTo, argTarget, argTweenInWorldSpace, argDuration, argDelay, argEasingStyle, argOnComplete, argPlayStyle,
            argAnimCurve);

    public static KRTScaleTweener GetPooledTween(
        Vector3 argFrom, Vector3 argTo, Transform? argTarget, bool argTweenInWorldSpace = false, float argDuration = 1,
        float argDelay = 0, TweenEasing argEasingStyle = TweenEasing.Linear, OnTweenCompletedCallback? argOnComplete = null,
        PlayStyle argPlayStyle = PlayStyle.Once, Curve? argAnimCurve = null)
    {
        KRTScaleTweener tween = KRTTweenPool<KRTScaleTweener>.pool.Fetch();
        tween.Init(
            argFrom, argTo, argTarget, argTweenInWorldSpace, argDuration, argDelay, argEasingStyle, argOnComplete, argPlayStyle,
            argAnimCurve);
        return tween;
    }

    public override void ReturnToPool() => ReturnTo(KRTTweenPool<KRTScaleTweener>.pool);

    /// <summary>
    /// Does not look at tweenInWorldSpace, so passing true for argTweenInWorldSpace gives the same
    /// result as false. The size seen in the world still depends on the scale of the parents.
    /// </summary>
    protected override void Write(Transform transform, Vector3 vector)
    {
        transform.LocalScale = vector;
    }
}
