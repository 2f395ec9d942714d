namespace Felt;

/// <summary>A patch: a part of a texture, in uv coordinates.</summary>
public readonly record struct Patch(Texture? Texture, Rect Uv)
{
    public static implicit operator Patch(Texture? texture) => new(texture, new Rect(0, 0, 1, 1));
}
