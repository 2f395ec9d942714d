using KRT.UI;

namespace KRT.Common;

/// <summary>Card designs with the cards' proportions for each kind of screen.</summary>
public sealed class KRTCardGraphicsDefinition
{
    public IReadOnlyList<KRTCardFaceDefinition> cardFaces { get; set; } = [];

    public IReadOnlyList<KRTCardBackDefinition> cardBacks { get; set; } = [];

    public IReadOnlyList<KRTCardShadowDefinition> shadows { get; set; } = [];

    public IReadOnlyList<KRTCardDimensionsDefinition> cardDimensionDefinitions { get; set; } = [];

    /// <summary>The first that is made for this kind of screen, else the last.</summary>
    public KRTCardDimensionsDefinition GetCardDimensionsForLayout(KRTLayout layout) =>
        cardDimensionDefinitions.FirstOrDefault(entry => KRTLayout.IsMatch(entry.targetLayout, layout)) ?? cardDimensionDefinitions[^1];
}
