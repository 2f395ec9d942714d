using KRT.Extensions;

namespace Wendrel;

/// <summary>The layout values that depend on the orientation. Positions are the centers of stacks, in world units.</summary>
public sealed class WendrelPlayfieldLayoutValues
{
    public float stackWidth, tableauXSpread, tableauXStart, tableauYStart;
    public float foundationXStart, foundationYStart, foundationXSpread, foundationYSpread;
    public float stockXStart, stockYStart, wasteXStart, wasteYStart, wasteXOffset;
    public float toolbarToggleY;
    public float floatingButtonsX, floatingButtonsY;
    public PivotPreset floatingButtonsPivot;
}
