namespace Wendrel;

/// <summary>The portrait positioner: foundations, waste and stock in one row above the tableau.</summary>
public sealed class WendrelPlayfieldPortraitPositioner(WendrelPlayfield playfield) : WendrelPlayfieldPositionerBase(playfield)
{
    protected override void LayoutForOrientation(Rect area, WendrelPlayfieldLayoutValues values)
    {
        const int count = GameLogic.NUM_TABLEAUSTACKS;
        float half = cardRect.Width / 2;
        values.tableauXSpread = Window.IsTablet ? 1 : 0;
        float gaps = (count - 1) * values.tableauXSpread;
        // In a narrow window the rounded-up width would push the outer cards over the edge.
        values.stackWidth = Math.Min(values.stackWidth, MathF.Floor((area.Width - gaps) / count));
        float column = values.stackWidth, pitch = column + values.tableauXSpread;
        values.tableauXStart = half + area.X + MathF.Round((area.Width - (count * values.stackWidth + gaps)) / 2);
        float top = area.Top - TOP_BUFFER * area.Height - cardRect.Height / 2;
        values.foundationYStart = values.stockYStart = values.wasteYStart = top;
        values.tableauYStart = top - (cardRect.Height + MathF.Floor(area.Width / 20));
        values.foundationXSpread = pitch;
        values.toolbarToggleY = top - cardRect.Height / 2;
        // The waste's fan is centered over two columns.
        float wasteShift = MathF.Floor((2 * column - (2 * values.wasteXOffset + cardRect.Width)) / 2);
        values.foundationXStart = values.tableauXStart + (IsRightHanded ? 0 : 3 * pitch);
        values.stockXStart = values.tableauXStart + (IsRightHanded ? 6 * pitch : 0);
        values.wasteXStart = values.tableauXStart + (IsRightHanded ? 4 : 1) * pitch + wasteShift;
    }
}
