namespace Felt;

/// <summary>
/// A visual is a component that draws itself and takes no part in UI layout. Outside a canvas, cameras draw it by its position; below a
/// canvas, it is drawn in tree order.
/// </summary>
public abstract class Visual : Component
{
    private int _order;

    /// <summary>Among visuals of equal depth, lower ones are drawn first; then older ones.</summary>
    public int Order
    {
        get => _order;
        set
        {
            _order = value;
            Painter.Invalidate();
        }
    }

    public abstract Bounds WorldBounds { get; }

    /// <summary>A sequence number, assigned when the visual is first shown.</summary>
    internal long Age { get; set; }

    protected internal override void OnEnable() => OnParentChanged();

    protected internal override void OnDisable() => Painter.Remove(this);

    protected internal override void OnParentChanged()
    {
        Painter.Remove(this);
        if (IsRunning && Transform is not RectTransform)
            Painter.Add(this);
    }

    /// <summary>Adds the visual to a batch, faded by a group's alpha and clipped by a mask.</summary>
    protected internal abstract void Draw(Batch batch, float alpha, Rect? clip);
}
