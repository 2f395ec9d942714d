namespace Felt;

/// <summary>
/// The material of a mesh: texture, color and glow. It is shared, so a change affects every renderer using it; see <see cref="Copy"/>.
/// </summary>
public sealed class Material
{
    private Texture? _texture;
    private Color _color = Color.White, _glow;

    public Material() { }

    public Material(Texture? texture) => _texture = texture;

    /// <summary>When null, the mesh is drawn in plain color.</summary>
    public Texture? Texture
    {
        get => _texture;
        set
        {
            _texture = value;
            Painter.Invalidate();
        }
    }

    /// <summary>Multiplies the texture and the vertex colors.</summary>
    public Color Color
    {
        get => _color;
        set
        {
            _color = value;
            Painter.Invalidate();
        }
    }

    /// <summary>A color added where the texture is opaque; clear by default.</summary>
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
