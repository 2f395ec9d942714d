/*
 * Animates a single channel of a material's color and leaves the others alone. Init sets up the
 * base tween and then parses the channel name into an enum value, which Write uses on each step to
 * decide which part of the color to replace.
 */
namespace KRT.Animations;

/// <summary>Tweens a named channel of a material's color: "Alpha", "Red", "Green" or "Blue".</summary>
public sealed class KRTMaterialFloatValueTweener : KRTFloatTweenerBase<KRTMaterialFloatValueTweener, Material>
{
    /// <summary>
    /// The member names are the strings that callers pass, because Init parses them with
    /// Enum.Parse. Renaming a member changes what callers have to write.
    /// </summary>
    private enum Property { Alpha, Red, Green, Blue }

    private Property floatPropertyId;

    public KRTMaterialFloatValueTweener() { }

    public KRTMaterialFloatValueTweener(
        float argFrom, float argTo, Material? argTarget, string argPropertyName, float argDuration = 1, float argDelay = 0,
        TweenEasing argEasingStyle = TweenEasing.Linear, OnTweenCompletedCallback? argOnComplete = null,
        PlayStyle argPlayStyle = PlayStyle.Once, Curve? argAnimCurve = null) =>
        Init(argFrom, argTo, argTarget, argPropertyName, argDuration, argDelay, argEasingStyle, argOnComplete, argPlayStyle, argAnimCurve);

    protected override bool RunsWithoutTarget => true;

    public static KRTMaterialFloatValueTweener GetPooledTween(
        float argFrom, float argTo, Material? argTarget, string argPropertyName, float argDuration = 1, float argDelay = 0,
        TweenEasing argEasingStyle = TweenEasing.Linear, OnTweenCompletedCallback? argOnComplete = null,
        PlayStyle argPlayStyle = PlayStyle.Once, Curve? argAnimCurve = null)
    {
        KRTMaterialFloatValueTweener tween = KRTTweenPool<KRTMaterialFloatValueTweener>.pool.Fetch();
        tween.Init(
            argFrom, argTo, argTarget, argPropertyName, argDuration, argDelay, argEasingStyle, argOnComplete, argPlayStyle, argAnimCurve);
        return tween;
    }

    public void Init(
        float argFrom, float argTo, Material? argTarget, string argPropertyName, float argDuration = 1, float argDelay = 0,
        TweenEasing argEasingStyle = TweenEasing.Linear, OnTweenCompletedCallback? argOnComplete = null,
        PlayStyle argPlayStyle = PlayStyle.Once, Curve? argAnimCurve = null)
    {
        Init(argFrom, argTo, argTarget, argDuration, argDelay, argEasingStyle, argOnComplete, argPlayStyle, argAnimCurve);
        // Parsing is case-sensitive: "Red" works, while "red" throws an ArgumentException and null
        // an ArgumentNullException.
        floatPropertyId = Enum.Parse<Property>(argPropertyName);
    }

    // A pooled tween must not keep the property of its last use.
    protected override void Prepare() => floatPropertyId = Property.Alpha;

    /// <summary>
    /// The color is read afresh on each call and only one channel is replaced, so changes made
    /// elsewhere to the other channels survive. With Red and a value of 1, a color of R 0.2, G 0.4,
    /// B 0.6 becomes R 1, G 0.4, B 0.6. Alpha is handled by the last arm.
    /// </summary>
    protected override void Write(Material target, float value) => target.Color = floatPropertyId switch
    {
        Property.Red => target.Color with { R = value },
        Property.Green => target.Color with { G = value },
        Property.Blue => target.Color with { B = value },
        _ => target.Color.WithAlpha(value),
    };
}
