using System.Numerics;

namespace Felt;

/// <summary>An image shows a sprite over its rectangle, or plain color when the sprite is null.</summary>
public class Image : Graphic
{
    private Sprite? _sprite;
    private bool _keepAspect;
    private float _unit = 1;

    public Image() => Hit = true;

    public Sprite? Sprite
    {
        get => _sprite;
        set
        {
            if (_sprite == value)
                return;
            bool resized = _sprite?.Size != value?.Size;
            _sprite = value;
            Changed();
            if (resized)
                Layout.ContentChanged(this);
        }
    }

    /// <summary>Shows the whole sprite undistorted, as large as fits.</summary>
    public bool KeepAspect
    {
        get => _keepAspect;
        set
        {
            if (_keepAspect == value)
                return;
            _keepAspect = value;
            Changed();
        }
    }

    /// <summary>Canvas units per unit of the sprite: its natural size and the border of a nine-slice grow with it.</summary>
    public float Unit
    {
        get => _unit;
        set
        {
            if (_unit == value)
                return;
            _unit = value;
            Changed();
            Layout.ContentChanged(this);
        }
    }

    protected override void Build(Mesh mesh) => AddSprite(mesh, Edges, Color.White, Color.White, Sink);

    /// <summary>
    /// Adds the sprite over an area, with a gradient from foot to top; a nine-slice keeps its border. A sink lowers the sprite by
    /// compressing its lower border, so that its bottom edge stays in place.
    /// </summary>
    protected void AddSprite(Mesh mesh, Rect area, Color foot, Color top, float sink = 0)
    {
        float slice = _sprite?.Slice * _unit ?? 0;
        if (slice <= 0 && sink <= 0)
        {
            AddPart(area, new Rect(0, 0, 1, 1));
            return;
        }
        Vector2 size = _sprite?.Size * _unit ?? area.Size;
        // An area smaller than the borders shrinks them.
        float border = Math.Min(slice, Math.Min(area.Width, area.Height) / 2);
        Span<float> x = [area.X, area.X + border, area.Right - border, area.Right];
        Span<float> u = [0, slice / size.X, 1 - slice / size.X, 1];
        // A narrow strip at the bottom stays visible when the face is lowered.
        sink = Math.Min(sink, border / 2);
        float rest = sink > 0 ? 4 : 0;
        Span<float> y = [area.Y, area.Y + rest, area.Y + Math.Max(rest, border - sink), area.Top - border - sink, area.Top - sink];
        Span<float> v = [0, sink > 0 ? (rest + sink) / size.Y : 0, slice / size.Y, 1 - slice / size.Y, 1];
        for (int row = rest > 0 ? 0 : 1; row < 4; row++)
        {
            for (int column = 0; column < 3; column++)
            {
                Rect part = Felt.Rect.Between(new Vector2(x[column], y[row]), new Vector2(x[column + 1], y[row + 1]));
                if (part.Width > 0 && part.Height > 0)
                    AddPart(part, Felt.Rect.Between(new Vector2(u[column], v[row]), new Vector2(u[column + 1], v[row + 1])));
            }
        }

        void AddPart(Rect part, Rect uv)
        {
            int first = mesh.Positions.Length;
            Color low = At(part.Y), high = At(part.Top);
            mesh.Add(new Vector3(part.X, part.Y, 0), new Vector2(uv.X, uv.Y), low);
            mesh.Add(new Vector3(part.X, part.Top, 0), new Vector2(uv.X, uv.Top), high);
            mesh.Add(new Vector3(part.Right, part.Top, 0), new Vector2(uv.Right, uv.Top), high);
            mesh.Add(new Vector3(part.Right, part.Y, 0), new Vector2(uv.Right, uv.Y), low);
            mesh.Triangle(first, first + 1, first + 2);
            mesh.Triangle(first, first + 2, first + 3);
        }

        Color At(float height) => foot == top ? foot : Color.Lerp(foot, top, area.Height <= 0 ? 0 : (height - area.Y) / area.Height);
    }

    protected override Patch GetPatch(Vector2 pixels)
    {
        if (_sprite is null)
            return default;
        // A nine-slice keeps its own size however large the rectangle is.
        return _sprite.At(_sprite.Slice > 0 ? _sprite.Size * _unit * Resolution : pixels);
    }

    protected internal override Measure? Measure(Axis axis)
    {
        if (_sprite is null || _sprite.Slice > 0)
            return null;
        float size = axis == Axis.X ? _sprite.Size.X : _sprite.Size.Y;
        size *= _unit;
        return new Measure(size, size);
    }

    private protected override Rect Edges
    {
        get
        {
            Rect area = Rect.Area;
            if (!_keepAspect || _sprite is null || area.Width <= 0 || area.Height <= 0)
                return area;
            Vector2 size = _sprite.Size * Math.Min(area.Width / _sprite.Size.X, area.Height / _sprite.Size.Y);
            return new Rect(area.Center.X - size.X / 2, area.Center.Y - size.Y / 2, size.X, size.Y);
        }
    }
}
