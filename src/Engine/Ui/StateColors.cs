using System.Numerics;

namespace Felt;

/// <summary>
/// How a control's state changes the look of a graphic. Colours multiply the graphic's own; a glow from -1 to 1 makes it
/// darker or lighter.
/// </summary>
public sealed record StateColors
{
    public Color Normal { get; init; } = Color.White;

    public Color Hover { get; init; } = Color.White;

    public Color Pressed { get; init; } = Color.White;

    public Color Disabled { get; init; } = Color.White;

    public float HoverGlow { get; init; }

    public float PressedGlow { get; init; }

    /// <summary>How far a pressed face moves down, in units.</summary>
    public float Sink { get; init; }

    /// <summary>Seconds from one state to the next.</summary>
    public float Fade { get; init; }

    /// <summary>The colour for a mixture of the states, which stand in the order normal, hover, pressed, disabled.</summary>
    internal Color Mix(Vector4 states) => (Color)(
        (Vector4)Normal * states.X + Lit(Hover, HoverGlow) * states.Y + Lit(Pressed, PressedGlow) * states.Z + (Vector4)Disabled * states.W);

    private static Vector4 Lit(Color color, float glow) => (Vector4)color * new Vector4(1 + glow, 1 + glow, 1 + glow, 1);
}

/// <summary>A further graphic that shows a control's state.</summary>
public sealed record Tint(Graphic Graphic, StateColors Colors);
