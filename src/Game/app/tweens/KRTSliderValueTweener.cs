/*
 * Supplies the slider-specific step, the assignment in Write, and leaves range, target and timing
 * to the inherited Init.
 */
namespace KRT.Animations;

/// <summary>Tweens a slider's value, which notifies the slider's listeners.</summary>
public sealed class KRTSliderValueTweener : KRTFloatTweenerBase<KRTSliderValueTweener, Slider>
{
    /// <summary>
    /// Satisfies the new() constraint of the tween pool; a tween made this way needs Init before it
    /// is started.
    /// </summary>
    public KRTSliderValueTweener() { }

    public KRTSliderValueTweener(
        float argFrom, float argTo, Slider? argTarget, float argDuration = 1, float argDelay = 0,
        TweenEasing argEasingStyle = TweenEasing.Linear, OnTweenCompletedCallback? argOnComplete = null,
        PlayStyle argPlayStyle = PlayStyle.Once, Curve? argAnimCurve = null) =>
        Init(argFrom, argTo, argTarget, argDuration, argDelay, argEasingStyle, argOnComplete, argPlayStyle, argAnimCurve);

    protected override void Write(Slider target, float value) => target.Value = value;
}
