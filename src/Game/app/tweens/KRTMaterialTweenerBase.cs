namespace KRT.Animations;

/// <summary>The base of tweens that change a color of a material.</summary>
public abstract class KRTMaterialTweenerBase<TSelf> : KRTColorTweenerBase<TSelf, Material>
    where TSelf : KRTMaterialTweenerBase<TSelf>, new();
