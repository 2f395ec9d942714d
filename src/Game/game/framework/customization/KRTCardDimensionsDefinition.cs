/*
 * Holds card and shadow proportions for one layout; KRTCardGraphicsDefinition picks the first
 * matching entry.
 */
using KRT.UI;

namespace KRT.Common;

public sealed class KRTCardDimensionsDefinition
{
    public float cardWidthHeightRatio { get; set; }

    public float cardShadowHeight { get; set; }

    public float cardShadowWidthHeightRatio { get; set; }

    public KRTLayout targetLayout { get; set; } = new();
}
