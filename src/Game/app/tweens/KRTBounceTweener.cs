/*
 * Animates a transform's scale through a list of keys, each pairing a time with a factor for each
 * axis. Init stores the keys and records the target's scale at that moment; PerformTween finds the
 * two keys around the tween factor, blends them and multiplies the recorded scale by the result.
 * Cleanup resets keys, target and scale before the object serves another bounce.
 */
using KRT.Common;

namespace KRT.Animations;

/// <summary>A bounce tween: squashes and stretches an object's scale by factors keyed at times from 0 to 1.</summary>
public sealed class KRTBounceTweener : KRTTweenerBase, KRTITargetTweener<Transform>
{
    private KRTTuple<float, Vector3>[] bounceValues = [];
    private Vector3 startingScale = Vector3.One;

    public KRTBounceTweener() { }

    public KRTBounceTweener(
        Transform argTarget, float argDuration = 1, float argDelay = 0, TweenEasing argEasingStyle = TweenEasing.Linear,
        OnTweenCompletedCallback? argOnComplete = null, PlayStyle argPlayStyle = PlayStyle.Once, Curve? argAnimCurve = null)
        : this(DEFAULT_KEYS_AND_VALUES, argTarget, argDuration, argDelay, argEasingStyle, argOnComplete, argPlayStyle, argAnimCurve) { }

    public KRTBounceTweener(
        KRTTuple<float, Vector3>[] argBounceValues, Transform argTarget, float argDuration = 1, float argDelay = 0,
        TweenEasing argEasingStyle = TweenEasing.Linear, OnTweenCompletedCallback? argOnComplete = null,
        PlayStyle argPlayStyle = PlayStyle.Once, Curve? argAnimCurve = null) =>
        Init(argBounceValues, argTarget, argDuration, argDelay, argEasingStyle, argOnComplete, argPlayStyle, argAnimCurve);

    /// <summary>
    /// One array shared by each bounce that uses the defaults, so changing an element would change
    /// them all. The last key is Vector3.One, which brings the object back to its starting scale.
    /// </summary>
    public static KRTTuple<float, Vector3>[] DEFAULT_KEYS_AND_VALUES { get; } =
    [
        new(0, new Vector3(1.2f, 0.9f, 1)), new(0.35f, new Vector3(0.9f, 1.2f, 1)), new(0.7f, new Vector3(1.1f, 0.933f, 1)),
        new(0.9f, new Vector3(0.933f, 1.1f, 1)), new(1, Vector3.One),
    ];

    public Transform? target { get; private set; }

    public static KRTBounceTweener GetPooledTween(
        KRTTuple<float, Vector3>[] argBounceValues, Transform argTarget, float argDuration = 1, float argDelay = 0,
        TweenEasing argEasingStyle = TweenEasing.Linear, OnTweenCompletedCallback? argOnComplete = null,
        PlayStyle argPlayStyle = PlayStyle.Once, Curve? argAnimCurve = null)
    {
        KRTBounceTweener tween = KRTTweenPool<KRTBounceTweener>.pool.Fetch();
        tween.Init(argBounceValues, argTarget, argDuration, argDelay, argEasingStyle, argOnComplete, argPlayStyle, argAnimCurve);
        return tween;
    }

    public void Init(
        KRTTuple<float, Vector3>[] argBounceValues, Transform argTarget, float argDuration = 1, float argDelay = 0,
        TweenEasing argEasingStyle = TweenEasing.Linear, OnTweenCompletedCallback? argOnComplete = null,
        PlayStyle argPlayStyle = PlayStyle.Once, Curve? argAnimCurve = null)
    {
        Init(argDuration, argDelay, argEasingStyle, argOnComplete, argPlayStyle, argAnimCurve);
        bounceValues = argBounceValues;
        target = argTarget;
        // Read here and not when movement begins, so the object should have its resting scale when
        // Init is called; a scale set later is overwritten by the tween.
        startingScale = argTarget.LocalScale;
    }

    public override void ReturnToPool() => ReturnTo(KRTTweenPool<KRTBounceTweener>.pool);

    public override void CleanupTweenForReuse()
    {
        base.CleanupTweenForReuse();
        bounceValues = [];
        target = null;
        startingScale = Vector3.One;
    }

    public override void PerformTween(float argTweenFactor, bool isFinished)
    {
        if (target.Live() is not { } transform)
            return;
        int next = 0;
        // Finds the first key at or after the factor. The test for 0 skips the opening key even at
        // factor 0, so that next - 1 is a valid index. This relies on keys that start at 0, ascend
        // and reach the largest factor passed in. With the default keys, factor 0.525 passes 0 and
        // 0.35 and stops at 0.7, so next is 2.
        while (bounceValues[next].item1 == 0 || bounceValues[next].item1 < argTweenFactor)
            next++;
        KRTTuple<float, Vector3> a = bounceValues[next - 1], b = bounceValues[next];
        // The share of the way from key a to key b, then eased, so each stretch between keys has
        // its own easing. Factor 0.525 between 0.35 and 0.7 gives 0.175 / 0.35 = 0.5 before
        // easing.
        float part = IOSEaseInOut((argTweenFactor - a.item1) / (b.item1 - a.item1));
        // Multiplies the recorded scale, not the current one, so factors do not build up over
        // frames: a scale of (2, 2, 1) under the first default key becomes (2.4, 1.8, 1).
        transform.LocalScale = startingScale * Vector3.Lerp(a.item2, b.item2, Math.Clamp(part, 0, 1));
    }
}
