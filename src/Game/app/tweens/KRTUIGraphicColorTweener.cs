/*
 * Binds the shared color tween to a Graphic: it forwards the constructor arguments to Init, writes
 * a given color into the graphic, and lets the graphic go on cleanup.
 */
namespace KRT.Animations;

/// <summary>Tweens the color of a UI graphic: an image or a label.</summary>
public sealed class KRTUIGraphicColorTweener : KRTColorTweenerBase<KRTUIGraphicColorTweener, Graphic>
{
    public KRTUIGraphicColorTweener() { }

    public KRTUIGraphicColorTweener(
        Color argFrom, Color argTo, Graphic? argTarget, float argDuration = 1, float argDelay = 0,
        TweenEasing argEasingStyle = TweenEasing.Linear, OnTweenCompletedCallback? argOnComplete = null,
        PlayStyle argPlayStyle = PlayStyle.Once, Curve? argAnimCurve = null) =>
        Init(argFrom, argTo, argTarget, argDuration, argDelay, argEasingStyle, argOnComplete, argPlayStyle, argAnimCurve);

    public override void CleanupTweenForReuse()
    {
        base.CleanupTweenForReuse();
        // Dropping the reference keeps a tween that waits for reuse from holding on to the
        // graphic.
        target = null;
    }

    protected override void Write(Graphic target, Color value) => target.Color = value;
}
