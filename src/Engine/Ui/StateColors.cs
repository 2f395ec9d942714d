using System.Numerics;

namespace Felt;

/// <summary>The state colors of a control, which multiply a graphic's own color. A glow from -1 to 1 makes it darker or lighter.</summary>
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

    /// <summary>The duration of a state transition in seconds.</summary>
    public float Fade { get; init; }

    /// <summary>Blends the states' colors by weights in the order normal, hover, pressed, disabled.</summary>
    internal Color Mix(Vector4 states) => (Color)(
        (Vector4)Normal * states.X + Lit(Hover, HoverGlow) * states.Y + Lit(Pressed, PressedGlow) * states.Z
        + (Vector4)Disabled * states.W);

    private static Vector4 Lit(Color color, float glow) => (Vector4)color * new Vector4(1 + glow, 1 + glow, 1 + glow, 1);
}

/// <summary>An additional graphic that is tinted by a control's state.</summary>
public sealed record Tint(Graphic Graphic, StateColors Colors);
