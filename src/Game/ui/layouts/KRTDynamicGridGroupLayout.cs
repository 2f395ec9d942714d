/*
 * Measures and places children in a grid, one axis at a time. Columns and Rows derive the grid's
 * size from the constraints and the child count, and both passes rely on them. Children fill row
 * by row if columns are constrained, otherwise column by column; Measure and Place must agree on
 * that order, or sizes would be computed for the wrong neighbours.
 */
namespace KRT.UI;

/// <summary>A grid layout whose cells share all the available space. The number of columns or of rows is fixed.</summary>
public class KRTDynamicGridGroupLayout : LayoutGroup
{
    public enum Corner { UpperLeft, UpperRight, LowerLeft, LowerRight }

    /// <summary>The corner of the first child.</summary>
    public Corner startCorner { get; set => Set(ref field, value); }

    /// <summary>The gap between columns (X) and between rows (Y).</summary>
    public Vector2 spacing { get; set => Set(ref field, value); }

    // At least one of the two must be above 0.
    public int rowConstraint;
    /// <summary>
    /// While this is above 0 it decides the fill order, even if rowConstraint is set too. Set it to
    /// 0 to fill column by column.
    /// </summary>
    public int columnConstraint = 3;

    public bool areRowsConstrained => rowConstraint > 0;

    public bool areColumnsConstrained => columnConstraint > 0;

    /// <summary>-1 if unlimited.</summary>
    public int maxNumElements => areRowsConstrained && areColumnsConstrained ? rowConstraint * columnConstraint : -1;

    /// <summary>The largest sum of a row's children, or of a column's.</summary>
    protected override Measure Measure(Axis axis)
    {
        (int perLine, int lineCount) = axis == Axis.X ? (Columns, Rows) : (Rows, Columns);
        // True if consecutive children lie along the measured axis, as they do for X when columns
        // are constrained.
        bool isFilledAlong = areColumnsConstrained == (axis == Axis.X);
        float gap = GapOf(axis);
        Measure largest = default;
        for (int line = 0; line < lineCount; line++)
        {
            // Starts one gap below zero because each child adds a gap, so three children count two
            // gaps.
            var sum = new Measure(-gap, -gap);
            for (int i = 0; i < perLine; i++)
            {
                // With 3 columns, row 1 holds children 3, 4, 5 and column 1 holds 1, 4, 7.
                int index = isFilledAlong ? line * perLine + i : i * lineCount + line;
                if (index >= Items.Length)
                    break;
                Measure item = Layout.Measure(Items[index], axis);
                sum = new Measure(sum.Minimum + gap + item.Minimum, sum.Preferred + gap + item.Preferred, sum.Flexible + item.Flexible);
            }
            largest = new Measure(
                Math.Max(largest.Minimum, sum.Minimum), Math.Max(largest.Preferred, sum.Preferred),
                Math.Max(largest.Flexible, sum.Flexible));
        }
        return new Measure(largest.Minimum + PadOf(axis), largest.Preferred + PadOf(axis), largest.Flexible);
    }

    protected override void Place(Axis axis)
    {
        int columns = Columns, rows = Rows, count = axis == Axis.X ? columns : rows;
        // An empty grid would otherwise divide by zero below.
        if (count == 0)
            return;
        // A room of 320 with gaps of 10 and 3 columns gives cells of (320 - 20) / 3 = 100.
        float gap = GapOf(axis), cell = MathF.Ceiling((RoomOf(axis) - gap * (count - 1)) / count);
        bool isMirrored = axis == Axis.X
            ? startCorner is Corner.UpperRight or Corner.LowerRight
            : startCorner is Corner.LowerLeft or Corner.LowerRight;
        for (int i = 0; i < Items.Length; i++)
        {
            int column = areColumnsConstrained ? i % columns : i / rows, row = areColumnsConstrained ? i / columns : i % rows;
            int place = axis == Axis.X ? column : row;
            // Mirroring counts from the far end: the first of 3 columns then starts at 2 * 110 =
            // 220.
            Put(Items[i], axis, (isMirrored ? count - 1 - place : place) * (cell + gap), cell);
        }
    }

    private int Columns => areColumnsConstrained ? Math.Min(columnConstraint, Items.Length) : Lines(rowConstraint);

    private int Rows => areRowsConstrained ? Math.Min(rowConstraint, Items.Length) : Lines(columnConstraint);

    /// <summary>
    /// Division rounded up: 7 children at 3 per line need (7 + 2) / 3 = 3 lines. The lower bound of
    /// 1 prevents a division by zero.
    /// </summary>
    private int Lines(int perLine) => (Items.Length + Math.Max(1, perLine) - 1) / Math.Max(1, perLine);

    private float GapOf(Axis axis) => axis == Axis.X ? spacing.X : spacing.Y;
}
