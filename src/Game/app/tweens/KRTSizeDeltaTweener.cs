/*
 * Passes each Vector2 it is given to a RectTransform's SizeDelta. The constructor and
 * GetPooledTween both configure the tween through the inherited Init, and neither calls Start.
 */
namespace KRT.Animations;

/// <summary>Tweens the size delta of a UI element.</summary>
public sealed class KRTSizeDeltaTweener : KRTRectTweenerBase
{
    public KRTSizeDeltaTweener() { }

    public KRTSizeDeltaTweener(
        Vector2 argFrom, Vector2 argTo, RectTransform? argTarget, float argDuration = 1, float argDelay = 0,
        TweenEasing argEasingStyle = TweenEasing.Linear, OnTweenCompletedCallback? argOnComplete = null,
        PlayStyle argPlayStyle = PlayStyle.Once, Curve? argAnimCurve = null) =>
        Init(argFrom, argTo, argTarget, argDuration, argDelay, argEasingStyle, argOnComplete, argPlayStyle, argAnimCurve);

    public static KRTSizeDeltaTweener GetPooledTween(
        Vector2 argFrom, Vector2 argTo, RectTransform? argTarget, float argDuration = 1, float argDelay = 0,
        TweenEasing argEasingStyle = TweenEasing.Linear, OnTweenCompletedCallback? argOnComplete = null,
        PlayStyle argPlayStyle = PlayStyle.Once, Curve? argAnimCurve = null)
    {
        // The fetched tween may have run before, so Init has to follow at once to replace its old
        // range, target and timing.
        KRTSizeDeltaTweener tween = KRTTweenPool<KRTSizeDeltaTweener>.pool.Fetch();
        tween.Init(argFrom, argTo, argTarget, argDuration, argDelay, argEasingStyle, argOnComplete, argPlayStyle, argAnimCurve);
        return tween;
    }

    /// <summary>
    /// ReturnTo runs the cleanup callbacks and clears them before the tween enters the pool, so the
    /// next user does not inherit them.
    /// </summary>
    public override void ReturnToPool() => ReturnTo(KRTTweenPool<KRTSizeDeltaTweener>.pool);

    protected override void Write(RectTransform rect, Vector2 vector) => rect.SizeDelta = vector;
}
