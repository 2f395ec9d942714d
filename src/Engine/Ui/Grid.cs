using System.Numerics;

namespace Felt;

/// <summary>
/// A grid places its children in cells of one size, row by row. Without a number of columns it uses as many as fit; a cell width or height
/// of 0 divides the available space.
/// </summary>
public class Grid : LayoutGroup
{
    private int _columns, _rows, _group;
    private float _groupGap;
    private Vector2 _cell, _gap;

    public int Columns { get => _columns; set => Set(ref _columns, value); }

    public int Rows { get => _rows; set => Set(ref _rows, value); }

    /// <summary>The gaps between columns (x) and between rows (y).</summary>
    public Vector2 Gap { get => _gap; set => Set(ref _gap, value); }

    /// <summary>The number of columns that stand together as a group; 0 for no groups. Only with a fixed number of columns.</summary>
    public int Group { get => _group; set => Set(ref _group, value); }

    /// <summary>How much wider the gap between two groups of columns is.</summary>
    public float GroupGap { get => _groupGap; set => Set(ref _groupGap, value); }

    public Vector2 Cell { get => _cell; set => Set(ref _cell, value); }

    protected internal override Measure Measure(Axis axis)
    {
        if (axis == Axis.X)
        {
            float cell = _cell.X > 0 ? _cell.X : Largest(axis);
            int columns = _columns > 0 ? _columns : _rows > 0 ? Lines(_rows) : Math.Max(1, Items.Length);
            return new Measure(Extent(axis, _columns > 0 ? columns : 1, cell) + PadOf(axis), Extent(axis, columns, cell) + PadOf(axis));
        }
        float height = Extent(axis, RowCount(), _cell.Y > 0 ? _cell.Y : Largest(axis)) + PadOf(axis);
        return new Measure(height, height);
    }

    protected internal override void Place(Axis axis)
    {
        int columns = ColumnCount(), lines = axis == Axis.X ? columns : RowCount();
        float room = RoomOf(axis), cell = axis == Axis.X ? _cell.X : _cell.Y;
        if (cell <= 0)
            cell = Math.Max(0, (room - Extent(axis, lines, 0)) / lines);
        float lead = Math.Max(0, room - Extent(axis, lines, cell)) * Lead(axis);
        for (int i = 0; i < Items.Length; i++)
            Put(Items[i], axis, lead + Start(axis, axis == Axis.X ? i % columns : i / columns, cell), cell);
    }

    private int ColumnCount()
    {
        if (_columns > 0)
            return _columns;
        if (_rows > 0)
            return Lines(_rows);
        return _cell.X > 0 ? Math.Max(1, (int)((RoomOf(Axis.X) + _gap.X + 0.01f) / (_cell.X + _gap.X))) : Math.Max(1, Items.Length);
    }

    private int RowCount() => _rows > 0 ? Math.Max(_rows, Lines(ColumnCount())) : Lines(ColumnCount());

    private int Lines(int perLine) => Math.Max(1, (Items.Length + perLine - 1) / perLine);

    private float Extent(Axis axis, int cells, float size) => Start(axis, cells - 1, size) + size;

    private float Start(Axis axis, int line, float size) =>
        line * (size + GapOf(axis)) + (axis == Axis.X && _group > 0 ? line / _group * _groupGap : 0);

    private float GapOf(Axis axis) => axis == Axis.X ? _gap.X : _gap.Y;

    private float Largest(Axis axis)
    {
        float largest = 0;
        foreach (RectTransform item in Items)
            largest = Math.Max(largest, Layout.Measure(item, axis).Preferred);
        return largest;
    }
}
