namespace Felt;

/// <summary>
/// An animation clip for an object and its descendants. Each line is a track, "path property curve", where the path "." is the object
/// itself. Curves use the syntax of <see cref="Curve.Parse"/>; the property "color" takes colors as values.
/// </summary>
public sealed class Clip
{
    private readonly ClipTrack[] _tracks;

    private Clip(ClipTrack[] tracks)
    {
        _tracks = tracks;
        foreach (ClipTrack track in tracks)
            Length = Math.Max(Length, track.Value?.Length ?? track.Colors!.Length);
    }

    /// <summary>In seconds.</summary>
    public float Length { get; }

    internal ReadOnlySpan<ClipTrack> Tracks => _tracks;

    public static Clip Parse(string text)
    {
        var tracks = new List<ClipTrack>();
        foreach (string line in text.Split('\n', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries))
        {
            if (line.StartsWith('#'))
                continue;
            string[] words = line.Split((char[]?)null, 3, StringSplitOptions.RemoveEmptyEntries);
            if (words.Length < 3 || !Enum.TryParse(words[1], ignoreCase: true, out ClipProperty property) || char.IsDigit(words[1][0]))
                throw new FormatException($"'{line}' is no track: write a path, a property and a curve.");
            tracks.Add(property == ClipProperty.Color
                ? new ClipTrack(words[0], property, Colors: ColorCurve.Parse(words[2]))
                : new ClipTrack(words[0], property, Curve.Parse(property == ClipProperty.Active ? "step " + words[2] : words[2])));
        }
        return new Clip([.. tracks]);
    }
}

internal enum ClipProperty { X, Y, Scale, Sx, Sy, Turn, Tx, Ty, Alpha, Color, Active }

/// <summary>A track of a clip: one property of one object over time, as numbers or colors.</summary>
internal sealed record ClipTrack(string Path, ClipProperty Property, Curve? Value = null, ColorCurve? Colors = null);
