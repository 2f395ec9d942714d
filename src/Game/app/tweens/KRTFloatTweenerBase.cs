namespace KRT.Animations;

/// <summary>The base of tweens that change a float of their target.</summary>
public abstract class KRTFloatTweenerBase<TSelf, TTarget> : KRTTargetTweenerBase<TSelf, TTarget, float>
    where TSelf : KRTFloatTweenerBase<TSelf, TTarget>, new()
    where TTarget : class
{
    protected sealed override float Mix(float a, float b, float factor) => a + (b - a) * factor;
}
