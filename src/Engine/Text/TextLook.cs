using System.Numerics;

namespace Felt;

/// <summary>
/// The look of a text: fill, outline and shadow. Lengths are in units. A null outline or shadow is not drawn; a null fill uses the label's
/// color.
/// </summary>
public sealed record TextLook
{
    /// <summary>The glyphs' fill color; with <see cref="FillFoot"/>, the top color of a gradient.</summary>
    public Color? Fill { get; init; }

    public Color? FillFoot { get; init; }

    public Color? Outline { get; init; }

    public float OutlineWidth { get; init; }

    public Color? Shadow { get; init; }

    /// <summary>Positive y is up.</summary>
    public Vector2 ShadowOffset { get; init; }

    public float ShadowBlur { get; init; }
}
