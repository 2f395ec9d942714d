/*
 * Turns a transform in one of two ways. By default the base class interpolates the angles and
 * Write applies them. After SetQuaternionInterpolationEnabled(true), PerformTween blends two
 * stored quaternions instead and skips Write. That call belongs after Init and before the start,
 * since it converts the endpoints at that moment.
 */
namespace KRT.Animations;

/// <summary>Tweens a rotation: by Euler angles in degrees, or the shortest way with quaternion interpolation.</summary>
public sealed class KRTRotationTweener : KRTTransformTweenerBase
{
    private Quaternion fromQuaternion, toQuaternion;

    public KRTRotationTweener() { }

    public KRTRotationTweener(
        Vector3 argFrom, Vector3 argTo, Transform? argTarget, bool argTweenInWorldSpace = false, float argDuration = 1,
        float argDelay = 0, TweenEasing argEasingStyle = TweenEasing.Linear, OnTweenCompletedCallback? argOnComplete = null,
        PlayStyle argPlayStyle = PlayStyle.Once, Curve? argAnimCurve = null) =>
        Init(
            argFrom, argTo, argTarget, argTweenInWorldSpace, argDuration, argDelay, argEasingStyle, argOnComplete, argPlayStyle,
            argAnimCurve);

    public bool useQuaternionInterpolation { get; private set; }

    // Owners keep and restart these tweens, so the manager must not clean them up like other pooled tweens.
    public static KRTRotationTweener GetPooledTween(
        Vector3 argFrom, Vector3 argTo, Transform? argTarget, bool argTweenInWorldSpace = false, float argDuration = 1,
        float argDelay = 0, TweenEasing argEasingStyle = TweenEasing.Linear, OnTweenCompletedCallback? argOnComplete = null,
        PlayStyle argPlayStyle = PlayStyle.Once, Curve? argAnimCurve = null)
    {
        KRTRotationTweener tween = s_pool.Value!.Fetch();
        tween.Init(
            argFrom, argTo, argTarget, argTweenInWorldSpace, argDuration, argDelay, argEasingStyle, argOnComplete, argPlayStyle,
            argAnimCurve);
        return tween;
    }

    /// <summary>Uses the current from and to values. Has no effect once the tween has started.</summary>
    public void SetQuaternionInterpolationEnabled(bool quaternionLerpEnabled)
    {
        // Repeating the current setting also returns early, so the stored quaternions are not
        // computed again from changed endpoints.
        if (tweenStarted || useQuaternionInterpolation == quaternionLerpEnabled)
            return;
        useQuaternionInterpolation = quaternionLerpEnabled;
        if (!quaternionLerpEnabled)
            return;
        fromQuaternion = Transform.FromAngles(from);
        toQuaternion = Transform.FromAngles(to);
    }

    public override void ReturnToPool() => ReturnTo(s_pool.Value!);

    public override void PerformTween(float argTweenFactor, bool isFinished)
    {
        // The two ways can take different paths. From 350 to 10 degrees about one axis, plain
        // angles pass through 180 at the halfway point, while the quaternions pass through 0.
        if (!useQuaternionInterpolation)
        {
            base.PerformTween(argTweenFactor, isFinished);
            return;
        }
        if (target.Live() is not { } transform)
            return;
        Quaternion turn = Quaternion.Lerp(fromQuaternion, toQuaternion, Math.Clamp(argTweenFactor, 0, 1));
        // Converted back to angles so that value and the onTween callback carry the same kind of
        // data in both modes.
        value = Transform.ToAngles(turn);
        onTween?.Invoke(value);
        if (tweenInWorldSpace)
            transform.Rotation = turn;
        else
            transform.LocalRotation = turn;
    }

    protected override void Write(Transform transform, Vector3 vector)
    {
        if (tweenInWorldSpace)
            transform.Angles = vector;
        else
            transform.LocalAngles = vector;
    }

    /// <summary>
    /// Instances are created as for the shared tween pool but are kept in this separate one.
    /// GetPooledTween and ReturnToPool must both use it.
    /// </summary>
    private static readonly Static<Common.KRTPool<KRTRotationTweener>> s_pool =
        new(static () => new Common.KRTPool<KRTRotationTweener>(KRTTweenPool<KRTRotationTweener>.PoolCreate, null, null, null));
}
