namespace KRT.UI;

/// <summary>Tells of a new level and what it brought.</summary>
public class KRTLevelUpController : KRTMultiLayoutUI<KRTLevelUpElements>
{
    public KRTBackgroundDimmer bgDim = null!;
    public float delayBeforeAutoProgressionRefresh = 0.5f;

    /// <summary>How far the box moves down on upright phones, where the experience bar stands above it.</summary>
    public int levelUpPopupOffset = -140;
}
