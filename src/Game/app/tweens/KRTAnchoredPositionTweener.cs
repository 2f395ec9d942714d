/*
 * Moves a UI element by writing each two-dimensional value it is given to the element's
 * AnchoredPosition. The constructor and GetPooledTween both set the tween up through Init, one on
 * a new object and the other on one fetched from the pool.
 */
namespace KRT.Animations;

/// <summary>Tweens the anchored position of a UI element.</summary>
public sealed class KRTAnchoredPositionTweener : KRTRectTweenerBase
{
    public KRTAnchoredPositionTweener() { }

    public KRTAnchoredPositionTweener(
        Vector2 argFrom, Vector2 argTo, RectTransform? argTarget, float argDuration = 1, float argDelay = 0,
        TweenEasing argEasingStyle = TweenEasing.Linear, OnTweenCompletedCallback? argOnComplete = null,
        PlayStyle argPlayStyle = PlayStyle.Once, Curve? argAnimCurve = null) =>
        Init(argFrom, argTo, argTarget, argDuration, argDelay, argEasingStyle, argOnComplete, argPlayStyle, argAnimCurve);

    public static KRTAnchoredPositionTweener GetPooledTween(
        Vector2 argFrom, Vector2 argTo, RectTransform? argTarget, float argDuration = 1, float argDelay = 0,
        TweenEasing argEasingStyle = TweenEasing.Linear, OnTweenCompletedCallback? argOnComplete = null,
        PlayStyle argPlayStyle = PlayStyle.Once, Curve? argAnimCurve = null)
    {
        KRTAnchoredPositionTweener tween = KRTTweenPool<KRTAnchoredPositionTweener>.pool.Fetch();
        // A fetched object may have served another tween, so Init receives the full set of
        // arguments, defaults included, before the caller gets it.
        tween.Init(argFrom, argTo, argTarget, argDuration, argDelay, argEasingStyle, argOnComplete, argPlayStyle, argAnimCurve);
        return tween;
    }

    /// <summary>
    /// Must name the same pool that GetPooledTween fetches from, or finished tweeners would not be
    /// reused.
    /// </summary>
    public override void ReturnToPool() => ReturnTo(KRTTweenPool<KRTAnchoredPositionTweener>.pool);

    protected override void Write(RectTransform rect, Vector2 vector) => rect.AnchoredPosition = vector;
}
