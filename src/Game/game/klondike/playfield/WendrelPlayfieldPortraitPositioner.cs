namespace Wendrel;

/// <summary>A tall window: foundations, waste and stock in one row, exactly over the columns of the tableau.</summary>
public sealed class WendrelPlayfieldPortraitPositioner(WendrelPlayfield playfield) : WendrelPlayfieldPositionerBase(playfield)
{
    protected override void LayoutForOrientation(Rect area, WendrelPlayfieldLayoutValues values)
    {
        const int count = GameLogic.NUM_TABLEAUSTACKS;
        float half = cardRect.Width / 2;
        values.tableauXSpread = Window.IsTablet ? 1 : 0;
        // In a narrow window the gaps give way, so that no card touches the edge.
        float widestGap = MathF.Floor((area.Width - count * cardRect.Width) / (count + 1));
        values.stackWidth = Math.Min(values.stackWidth, cardRect.Width + widestGap - values.tableauXSpread);
        float pitch = values.stackWidth + values.tableauXSpread;
        // Both outer cards are equally far from the window's edges.
        values.tableauXStart = half + area.X + MathF.Round((area.Width - ((count - 1) * pitch + cardRect.Width)) / 2);
        float top = area.Top - TOP_BUFFER * area.Height - cardRect.Height / 2;
        values.foundationYStart = values.stockYStart = values.wasteYStart = top;
        values.tableauYStart = top - (cardRect.Height + MathF.Floor(area.Width / 20));
        values.foundationXSpread = pitch;
        values.toolbarToggleY = top - cardRect.Height / 2;
        // The waste's fan lies in the middle of two columns.
        float wasteShift = MathF.Floor((2 * pitch - (2 * values.wasteXOffset + cardRect.Width)) / 2);
        values.foundationXStart = values.tableauXStart + (IsRightHanded ? 0 : 3 * pitch);
        values.stockXStart = values.tableauXStart + (IsRightHanded ? 6 * pitch : 0);
        values.wasteXStart = values.tableauXStart + (IsRightHanded ? 4 : 1) * pitch + wasteShift;
    }
}
