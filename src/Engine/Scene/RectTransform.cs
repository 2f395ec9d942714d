using System.Numerics;

namespace Felt;

/// <summary>
/// The transform of a UI element: a rectangle placed relative to its parent's. Anchors are fractions of the parent, the pivot is a fraction
/// of the rectangle itself, and <see cref="AnchoredPosition"/> is the offset from the anchored point to the pivot. All other members derive
/// from these and <see cref="SizeDelta"/>.
/// </summary>
public sealed class RectTransform : Transform
{
    private Vector2 _anchorMin = new(0.5f), _anchorMax = new(0.5f), _pivot = new(0.5f), _anchored, _sizeDelta;
    private float _z;

    internal RectTransform(SceneObject owner) : base(owner) { }

    /// <summary>The layout's cached data for this element.</summary>
    internal LayoutNode Node { get; } = new();

    public Vector2 AnchorMin { get => _anchorMin; set => Set(ref _anchorMin, value); }

    public Vector2 AnchorMax { get => _anchorMax; set => Set(ref _anchorMax, value); }

    /// <summary>The point that position, rotation and scale refer to. Setting it moves the element, see <see cref="SetPivot"/>.</summary>
    public Vector2 Pivot { get => _pivot; set => Set(ref _pivot, value); }

    public Vector2 AnchoredPosition { get => _anchored; set => Set(ref _anchored, value); }

    public Vector2 SizeDelta { get => _sizeDelta; set => Set(ref _sizeDelta, value); }

    /// <summary>The offset from the lower left anchor to the lower left corner.</summary>
    public Vector2 LowOffset
    {
        get => _anchored - _sizeDelta * _pivot;
        set => SetOffsets(value, HighOffset);
    }

    /// <summary>The offset from the upper right anchor to the upper right corner.</summary>
    public Vector2 HighOffset
    {
        get => _anchored + _sizeDelta * (Vector2.One - _pivot);
        set => SetOffsets(LowOffset, value);
    }

    public Vector2 Size => (_anchorMax - _anchorMin) * ParentSize + _sizeDelta;

    public float Width => Size.X;

    public float Height => Size.Y;

    /// <summary>The rectangle in local space.</summary>
    public Rect Area
    {
        get
        {
            Vector2 size = Size;
            return new Rect(-size.X * _pivot.X, -size.Y * _pivot.Y, size.X, size.Y);
        }
    }

    private RectTransform? ParentRect => Object.Parent?.Transform as RectTransform;

    private Vector2 ParentSize => ParentRect?.Size ?? Vector2.Zero;

    /// <summary>Gives the element this size, whatever its anchors.</summary>
    public void SetSize(Vector2 size) => SizeDelta = size - (_anchorMax - _anchorMin) * ParentSize;

    public void SetWidth(float width) => SetSize(new Vector2(width, Size.Y));

    public void SetHeight(float height) => SetSize(new Vector2(Size.X, height));

    public void SetPivot(Vector2 pivot, bool keepPlace)
    {
        Vector2 moved = (pivot - _pivot) * Size * new Vector2(LocalScale.X, LocalScale.Y);
        Vector3 turned = Vector3.Transform(new Vector3(moved, 0), LocalRotation);
        Vector3 place = LocalPosition;
        Pivot = pivot;
        if (keepPlace)
            LocalPosition = place + turned;
    }

    /// <summary>World corners: bottom left, top left, top right, bottom right.</summary>
    public void Corners(Span<Vector3> corners)
    {
        Rect area = Area;
        corners[0] = ToWorld(new Vector3(area.X, area.Y, 0));
        corners[1] = ToWorld(new Vector3(area.X, area.Top, 0));
        corners[2] = ToWorld(new Vector3(area.Right, area.Top, 0));
        corners[3] = ToWorld(new Vector3(area.Right, area.Y, 0));
    }

    /// <summary>Whether a point in pixels from the window's lower left lies inside.</summary>
    public bool Contains(Vector2 screenPoint) =>
        Area.Contains(ToLocal(new Vector3(Window.ToWorld(screenPoint), 0)));

    private protected override Vector3 GetLocalPosition()
    {
        if (ParentRect is not { } parent)
            return new Vector3(_anchored, _z);
        Vector2 at = parent.Size * (_anchorMin + (_anchorMax - _anchorMin) * _pivot - parent._pivot) + _anchored;
        return new Vector3(at, _z);
    }

    private protected override void SetLocalPosition(Vector3 value)
    {
        Vector3 now = GetLocalPosition();
        _z = value.Z;
        _anchored += new Vector2(value.X - now.X, value.Y - now.Y);
        MarkStale();
    }

    internal override void ParentChanged()
    {
        base.ParentChanged();
        Layout.RectChanged(this);
    }

    private void SetOffsets(Vector2 low, Vector2 high)
    {
        if (!IsAlive)
            return;
        _sizeDelta = high - low;
        _anchored = low + _sizeDelta * _pivot;
        Changed();
    }

    private void Set(ref Vector2 field, Vector2 value)
    {
        if (!IsAlive || field == value)
            return;
        field = value;
        Changed();
    }

    private void Changed()
    {
        MarkStale();
        Layout.RectChanged(this);
    }
}
