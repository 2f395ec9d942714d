/*
 * Turns a Transform by writing absolute Euler angles computed from the eased factor. Init stores
 * the settings as public properties, and PerformTween reads them again on every call, so a change
 * made while the tween runs shows at the next update. Selected axes get the computed angle and the
 * others are copied from the current rotation. The base class handles timing, and Start has to be
 * called separately.
 */
namespace KRT.Animations;

/// <summary>A tween that spins an object about the chosen axes, starting at angle 0. The other axes keep their angles.</summary>
public sealed class KRTSpinTween : KRTTweenerBase, KRTITargetTweener<Transform>
{
    public KRTSpinTween() { }

    public KRTSpinTween(
        float argRevolutions, Transform? argTarget, bool argRotateX = false, bool argRotateY = false, bool argRotateZ = true,
        bool argTweenInWorldSpace = false, float argDuration = 1, float argDelay = 0, TweenEasing argEasingStyle = TweenEasing.Linear,
        OnTweenCompletedCallback? argOnComplete = null, PlayStyle argPlayStyle = PlayStyle.Once, Curve? argAnimCurve = null) => Init(
        argRevolutions, argTarget, argRotateX, argRotateY, argRotateZ, argTweenInWorldSpace, argDuration, argDelay, argEasingStyle,
        argOnComplete, argPlayStyle, argAnimCurve);

    public Transform? target { get; set; }

    public float revolutions { get; set; }

    public bool rotateX { get; set; }

    public bool rotateY { get; set; }

    public bool rotateZ { get; set; }

    /// <summary>
    /// Selects the space for both reading and writing the angles.
    /// </summary>
    public bool tweenInWorldSpace { get; set; }

    public static KRTSpinTween GetPooledTween(
        float argRevolutions, Transform? argTarget, bool argRotateX = false, bool argRotateY = false, bool argRotateZ = true,
        bool argTweenInWorldSpace = false, float argDuration = 1, float argDelay = 0, TweenEasing argEasingStyle = TweenEasing.Linear,
        OnTweenCompletedCallback? argOnComplete = null, PlayStyle argPlayStyle = PlayStyle.Once, Curve? argAnimCurve = null)
    {
        KRTSpinTween tween = KRTTweenPool<KRTSpinTween>.pool.Fetch();
        tween.Init(
            argRevolutions, argTarget, argRotateX, argRotateY, argRotateZ, argTweenInWorldSpace, argDuration, argDelay, argEasingStyle,
            argOnComplete, argPlayStyle, argAnimCurve);
        return tween;
    }

    public void Init(
        float argRevolutions, Transform? argTarget, bool argRotateX = false, bool argRotateY = false, bool argRotateZ = true,
        bool argTweenInWorldSpace = false, float argDuration = 1, float argDelay = 0, TweenEasing argEasingStyle = TweenEasing.Linear,
        OnTweenCompletedCallback? argOnComplete = null, PlayStyle argPlayStyle = PlayStyle.Once, Curve? argAnimCurve = null)
    {
        // Binds to the inherited overload, which resets timing, progress and the completion
        // callback before the spin settings are stored.
        Init(argDuration, argDelay, argEasingStyle, argOnComplete, argPlayStyle, argAnimCurve);
        (revolutions, target, tweenInWorldSpace) = (argRevolutions, argTarget, argTweenInWorldSpace);
        (rotateX, rotateY, rotateZ) = (argRotateX, argRotateY, argRotateZ);
    }

    /// <summary>
    /// Uses the pool of this exact type, the same one GetPooledTween fetches from.
    /// </summary>
    public override void ReturnToPool() => ReturnTo(KRTTweenPool<KRTSpinTween>.pool);

    public override void PerformTween(float argTweenFactor, bool isFinished)
    {
        if (target.Live() is not { } transform)
            return;
        // The remainder keeps the angle within one turn: 2.5 revolutions at factor 0.5 are 450
        // degrees, written as 90. A whole number of revolutions ends at 0, and negative
        // revolutions give negative angles, so -1 at factor 0.25 is -90.
        float angle = revolutions * 360 * argTweenFactor % 360;
        // The current angles must come from the space that is written below; otherwise the
        // unselected axes would take on values from the other space.
        Vector3 now = tweenInWorldSpace ? transform.Angles : transform.LocalAngles;
        var angles = new Vector3(rotateX ? angle : now.X, rotateY ? angle : now.Y, rotateZ ? angle : now.Z);
        if (tweenInWorldSpace)
            transform.Angles = angles;
        else
            transform.LocalAngles = angles;
    }
}
