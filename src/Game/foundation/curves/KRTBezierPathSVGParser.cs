/*
 * Turns SVG path text into a KRTBezierPath in two stages. ParsePathPoints finds the path element
 * and splits its data into tokens; CreateBezierPathFromPathPoints walks them with a Reader and
 * adds one curve for each drawn segment. Scale and y flip are applied as numbers are read, so
 * positions in the loop are already in world terms. CreateBezierPathFromTextAsset runs both stages
 * and turns a FormatException into a logged error and null, while a direct call to the second
 * stage lets it through.
 */
using System.Globalization;
using System.Text.RegularExpressions;
using System.Xml;
using System.Xml.Linq;

namespace KRT.Common;

/// <summary>
/// Parses the first "path" of an SVG file, with the commands M L H V C S Q T, absolute or relative. The y axis is flipped to point up, as
/// in world space.
/// </summary>
public static partial class KRTBezierPathSVGParser
{
    private const string PARSE_ERROR = "Error parsing SVG Path: {0}";

    /// <summary>Logs an error and returns null if the text has no valid path.</summary>
    public static KRTBezierPath? CreateBezierPathFromTextAsset(string text, float scaleFactor = 1)
    {
        // ParsePathPoints has already logged the reason, so nothing is logged here.
        if (ParsePathPoints(text) is not { } tokens)
            return null;
        try
        {
            return CreateBezierPathFromPathPoints(tokens, scaleFactor);
        }
        catch (FormatException e)
        {
            KRTLogger.LogErrorFormat(PARSE_ERROR, e);
            return null;
        }
    }

    /// <summary>Splits the path into commands and numbers. Logs an error and returns null if there is no path.</summary>
    public static List<string>? ParsePathPoints(string text)
    {
        try
        {
            XNamespace svg = "http://www.w3.org/2000/svg";
            // Looks only at direct children of the root that are in the SVG namespace.
            XElement path = KRTUtil.LoadDocumentFromXmlString(text).Root?.Element(svg + "path")
                ?? throw new FormatException("There is no path.");
            string data = path.Attribute("d")?.Value ?? throw new FormatException("The path has no data.");
            return [.. Tokens().Matches(data).Select(static token => token.Value)];
        }
        catch (Exception e) when (e is XmlException or FormatException)
        {
            KRTLogger.LogErrorFormat(PARSE_ERROR, e);
            return null;
        }
    }

    /// <summary>Throws a <see cref="FormatException"/> if a command is malformed.</summary>
    public static KRTBezierPath CreateBezierPathFromPathPoints(IEnumerable<string> tokens, float scaleFactor = 1)
    {
        var path = new KRTBezierPath([]);
        var reader = new Reader([.. tokens.Where(static token => token.Length > 0)], scaleFactor);
        // The pen position, and the last control point, which S and T mirror.
        Vector2 at = default, control = default;
        // Not a command, so data that opens with a number throws.
        char command = '\0';
        while (reader.HasMore)
        {
            // Without a new letter the last command repeats: "L 1 1 2 2" draws two lines.
            if (reader.TryCommand(out char next))
                command = next;
            else if ("MLHVCSQT".Contains(char.ToUpperInvariant(command), StringComparison.Ordinal) is false)
                throw new FormatException($"Numbers follow '{command}', which takes none here.");
            // Absolute commands measure from the origin, relative ones from the pen.
            Vector2 from = char.IsLower(command) ? at : default, end, first;
            switch (char.ToUpperInvariant(command))
            {
                case 'M':
                    at = reader.Point(from);
                    // Further pairs after a move are lines: "M 0 0 10 0" moves, then draws to (10,
                    // 0).
                    command = command == 'm' ? 'l' : 'L';
                    continue;
                case 'L':
                    end = reader.Point(from);
                    path.AddBezierCurve(new KRTBezierCurve(In3(at), In3(end)));
                    break;
                case 'H':
                    end = new Vector2(from.X + reader.Number(), at.Y);
                    path.AddBezierCurve(new KRTBezierCurve(In3(at), In3(end)));
                    break;
                case 'V':
                    // Point is not used here, so the subtraction does the y flip.
                    end = new Vector2(at.X, from.Y - reader.Number());
                    path.AddBezierCurve(new KRTBezierCurve(In3(at), In3(end)));
                    break;
                case 'C' or 'S':
                    // Must come before control is overwritten. S mirrors the last control point
                    // through the pen: with the pen at (10, 0) and control at (8, 3), the result
                    // is (12, -3).
                    first = char.ToUpperInvariant(command) == 'S' ? 2 * at - control : reader.Point(from);
                    control = reader.Point(from);
                    end = reader.Point(from);
                    path.AddBezierCurve(new KRTBezierCurve(In3(at), In3(first), In3(control), In3(end)));
                    break;
                case 'Q' or 'T':
                    control = char.ToUpperInvariant(command) == 'T' ? 2 * at - control : reader.Point(from);
                    end = reader.Point(from);
                    path.AddBezierCurve(new KRTBezierCurve(In3(at), In3(control), In3(end)));
                    break;
                default:
                    // Other letters consume no numbers and leave the pen in place; a number after
                    // one throws on the next pass.
                    continue;
            }
            at = end;
        }
        return path;
    }

    private static Vector3 In3(Vector2 point) => new(point, 0);

    /// <summary>
    /// Numbers need no separators: "M10-5.5.5" gives M, 10, -5.5 and .5. An exponent stays with its
    /// number, so "1e3" is one token.
    /// </summary>
    [GeneratedRegex(@"[-+]?(?:\d+\.?\d*|\.\d+)(?:[eE][-+]?\d+)?|[A-Za-z]")]
    private static partial Regex Tokens();

    private sealed class Reader(List<string> tokens, float scale)
    {
        private int _next;

        public bool HasMore => _next < tokens.Count;

        public bool TryCommand(out char command)
        {
            command = tokens[_next][0];
            if (!char.IsAsciiLetter(command))
                return false;
            _next++;
            return true;
        }

        /// <summary>Numbers missing at the end count as 0.</summary>
        public float Number()
        {
            if (!HasMore)
                return 0;
            if (!float.TryParse(tokens[_next], NumberStyles.Float, CultureInfo.InvariantCulture, out float number))
                throw new FormatException($"'{tokens[_next]}' stands where a number should.");
            _next++;
            return number * scale;
        }

        public Vector2 Point(Vector2 from)
        {
            // The x value is read before y. At scale 2, "10 5" from (0, 0) gives (20, -10).
            float x = Number(), y = Number();
            return new Vector2(from.X + x, from.Y - y);
        }
    }
}
