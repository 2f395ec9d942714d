namespace Felt;

/// <summary>
/// A layout element sets the size that its object requests in a group. A value of -1, the default, leaves it to the object's graphic or
/// group. Along the group, flexible values are weights; across it, they are the fraction of the inner size to fill.
/// </summary>
public sealed class LayoutElement : Component
{
    private float _minWidth = -1, _minHeight = -1, _preferredWidth = -1, _preferredHeight = -1, _flexibleWidth = -1, _flexibleHeight = -1;
    private bool _ignore;

    public float MinWidth { get => _minWidth; set => Set(ref _minWidth, value); }

    public float MinHeight { get => _minHeight; set => Set(ref _minHeight, value); }

    public float PreferredWidth { get => _preferredWidth; set => Set(ref _preferredWidth, value); }

    public float PreferredHeight { get => _preferredHeight; set => Set(ref _preferredHeight, value); }

    public float FlexibleWidth { get => _flexibleWidth; set => Set(ref _flexibleWidth, value); }

    public float FlexibleHeight { get => _flexibleHeight; set => Set(ref _flexibleHeight, value); }

    /// <summary>When true, the group neither places this element nor reserves space for it.</summary>
    public bool Ignore { get => _ignore; set => Set(ref _ignore, value); }

    internal Measure Of(Axis axis) => axis == Axis.X
        ? new Measure(_minWidth, _preferredWidth, _flexibleWidth)
        : new Measure(_minHeight, _preferredHeight, _flexibleHeight);

    private void Set<T>(ref T field, T value) where T : struct, IEquatable<T>
    {
        if (field.Equals(value))
            return;
        field = value;
        Layout.ContentChanged(this);
    }
}
