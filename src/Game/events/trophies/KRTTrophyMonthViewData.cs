namespace KRT.UI;

/// <summary>The asset paths and tint colors of the trophies. The metal is drawn in white and gray so that it can be tinted.</summary>
public sealed class KRTTrophyMonthViewData
{
    public Color bronzeMaterial = Theme.Color("bronze-lit"), silverMaterial = Theme.Color("silver-lit"),
        goldMaterial = Theme.Color("gold-lit");

    /// <summary>In these formats {0} is the month's three-letter code.</summary>
    public string assetBundlePathFormat = "art/trophies", crownFormat = "crown", wreathFormat = "wreath", trophyFormat = "trophy-{0}",
        enamelFormat = "enamel-{0}";
}
