using System.Numerics;

namespace Felt;

/// <summary>How letters are painted. Lengths are units; what is not set is not painted, or left to the label's colour.</summary>
public sealed record TextLook
{
    /// <summary>The letters' own colour, at their top when <see cref="FillFoot"/> is set too.</summary>
    public Color? Fill { get; init; }

    public Color? FillFoot { get; init; }

    public Color? Outline { get; init; }

    public float OutlineWidth { get; init; }

    public Color? Shadow { get; init; }

    /// <summary>y up.</summary>
    public Vector2 ShadowOffset { get; init; }

    public float ShadowBlur { get; init; }
}
