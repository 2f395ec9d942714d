/*
 * Parses authored lengths and alignment points into numbers. A fixed length becomes a share plus
 * an offset, while "auto" and "min" only set the kind. The pair parser and the alignment parser
 * both go through the single-axis one, and all of them signal bad text by returning false, without
 * reporting it.
 */
using System.Globalization;
using System.Numerics;

namespace Felt;

/// <summary>
/// Share and Offset carry meaning for Fixed; the other kinds leave both at zero.
/// </summary>
internal enum LengthKind { Fixed, Auto, Minimum }

/// <summary>A length, one axis of a size: "300", "50%", "100%-40", "auto" or "min".</summary>
internal readonly record struct Length(LengthKind Kind, float Share, float Offset)
{
    public static readonly Length Auto = new(LengthKind.Auto, 0, 0);

    public static readonly Length Full = new(LengthKind.Fixed, 1, 0);

    public bool IsContent => Kind != LengthKind.Fixed;

    public static bool TryParse(ReadOnlySpan<char> text, float unit, out Length length)
    {
        text = text.Trim();
        length = Auto;
        if (text is "auto")
            return true;
        if (text is "min")
        {
            length = new Length(LengthKind.Minimum, 0, 0);
            return true;
        }
        float share = 0;
        int percent = text.IndexOf('%');
        if (percent >= 0)
        {
            if (!Number(text[..percent], out share))
                return false;
            // What follows the percent sign is the offset with its own sign, so "100%-40" with
            // unit 2 gives Share 1 and Offset -80. Only the offset is scaled by the unit.
            text = text[(percent + 1)..];
        }
        float offset = 0;
        if (text.Length > 0 && !Number(text, out offset))
            return false;
        length = new Length(LengthKind.Fixed, share / 100, offset * unit);
        // Empty text gets this far without a parse error and is refused here, whereas "50%" passes
        // with an empty rest.
        return percent >= 0 || text.Length > 0;
    }

    /// <summary>Parses "x,y"; a single value is used for both.</summary>
    public static bool TryParse(ReadOnlySpan<char> text, float unit, out Length x, out Length y)
    {
        int comma = text.IndexOf(',');
        y = Auto;
        // The single & makes the second half parse even when the first fails.
        if (comma >= 0)
            return TryParse(text[..comma], unit, out x) & TryParse(text[(comma + 1)..], unit, out y);
        bool good = TryParse(text, unit, out x);
        y = x;
        return good;
    }

    /// <summary>Parses the point at which an element is aligned with the same point of its parent: "top-left" or "20%,50%".</summary>
    public static bool TryParseAt(ReadOnlySpan<char> text, out Vector2 at)
    {
        at = text switch
        {
            "center" => new Vector2(0.5f, 0.5f),
            "top" => new Vector2(0.5f, 1),
            "bottom" => new Vector2(0.5f, 0),
            "left" => new Vector2(0, 0.5f),
            "right" => new Vector2(1, 0.5f),
            "top-left" => new Vector2(0, 1),
            "top-right" => new Vector2(1, 1),
            "bottom-left" => new Vector2(0, 0),
            "bottom-right" => new Vector2(1, 0),
            _ => new Vector2(float.NaN),
        };
        // NaN marks text that is no named point; such text is then read as shares, so "20%,50%"
        // gives (0.2, 0.5). Offsets and content lengths are refused because the result can only
        // hold shares.
        if (!float.IsNaN(at.X))
            return true;
        if (!TryParse(text, 1, out Length x, out Length y) || x.IsContent || y.IsContent || x.Offset != 0 || y.Offset != 0)
            return false;
        at = new Vector2(x.Share, y.Share);
        return true;
    }

    public static bool Number(ReadOnlySpan<char> text, out float value) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out value);
}
