/*
 * Holds a color as four floats and converts it to and from hex text, a vector and the packed form
 * for vertices. Arithmetic does not clamp; only packing and formatting limit components to 0 to 1,
 * so both lose brighter values.
 */
using System.Globalization;
using System.Numerics;

namespace Felt;

/// <summary>A color with components from 0 to 1, not premultiplied. Values above 1 are kept until a vertex is written.</summary>
public readonly record struct Color(float R, float G, float B, float A = 1)
{
    public static readonly Color White = new(1, 1, 1), Black = new(0, 0, 0), Clear = new(0, 0, 0, 0);

    public Color WithAlpha(float alpha) => this with { A = alpha };

    /// <summary>
    /// The factor is not clamped, so one outside 0 to 1 extrapolates.
    /// </summary>
    public static Color Lerp(Color from, Color to, float factor) => (Color)Vector4.Lerp((Vector4)from, (Vector4)to, factor);

    public static Color operator *(Color a, Color b) => new(a.R * b.R, a.G * b.G, a.B * b.B, a.A * b.A);

    /// <summary>
    /// Red is element 0 and alpha element 3; color curves index the vector in this order.
    /// </summary>
    public static explicit operator Vector4(Color c) => new(c.R, c.G, c.B, c.A);

    public static explicit operator Color(Vector4 v) => new(v.X, v.Y, v.Z, v.W);

    /// <summary>Parses "#RGB", "#RGBA", "#RRGGBB" or "#RRGGBBAA".</summary>
    public static Color Parse(string text) =>
        TryParse(text, out Color color) ? color : throw new FormatException($"'{text}' is no colour.");

    public static bool TryParse(ReadOnlySpan<char> text, out Color color)
    {
        // On failure the result is white.
        color = White;
        if (text.Length is not (4 or 5 or 7 or 9) || text[0] != '#' ||
            !uint.TryParse(text[1..], NumberStyles.HexNumber, CultureInfo.InvariantCulture, out uint bits))
            return false;
        bool brief = text.Length < 7;
        // The first digits are the highest bits, so the shift falls as i grows. "#F80" has 3 parts
        // of 4 bits: shifts 8, 4 and 0 give 15/15, 8/15 and 0. Alpha keeps its initial 1 when the
        // text has none.
        int step = brief ? 4 : 8, parts = brief ? text.Length - 1 : (text.Length - 1) / 2;
        float full = brief ? 15 : 255;
        Span<float> values = [1, 1, 1, 1];
        for (int i = 0; i < parts; i++)
            values[i] = ((bits >> ((parts - 1 - i) * step)) & (uint)full) / full;
        color = new Color(values[0], values[1], values[2], values[3]);
        return true;
    }

    /// <summary>Packs the color as vertices store it: eight bits per component, premultiplied, red in the lowest byte.</summary>
    public uint Premultiplied()
    {
        float a = Math.Clamp(A, 0, 1);
        // Color is clamped only after multiplying by alpha, so a red of 2 at alpha 0.5 still packs
        // as 255. Adding 0.5 makes the truncating casts round: (1, 0.5, 0, 0.5) packs as
        // 0x80004080.
        Vector4 parts = Vector4.Clamp(new Vector4(R * a, G * a, B * a, a), Vector4.Zero, Vector4.One) * 255 + new Vector4(0.5f);
        return (uint)parts.X | (uint)parts.Y << 8 | (uint)parts.Z << 16 | (uint)parts.W << 24;
    }

    public override string ToString()
    {
        // Writes the components without premultiplying, in a form that Parse reads back, rounded
        // to 256 levels.
        return $"#{Byte(R):X2}{Byte(G):X2}{Byte(B):X2}{Byte(A):X2}";
        static int Byte(float value) => (int)(Math.Clamp(value, 0, 1) * 255 + 0.5f);
    }
}
