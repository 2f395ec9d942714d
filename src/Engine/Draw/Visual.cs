namespace Felt;

/// <summary>
/// What draws itself without being part of the interface's layout. On the table cameras show it by its place; below a canvas
/// it is drawn in the order of the tree.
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

    /// <summary>Counts visuals in the order in which they first appeared.</summary>
    internal long Age { get; set; }

    protected internal override void OnEnable() => OnParentChanged();

    protected internal override void OnDisable() => Painter.Remove(this);

    protected internal override void OnParentChanged()
    {
        Painter.Remove(this);
        if (IsRunning && Transform is not RectTransform)
            Painter.Add(this);
    }

    /// <summary>Adds itself to a batch, faded by a group's alpha and cut by a mask.</summary>
    protected internal abstract void Draw(Batch batch, float alpha, Rect? clip);
}
