namespace KRT.UI;

/// <summary>Where the trophies' pictures lie, and their colours. The metal is drawn in white and greys, to be tinted.</summary>
public sealed class KRTTrophyMonthViewData
{
    public Color bronzeMaterial = Theme.Color("bronze-lit"), silverMaterial = Theme.Color("silver-lit"),
        goldMaterial = Theme.Color("gold-lit");

    /// <summary>Gets the month's short name.</summary>
    public string assetBundlePathFormat = "art/trophies", crownFormat = "crown", wreathFormat = "wreath", trophyFormat = "trophy-{0}",
        enamelFormat = "enamel-{0}";
}
