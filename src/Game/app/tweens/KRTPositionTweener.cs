/*
 * Moves a transform between two points. The constructor and GetPooledTween pass the endpoints and
 * the space to the inherited Init, and Write applies each computed position.
 * KRTPositionAlongCurveTweener builds on this class and reuses its Write.
 */
namespace KRT.Animations;

/// <summary>Tweens a position, in local or world space.</summary>
public class KRTPositionTweener : KRTTransformTweenerBase
{
    public KRTPositionTweener() { }

    public KRTPositionTweener(
        Vector3 argFrom, Vector3 argTo, Transform? argTarget, bool argTweenInWorldSpace = false, float argDuration = 1,
        float argDelay = 0, TweenEasing argEasingStyle = TweenEasing.Linear, OnTweenCompletedCallback? argOnComplete = null,
        PlayStyle argPlayStyle = PlayStyle.Once, Curve? argAnimCurve = null) =>
        Init(
            argFrom, argTo, argTarget, argTweenInWorldSpace, argDuration, argDelay, argEasingStyle, argOnComplete, argPlayStyle,
            argAnimCurve);

    public static KRTPositionTweener GetPooledTween(
        Vector3 argFrom, Vector3 argTo, Transform? argTarget, bool argTweenInWorldSpace = false, float argDuration = 1,
        float argDelay = 0, TweenEasing argEasingStyle = TweenEasing.Linear, OnTweenCompletedCallback? argOnComplete = null,
        PlayStyle argPlayStyle = PlayStyle.Once, Curve? argAnimCurve = null)
    {
        KRTPositionTweener tween = KRTTweenPool<KRTPositionTweener>.pool.Fetch();
        tween.Init(
            argFrom, argTo, argTarget, argTweenInWorldSpace, argDuration, argDelay, argEasingStyle, argOnComplete, argPlayStyle,
            argAnimCurve);
        return tween;
    }

    /// <summary>
    /// A derived tween must override this with the pool of its own type, as the pool here holds
    /// KRTPositionTweener instances.
    /// </summary>
    public override void ReturnToPool() => ReturnTo(KRTTweenPool<KRTPositionTweener>.pool);

    /// <summary>
    /// The endpoints must be given in the space chosen here. In local space the path moves along
    /// with the parent.
    /// </summary>
    protected override void Write(Transform transform, Vector3 vector)
    {
        if (tweenInWorldSpace)
            transform.Position = vector;
        else
            transform.LocalPosition = vector;
    }
}
