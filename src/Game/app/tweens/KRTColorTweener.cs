/*
 * Computes a color between two endpoints and keeps it for its owner to read, so nothing in the
 * scene is written. Init passes the timing to the base tween and stores the endpoints, and each
 * PerformTween then turns a factor into a new value. GetPooledTween and ReturnToPool use the same
 * pool, so an instance goes back where it came from.
 */
namespace KRT.Animations;

/// <summary>Tweens a color without a target: the owner reads <see cref="value"/>.</summary>
public sealed class KRTColorTweener : KRTTweenerBase, KRTIValueTweener<Color>
{
    public KRTColorTweener() { }

    public KRTColorTweener(
        Color argFrom, Color argTo, float argDuration = 1, float argDelay = 0,
        TweenEasing argEasingStyle = TweenEasing.Linear, OnTweenCompletedCallback? argOnComplete = null,
        PlayStyle argPlayStyle = PlayStyle.Once, Curve? argAnimCurve = null) =>
        Init(argFrom, argTo, argDuration, argDelay, argEasingStyle, argOnComplete, argPlayStyle, argAnimCurve);

    public Color from { get; set; }

    public Color to { get; set; }

    /// <summary>
    /// Init does not assign this, so a reused tween still shows its last result until PerformTween
    /// runs again.
    /// </summary>
    public Color value { get; private set; }

    public static KRTColorTweener GetPooledTween(
        Color argFrom, Color argTo, float argDuration = 1, float argDelay = 0,
        TweenEasing argEasingStyle = TweenEasing.Linear, OnTweenCompletedCallback? argOnComplete = null,
        PlayStyle argPlayStyle = PlayStyle.Once, Curve? argAnimCurve = null)
    {
        KRTColorTweener tween = KRTTweenPool<KRTColorTweener>.pool.Fetch();
        tween.Init(argFrom, argTo, argDuration, argDelay, argEasingStyle, argOnComplete, argPlayStyle, argAnimCurve);
        return tween;
    }

    public void Init(
        Color argFrom, Color argTo, float argDuration = 1, float argDelay = 0,
        TweenEasing argEasingStyle = TweenEasing.Linear, OnTweenCompletedCallback? argOnComplete = null,
        PlayStyle argPlayStyle = PlayStyle.Once, Curve? argAnimCurve = null)
    {
        Init(argDuration, argDelay, argEasingStyle, argOnComplete, argPlayStyle, argAnimCurve);
        from = argFrom;
        to = argTo;
    }

    public override void ReturnToPool() => ReturnTo(KRTTweenPool<KRTColorTweener>.pool);

    /// <summary>
    /// The factor is clamped, so an easing or curve that overshoots to 1.2 gives exactly the end
    /// color.
    /// </summary>
    public override void PerformTween(float argTweenFactor, bool isFinished) =>
        value = Color.Lerp(from, to, Math.Clamp(argTweenFactor, 0, 1));
}
