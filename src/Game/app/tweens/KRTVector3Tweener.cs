/*
 * Interpolates between two Vector3 values and hands each result to a callback, without knowing
 * what the value is used for. Init stores both ends and derives deltaPos from them; PerformTween
 * passes its factor to Move, which computes the value, stores it and invokes onTween. A subclass
 * can override from, to and value to keep them elsewhere. GetPooledTween sets up a fetched
 * instance, which goes back through ReturnToPool.
 */
namespace KRT.Animations;

/// <summary>Tweens a Vector3. An easing that overshoots is not clamped.</summary>
public class KRTVector3Tweener : KRTTweenerBase, KRTIValueTweener<Vector3>
{
    private Vector3 _from, _to, _value;

    public KRTVector3Tweener() { }

    public KRTVector3Tweener(
        Vector3 argFrom, Vector3 argTo, float argDuration = 1, float argDelay = 0,
        TweenEasing argEasingStyle = TweenEasing.Linear, OnTweenCompletedCallback? argOnComplete = null,
        PlayStyle argPlayStyle = PlayStyle.Once, Curve? argAnimCurve = null) =>
        Init(argFrom, argTo, argDuration, argDelay, argEasingStyle, argOnComplete, argPlayStyle, argAnimCurve);

    public KRTVector3Tweener(
        Vector3 argFrom, Vector3 argTo, Action<Vector3>? argOnTween, float argDuration = 1, float argDelay = 0,
        TweenEasing argEasingStyle = TweenEasing.Linear, OnTweenCompletedCallback? argOnComplete = null,
        PlayStyle argPlayStyle = PlayStyle.Once, Curve? argAnimCurve = null) =>
        Init(argFrom, argTo, argOnTween, argDuration, argDelay, argEasingStyle, argOnComplete, argPlayStyle, argAnimCurve);

    public virtual Vector3 from
    {
        get => _from;
        set
        {
            // Move reads the cached deltaPos, so a new start needs a new difference, or the tween
            // would miss its end.
            _from = value;
            RecomputeDeltaPos();
        }
    }

    public virtual Vector3 to
    {
        get => _to;
        set
        {
            _to = value;
            RecomputeDeltaPos();
        }
    }

    public virtual Vector3 value { get => _value; set => _value = value; }

    /// <summary>Called with every new value.</summary>
    public virtual Action<Vector3>? onTween { get; set; }

    /// <summary>The vector from start to end.</summary>
    protected Vector3 deltaPos { get; private set; }

    /// <summary>
    /// Passes an explicit null callback, which makes Init overwrite any onTween left on a reused
    /// instance.
    /// </summary>
    public static KRTVector3Tweener GetPooledTween(
        Vector3 argFrom, Vector3 argTo, float argDuration = 1, float argDelay = 0,
        TweenEasing argEasingStyle = TweenEasing.Linear, OnTweenCompletedCallback? argOnComplete = null,
        PlayStyle argPlayStyle = PlayStyle.Once, Curve? argAnimCurve = null) =>
        GetPooledTween(argFrom, argTo, argOnTween: null, argDuration, argDelay, argEasingStyle, argOnComplete, argPlayStyle, argAnimCurve);

    public static KRTVector3Tweener GetPooledTween(
        Vector3 argFrom, Vector3 argTo, Action<Vector3>? argOnTween, float argDuration = 1, float argDelay = 0,
        TweenEasing argEasingStyle = TweenEasing.Linear, OnTweenCompletedCallback? argOnComplete = null,
        PlayStyle argPlayStyle = PlayStyle.Once, Curve? argAnimCurve = null)
    {
        KRTVector3Tweener tween = KRTTweenPool<KRTVector3Tweener>.pool.Fetch();
        tween.Init(argFrom, argTo, argOnTween, argDuration, argDelay, argEasingStyle, argOnComplete, argPlayStyle, argAnimCurve);
        return tween;
    }

    public void Init(
        Vector3 argFrom, Vector3 argTo, Action<Vector3>? argOnTween, float argDuration = 1, float argDelay = 0,
        TweenEasing argEasingStyle = TweenEasing.Linear, OnTweenCompletedCallback? argOnComplete = null,
        PlayStyle argPlayStyle = PlayStyle.Once, Curve? argAnimCurve = null)
    {
        Init(argFrom, argTo, argDuration, argDelay, argEasingStyle, argOnComplete, argPlayStyle, argAnimCurve);
        onTween = argOnTween;
    }

    /// <summary>
    /// Leaves onTween as it is, so a callback set earlier stays in force; the overload with
    /// argOnTween replaces it, even with null.
    /// </summary>
    public void Init(
        Vector3 argFrom, Vector3 argTo, float argDuration = 1, float argDelay = 0, TweenEasing argEasingStyle = TweenEasing.Linear,
        OnTweenCompletedCallback? argOnComplete = null, PlayStyle argPlayStyle = PlayStyle.Once, Curve? argAnimCurve = null)
    {
        Init(argDuration, argDelay, argEasingStyle, argOnComplete, argPlayStyle, argAnimCurve);
        // The fields are written directly, so deltaPos is computed once with both ends in place,
        // and an overriding setter of from or to does not run.
        _from = argFrom;
        _to = argTo;
        RecomputeDeltaPos();
    }

    /// <summary>
    /// Reads the properties and not the fields, so a subclass that overrides from or to gets the
    /// difference of its own ends.
    /// </summary>
    public void RecomputeDeltaPos() => deltaPos = to - from;

    public override void ReturnToPool() => ReturnTo(KRTTweenPool<KRTVector3Tweener>.pool);

    /// <summary>
    /// The last step is not treated apart: the tween finishes on its end value only if the last
    /// factor is 1.
    /// </summary>
    public override void PerformTween(float argTweenFactor, bool isFinished) => Move(argTweenFactor);

    protected Vector3 Move(float argTweenFactor)
    {
        // From (0, 0, 0) to (10, 0, 0), a factor of 0.5 gives (5, 0, 0) and an overshooting 1.1
        // gives (11, 0, 0).
        value = from + deltaPos * argTweenFactor;
        onTween?.Invoke(value);
        return value;
    }
}
