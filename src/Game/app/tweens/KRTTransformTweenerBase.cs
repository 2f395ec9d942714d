/*
 * Adds a Transform target and a choice of space to a Vector3 tween. On each update PerformTween
 * checks that the target is live, gets the vector from Move and hands both to the subclass's
 * Write.
 */
namespace KRT.Animations;

/// <summary>The base of tweens that change a transform's position, rotation or scale.</summary>
public abstract class KRTTransformTweenerBase : KRTVector3Tweener, KRTITargetTweener<Transform>
{
    public virtual Transform? target { get; protected set; }

    public bool tweenInWorldSpace { get; set; }

    public void Init(
        Vector3 argFrom, Vector3 argTo, Transform? argTarget, bool argTweenInWorldSpace = false, float argDuration = 1,
        float argDelay = 0, TweenEasing argEasingStyle = TweenEasing.Linear, OnTweenCompletedCallback? argOnComplete = null,
        PlayStyle argPlayStyle = PlayStyle.Once, Curve? argAnimCurve = null)
    {
        Init(argFrom, argTo, argDuration, argDelay, argEasingStyle, argOnComplete, argPlayStyle, argAnimCurve);
        target = argTarget;
        tweenInWorldSpace = argTweenInWorldSpace;
    }

    public override void CleanupTweenForReuse()
    {
        // Runs before target is cleared, so that cleanup callbacks can still read it.
        base.CleanupTweenForReuse();
        target = null;
    }

    public override void PerformTween(float argTweenFactor, bool isFinished)
    {
        if (target.Live() is { } transform)
            Write(transform, Move(argTweenFactor));
    }

    /// <summary>
    /// PerformTween does not look at tweenInWorldSpace, so an override that supports both spaces
    /// has to check it.
    /// </summary>
    protected abstract void Write(Transform transform, Vector3 vector);
}
