namespace KRT.Animations;

/// <summary>The base of tweens that change a color of their target.</summary>
public abstract class KRTColorTweenerBase<TSelf, TTarget> : KRTTargetTweenerBase<TSelf, TTarget, Color>
    where TSelf : KRTColorTweenerBase<TSelf, TTarget>, new()
    where TTarget : class
{
    protected sealed override Color Mix(Color a, Color b, float factor) => Color.Lerp(a, b, factor);
}
