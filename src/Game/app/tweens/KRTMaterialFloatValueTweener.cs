namespace KRT.Animations;

/// <summary>Fades a material, and with it everything that shares it.</summary>
public sealed class KRTMaterialFloatValueTweener : KRTFloatTweenerBase<KRTMaterialFloatValueTweener, Material>
{
    public KRTMaterialFloatValueTweener() { }

    public KRTMaterialFloatValueTweener(
        float argFrom, float argTo, Material? argTarget, float argDuration = 1, float argDelay = 0,
        TweenEasing argEasingStyle = TweenEasing.Linear, OnTweenCompletedCallback? argOnComplete = null,
        PlayStyle argPlayStyle = PlayStyle.Once, Curve? argAnimCurve = null) =>
        Init(argFrom, argTo, argTarget, argDuration, argDelay, argEasingStyle, argOnComplete, argPlayStyle, argAnimCurve);

    protected override void Write(Material target, float value) => target.Color = target.Color.WithAlpha(value);
}
