namespace KRT.Animations;

/// <summary>Moves a colour of a material.</summary>
public abstract class KRTMaterialTweenerBase<TSelf> : KRTColorTweenerBase<TSelf, Material>
    where TSelf : KRTMaterialTweenerBase<TSelf>, new();
