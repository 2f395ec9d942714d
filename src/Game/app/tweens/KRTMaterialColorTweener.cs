/*
 * Supplies just the constructors and the write to Color, while the blending comes from
 * KRTColorTweenerBase; unlike KRTMaterialColorNamedTweener, it has no choice of color to store or
 * to reset between uses.
 */
namespace KRT.Animations;

/// <summary>Tweens a material's color, which affects everything that shares the material.</summary>
public sealed class KRTMaterialColorTweener : KRTMaterialTweenerBase<KRTMaterialColorTweener>
{
    public KRTMaterialColorTweener() { }

    public KRTMaterialColorTweener(
        Color argFrom, Color argTo, Material? argTarget, float argDuration = 1, float argDelay = 0,
        TweenEasing argEasingStyle = TweenEasing.Linear, OnTweenCompletedCallback? argOnComplete = null,
        PlayStyle argPlayStyle = PlayStyle.Once, Curve? argAnimCurve = null) =>
        Init(argFrom, argTo, argTarget, argDuration, argDelay, argEasingStyle, argOnComplete, argPlayStyle, argAnimCurve);

    protected override void Write(Material target, Color value) => target.Color = value;
}
