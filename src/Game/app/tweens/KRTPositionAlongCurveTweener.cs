/*
 * Moves a transform from one point to another while a curve pushes it off the straight line.
 * PerformTween builds the position as if the path ran along the x axis, then TurnTo rotates it
 * into the real direction. The result goes through the inherited Write, which picks local or world
 * space.
 */
namespace KRT.Animations;

/// <summary>Tweens a position along a straight line, with a sideways offset taken from a curve.</summary>
public sealed class KRTPositionAlongCurveTweener : KRTPositionTweener
{
    private static readonly Curve s_ramp = new(new CurveKey(0, 0, 0, 1), new CurveKey(1, 1, 1, 0));

    /// <summary>
    /// Starts with the ramp so that PerformTween has a curve even if no Init has supplied one.
    /// </summary>
    private Curve positionCurve = s_ramp;

    public KRTPositionAlongCurveTweener() { }

    public KRTPositionAlongCurveTweener(
        Vector3 argFrom, Vector3 argTo, Transform? argTarget, Curve? argPositionCurve, bool argTweenInWorldSpace = false,
        float argDuration = 1, float argDelay = 0, TweenEasing argEasingStyle = TweenEasing.Linear,
        OnTweenCompletedCallback? argOnComplete = null, PlayStyle argPlayStyle = PlayStyle.Once, Curve? argAnimCurve = null) => Init(
        argFrom, argTo, argTarget, argPositionCurve, argTweenInWorldSpace, argDuration, argDelay, argEasingStyle,
        argOnComplete, argPlayStyle,
        argAnimCurve);

    public static KRTPositionAlongCurveTweener GetPooledTween(
        Vector3 argFrom, Vector3 argTo, Transform? argTarget, Curve? argPositionCurve, bool argTweenInWorldSpace = false,
        float argDuration = 1, float argDelay = 0, TweenEasing argEasingStyle = TweenEasing.Linear,
        OnTweenCompletedCallback? argOnComplete = null, PlayStyle argPlayStyle = PlayStyle.Once, Curve? argAnimCurve = null)
    {
        KRTPositionAlongCurveTweener tween = KRTTweenPool<KRTPositionAlongCurveTweener>.pool.Fetch();
        tween.Init(
            argFrom, argTo, argTarget, argPositionCurve, argTweenInWorldSpace, argDuration, argDelay, argEasingStyle, argOnComplete,
            argPlayStyle, argAnimCurve);
        return tween;
    }

    /// <param name="argPositionCurve">The sideways offset in units, by progress; if null, it grows linearly to 1.</param>
    public void Init(
        Vector3 argFrom, Vector3 argTo, Transform? argTarget, Curve? argPositionCurve, bool argTweenInWorldSpace = false,
        float argDuration = 1, float argDelay = 0, TweenEasing argEasingStyle = TweenEasing.Linear,
        OnTweenCompletedCallback? argOnComplete = null, PlayStyle argPlayStyle = PlayStyle.Once, Curve? argAnimCurve = null)
    {
        Init(
            argFrom, argTo, argTarget, argTweenInWorldSpace, argDuration, argDelay, argEasingStyle, argOnComplete, argPlayStyle,
            argAnimCurve);
        // Assigned on every Init, so a reused tween does not keep the curve of its last use.
        positionCurve = argPositionCurve ?? s_ramp;
    }

    public override void ReturnToPool() => ReturnTo(KRTTweenPool<KRTPositionAlongCurveTweener>.pool);

    public override void PerformTween(float argTweenFactor, bool isFinished)
    {
        if (target.Live() is not { } transform)
            return;
        Vector3 way = to - from;
        // X is the distance covered and is clamped; Y is the curve's value at the unclamped
        // factor. From (0,0,0) to (0,10,0) at 0.5, with a curve value of 2, the offset is (5,2,0).
        // TurnTo gives a quarter turn about z, so the position becomes (-2,5,0).
        var offset = new Vector3(way.Length() * Math.Clamp(argTweenFactor, 0, 1), positionCurve.At(argTweenFactor), 0);
        value = from + Vector3.Transform(offset, TurnTo(way));
        Write(transform, value);
    }

    // The shortest rotation from the x axis to a direction.
    private static Quaternion TurnTo(Vector3 way)
    {
        // A zero vector cannot be normalized. With equal endpoints the offset stays along y.
        if (way == Vector3.Zero)
            return Quaternion.Identity;
        way = Vector3.Normalize(way);
        float along = way.X;
        // The cross product and 1 + along form the quaternion of the turn once normalized. For a
        // direction almost opposite to x both approach zero, so a fixed half turn about z is used
        // instead.
        return along < -0.99999f ? new Quaternion(0, 0, 1, 0)
            : Quaternion.Normalize(new Quaternion(Vector3.Cross(Vector3.UnitX, way), 1 + along));
    }
}
