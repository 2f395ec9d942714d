/*
 * Animates either the Color or the Glow of a material, picked by name. Choose turns the name into
 * a flag once, so Write only tests a bool on each step instead of comparing strings. Interpolation
 * comes from the color base class.
 */
namespace KRT.Animations;

/// <summary>Tweens a named color of a material: "Color" multiplies the texture, "Glow" brightens it.</summary>
public sealed class KRTMaterialColorNamedTweener : KRTMaterialTweenerBase<KRTMaterialColorNamedTweener>
{
    /// <summary>
    /// False, the state of a new or freshly prepared tween, means Color.
    /// </summary>
    private bool _isGlow;

    public KRTMaterialColorNamedTweener() { }

    public KRTMaterialColorNamedTweener(
        Color argFrom, Color argTo, Material? argTarget, string argColorName, float argDuration = 1, float argDelay = 0,
        TweenEasing argEasingStyle = TweenEasing.Linear, OnTweenCompletedCallback? argOnComplete = null,
        PlayStyle argPlayStyle = PlayStyle.Once, Curve? argAnimCurve = null) =>
        Init(argFrom, argTo, argTarget, argColorName, argDuration, argDelay, argEasingStyle, argOnComplete, argPlayStyle, argAnimCurve);

    public static KRTMaterialColorNamedTweener GetPooledTween(
        Color argFrom, Color argTo, Material? argTarget, string argColorName, float argDuration = 1, float argDelay = 0,
        TweenEasing argEasingStyle = TweenEasing.Linear, OnTweenCompletedCallback? argOnComplete = null,
        PlayStyle argPlayStyle = PlayStyle.Once, Curve? argAnimCurve = null)
    {
        // Without a color name in the arguments, this call binds to the inherited overload. The
        // name is applied afterwards, so a reset by Prepare during that call cannot undo the
        // choice.
        KRTMaterialColorNamedTweener tween = GetPooledTween(
            argFrom, argTo, argTarget, argDuration, argDelay, argEasingStyle, argOnComplete, argPlayStyle, argAnimCurve);
        tween.Choose(argColorName);
        return tween;
    }

    public void Init(
        Color argFrom, Color argTo, Material? argTarget, string argColorName, float argDuration = 1, float argDelay = 0,
        TweenEasing argEasingStyle = TweenEasing.Linear, OnTweenCompletedCallback? argOnComplete = null,
        PlayStyle argPlayStyle = PlayStyle.Once, Curve? argAnimCurve = null)
    {
        Init(argFrom, argTo, argTarget, argDuration, argDelay, argEasingStyle, argOnComplete, argPlayStyle, argAnimCurve);
        Choose(argColorName);
    }

    // A pooled tween must not keep the color name of its last use.
    protected override void Prepare() => _isGlow = false;

    protected override void Write(Material target, Color value)
    {
        if (_isGlow)
            target.Glow = value;
        else
            target.Color = value;
    }

    /// <summary>
    /// The names are matched exactly, including case: "Glow" gives true and "Color" gives false,
    /// while "glow" or null throws an ArgumentException.
    /// </summary>
    private void Choose(string name) => _isGlow = name switch
    {
        nameof(Material.Glow) => true,
        nameof(Material.Color) => false,
        _ => throw new ArgumentException($"A material has no colour '{name}'.", nameof(name)),
    };
}
