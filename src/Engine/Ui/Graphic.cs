using System.Numerics;

namespace Felt;

/// <summary>
/// A graphic: a visible element of a canvas. For a custom shape override <see cref="Build"/>; it runs again only after <see
/// cref="Changed"/> or when the rectangle has a new size.
/// </summary>
public abstract class Graphic : Component
{
    private readonly Mesh _mesh = new();
    private Color _color = Color.White, _glow = Color.Clear, _tint = Color.White;
    private Rect _area;
    private bool _stale = true;
    private float _sink;
    private RestingScale _scale;

    /// <summary>Multiplies what is drawn.</summary>
    public Color Color { get => _color; set => Set(ref _color, value); }

    /// <summary>A color added where the graphic is opaque; clear by default.</summary>
    public Color Glow { get => _glow; set => Set(ref _glow, value); }

    /// <summary>Whether it catches the pointer, whatever its alpha.</summary>
    public bool Hit { get; set; }

    /// <summary>The tint from a control's state. Components above 1 lighten.</summary>
    public Color Tint { get => _tint; set => Set(ref _tint, value); }

    /// <summary>How far the control on this object has lowered its face, in units.</summary>
    protected internal float Sink
    {
        get => _sink;
        internal set
        {
            if (_sink == value)
                return;
            _sink = value;
            Changed();
        }
    }

    /// <summary>Marks the mesh for rebuilding.</summary>
    public void Changed()
    {
        _stale = true;
        Painter.Invalidate();
    }

    /// <summary>Adds the shape to an empty mesh, in units of this object's space (see <see cref="RectTransform.Area"/>).</summary>
    protected virtual void Build(Mesh mesh) => mesh.Add(Rect.Area, new Rect(0, 0, 1, 1));

    /// <summary>The patch of texture for the shape at this size in pixels; the default is plain color.</summary>
    protected virtual Patch GetPatch(Vector2 pixels) => default;

    /// <summary>The size that the content requests, or null when it has no preference.</summary>
    protected internal virtual Measure? Measure(Axis axis) => null;

    /// <summary>Whether an animation is currently changing the scale.</summary>
    private protected bool IsScaling => _scale.IsMoving;

    /// <summary>Pixels per unit while nothing is animated.</summary>
    private protected Vector2 Resolution => _scale.Rest;

    /// <summary>The part of the rectangle whose edges are snapped to whole pixels.</summary>
    private protected virtual Rect Edges => _area;

    internal virtual void Draw(Batch batch, Canvas canvas, in GraphicPlace place)
    {
        Rect area = Rect.Area;
        if (area != _area)
        {
            _area = area;
            _stale = true;
        }
        Matrix4x4 world = Rect.World;
        world.M41 += place.Shift.X;
        world.M42 += place.Shift.Y;
        if (!Pixels.IsVisible(area, world, place.Clip))
            return;
        if (TakeStale())
        {
            _mesh.Clear();
            Build(_mesh);
        }
        if (_mesh.Triangles.IsEmpty)
            return;
        UpdateRestingScale(world, canvas);
        Vector2 size = Edges.Size * Resolution;
        if (!IsScaling)
            size = Pixels.Snap(ref world, Edges);
        var (tint, glow) = Shade(place.Alpha, _color);
        batch.Add(_mesh, world, GetPatch(size), tint, glow, place.Clip);
    }

    /// <summary>Returns whether the mesh has to be rebuilt, and clears that flag.</summary>
    private protected bool TakeStale()
    {
        bool stale = _stale;
        _stale = false;
        return stale;
    }

    private protected void UpdateRestingScale(in Matrix4x4 world, Canvas canvas) => _scale.Update(world, canvas);

    /// <summary>Combines a color with the control's state and the groups' alpha into the tint and glow to draw with.</summary>
    private protected (Color Tint, Color Glow) Shade(float alpha, Color color)
    {
        Vector4 state = (Vector4)_tint, darker = Vector4.Min(state, Vector4.One), lighter = state - darker;
        Color tint = color * (Color)darker;
        Vector4 light = (Vector4)_glow * _glow.A + lighter;
        var glow = new Color(light.X, light.Y, light.Z, light is { X: 0, Y: 0, Z: 0 } ? 0 : 1);
        return (tint with { A = Math.Clamp(tint.A, 0, 1) * alpha }, glow);
    }

    private static void Set(ref Color field, Color value)
    {
        if (field == value)
            return;
        field = value;
        Painter.Invalidate();
    }
}
