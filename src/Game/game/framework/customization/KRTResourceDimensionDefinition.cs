/*
 * Gives a layout variant its own two-dimensional size, so a design's dimensions can differ between
 * layouts.
 */
namespace KRT.Common;

public class KRTResourceDimensionDefinition : KRTLayoutDefinition
{
    public Vector2 resourceDimensions { get; set; }
}
