/*
 * Animates a color as four number curves, one for each component in the order red, green, blue,
 * alpha. Parsing rewrites the text once per component and leaves key times, smoothing and the mode
 * word to the number curve, so the four parts share their times and any one gives the length.
 * Empty text gives length 0 and a fully transparent black.
 */
using System.Globalization;
using System.Numerics;

namespace Felt;

/// <summary>A color curve over time. Keys are "time:#RRGGBBAA"; the rest of the syntax is that of <see cref="Curve.Parse"/>.</summary>
public sealed class ColorCurve
{
    private readonly Curve[] _parts;

    private ColorCurve(Curve[] parts) => _parts = parts;

    public float Length => _parts[0].Length;

    public Color At(float time) => new(_parts[0].At(time), _parts[1].At(time), _parts[2].At(time), _parts[3].At(time));

    public static ColorCurve Parse(string text)
    {
        string[] words = text.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);
        var parts = new Curve[4];
        for (int part = 0; part < 4; part++)
        {
            int index = part;
            parts[part] = Curve.Parse(string.Join(' ', words.Select(word => Number(word, index))));
        }
        return new ColorCurve(parts);

        // For part 3, "0.5:#FF000080" becomes "0.5:" and 128/255. A word without a colon, such as
        // "step", passes unchanged to each part. Everything after the first colon must be a color,
        // so keys with slopes throw.
        static string Number(string word, int part)
        {
            int colon = word.IndexOf(':', StringComparison.Ordinal);
            if (colon < 0)
                return word;
            var color = (Vector4)Color.Parse(word[(colon + 1)..]);
            // The number curve parses with the invariant culture, so the number must be written
            // with it too.
            return string.Create(CultureInfo.InvariantCulture, $"{word[..colon]}:{color[part]}");
        }
    }
}
