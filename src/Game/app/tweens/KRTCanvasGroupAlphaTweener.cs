/*
 * Fades a canvas group by writing each value from the float tweener base class to the group's
 * Alpha.
 */
namespace KRT.Animations;

/// <summary>Tweens the alpha of a canvas group.</summary>
public sealed class KRTCanvasGroupAlphaTweener : KRTFloatTweenerBase<KRTCanvasGroupAlphaTweener, CanvasGroup>
{
    public KRTCanvasGroupAlphaTweener() { }

    public KRTCanvasGroupAlphaTweener(
        float argFrom, float argTo, CanvasGroup? argTarget, float argDuration = 1, float argDelay = 0,
        TweenEasing argEasingStyle = TweenEasing.Linear, OnTweenCompletedCallback? argOnComplete = null,
        PlayStyle argPlayStyle = PlayStyle.Once, Curve? argAnimCurve = null) =>
        Init(argFrom, argTo, argTarget, argDuration, argDelay, argEasingStyle, argOnComplete, argPlayStyle, argAnimCurve);

    /// <summary>
    /// The value is passed on without a clamp here, so from and to should lie in the range that
    /// Alpha expects.
    /// </summary>
    protected override void Write(CanvasGroup target, float value) => target.Alpha = value;
}
