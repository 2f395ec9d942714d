using KRT.UI;

namespace KRT.Common;

/// <summary>Card designs, with the card dimensions for each layout.</summary>
public sealed class KRTCardGraphicsDefinition
{
    public IReadOnlyList<KRTCardFaceDefinition> cardFaces { get; set; } = [];

    public IReadOnlyList<KRTCardBackDefinition> cardBacks { get; set; } = [];

    public IReadOnlyList<KRTCardShadowDefinition> shadows { get; set; } = [];

    public IReadOnlyList<KRTCardDimensionsDefinition> cardDimensionDefinitions { get; set; } = [];

    /// <summary>The first dimensions that match the layout, else the last.</summary>
    public KRTCardDimensionsDefinition GetCardDimensionsForLayout(KRTLayout layout) =>
        cardDimensionDefinitions.FirstOrDefault(entry => KRTLayout.IsMatch(entry.targetLayout, layout)) ?? cardDimensionDefinitions[^1];
}
