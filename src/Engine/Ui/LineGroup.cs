namespace Felt;

/// <summary>
/// A line group places its children in one row or column. When space is short, they shrink from their preferred towards their minimum
/// sizes; a surplus is shared by weight.
/// </summary>
public abstract class LineGroup(Axis along) : LayoutGroup
{
    private float[] _sizes = [];
    private float _gap;

    /// <summary>The gap between two children.</summary>
    public float Gap { get => _gap; set => Set(ref _gap, value); }

    protected internal override Measure Measure(Axis axis)
    {
        float minimum = 0, preferred = 0;
        foreach (RectTransform item in Items)
        {
            Measure wanted = Layout.Measure(item, axis);
            float natural = Math.Max(wanted.Minimum, wanted.Preferred);
            (minimum, preferred) = axis == along
                ? (minimum + wanted.Minimum, preferred + natural)
                : (Math.Max(minimum, wanted.Minimum), Math.Max(preferred, natural));
        }
        float fixedRoom = PadOf(axis) + (axis == along ? Gap * Math.Max(0, Items.Length - 1) : 0);
        return new Measure(minimum + fixedRoom, preferred + fixedRoom);
    }

    protected internal override void Place(Axis axis)
    {
        if (axis == along)
            PlaceAlong();
        else
            PlaceAcross(axis);
    }

    private void PlaceAcross(Axis axis)
    {
        float room = RoomOf(axis);
        foreach (RectTransform item in Items)
        {
            Measure wanted = Layout.Measure(item, axis);
            float size = wanted.Flexible > 0 ? room * Math.Min(1, wanted.Flexible) : Math.Min(room, wanted.Preferred);
            size = Math.Max(size, wanted.Minimum);
            Put(item, axis, (room - size) * Lead(axis), size);
        }
    }

    private void PlaceAlong()
    {
        int count = Items.Length;
        if (_sizes.Length < count)
            _sizes = new float[count * 2];
        Span<float> sizes = _sizes.AsSpan(0, count);
        float room = RoomOf(along) - Gap * Math.Max(0, count - 1);
        Share(sizes, room);
        float used = 0;
        foreach (float size in sizes)
            used += size;
        float at = Math.Max(0, room - used) * Lead(along);
        for (int i = 0; i < count; i++)
        {
            Put(Items[i], along, at, sizes[i]);
            at += sizes[i] + Gap;
        }
    }

    private void Share(Span<float> sizes, float room)
    {
        float minimum = 0, natural = 0;
        foreach (RectTransform item in Items)
        {
            Measure wanted = Layout.Measure(item, along);
            minimum += wanted.Minimum;
            natural += Math.Max(wanted.Minimum, wanted.Preferred);
        }
        if (natural > room)
        {
            float part = natural > minimum ? Math.Clamp((room - minimum) / (natural - minimum), 0, 1) : 0;
            for (int i = 0; i < sizes.Length; i++)
            {
                Measure wanted = Layout.Measure(Items[i], along);
                sizes[i] = wanted.Minimum + Math.Max(0, wanted.Preferred - wanted.Minimum) * part;
            }
            return;
        }
        Stretch(sizes, room);
    }

    // Each item gets its preferred size and a share of the surplus. An item that would end below its minimum gets the minimum instead, and
    // the others share again: so equal weights give equal sizes as long as the contents allow it.
    private void Stretch(Span<float> sizes, float room)
    {
        sizes.Fill(-1);
        for (bool again = true; again;)
        {
            float surplus = room, weights = 0;
            for (int i = 0; i < sizes.Length; i++)
            {
                Measure wanted = Layout.Measure(Items[i], along);
                surplus -= sizes[i] >= 0 ? sizes[i] : wanted.Preferred;
                weights += sizes[i] >= 0 ? 0 : wanted.Flexible;
            }
            again = false;
            for (int i = 0; i < sizes.Length && !again; i++)
            {
                Measure wanted = Layout.Measure(Items[i], along);
                if (sizes[i] < 0 && wanted.Preferred + surplus * wanted.Flexible / Math.Max(1, weights) < wanted.Minimum)
                {
                    sizes[i] = wanted.Minimum;
                    again = true;
                }
            }
            if (again)
                continue;
            for (int i = 0; i < sizes.Length; i++)
            {
                Measure wanted = Layout.Measure(Items[i], along);
                if (sizes[i] < 0)
                    sizes[i] = wanted.Preferred + surplus * wanted.Flexible / Math.Max(1, weights);
            }
        }
    }
}

/// <summary>A row places its children from left to right.</summary>
public class Row() : LineGroup(Axis.X);

/// <summary>A column places its children from top to bottom.</summary>
public class Column() : LineGroup(Axis.Y);
