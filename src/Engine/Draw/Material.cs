namespace Felt;

/// <summary>What a mesh is covered with. It is shared: a change reaches every user, see <see cref="Copy"/>.</summary>
public sealed class Material
{
    private Texture? _texture;
    private Color _color = Color.White, _glow;

    public Material() { }

    public Material(Texture? texture) => _texture = texture;

    /// <summary>Without one the mesh shows plain colour.</summary>
    public Texture? Texture
    {
        get => _texture;
        set
        {
            _texture = value;
            Painter.Invalidate();
        }
    }

    /// <summary>Multiplies the texture and the mesh's own colours.</summary>
    public Color Color
    {
        get => _color;
        set
        {
            _color = value;
            Painter.Invalidate();
        }
    }

    /// <summary>Light that is added where the texture is; none by default.</summary>
    public Color Glow
    {
        get => _glow;
        set
        {
            _glow = value;
            Painter.Invalidate();
        }
    }

    public Material Copy() => new(_texture) { Color = _color, Glow = _glow };
}
