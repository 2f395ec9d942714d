/*
 * Parses one voice line of a recipe into a voice, its notes and a table of named values. The
 * constructor checks all names and numbers, so that a mistake surfaces as a FormatException while
 * the recipe is read, where the file and line are added. Later lookups parse the stored text again
 * and fall back to the caller's default for a name that was not given.
 */
using System.Globalization;

namespace Wendrel.Tools.Sounds;

/// <summary>A layer of a recipe: one voice with its named values. A value may glide: "band 500>1400".</summary>
internal sealed class Layer
{
    private readonly Dictionary<string, string> _values = new(StringComparer.Ordinal);

    /// <summary>
    /// Expects at least one word; Recipe skips blank lines before it gets here.
    /// </summary>
    public Layer(string[] words)
    {
        Voice = words[0];
        var start = 1;
        if (Voice == "sound")
        {
            if (words.Length < 2)
                throw new FormatException("'sound' needs the name of another recipe");
            Other = words[1];
            start = 2;
        }
        // The rest has to be pairs: "bar at 0.1 note" leaves three words after the voice and fails
        // on "note".
        if ((words.Length - start) % 2 != 0)
            throw new FormatException($"'{words[^1]}' has no value");
        for (var i = start; i < words.Length; i += 2)
        {
            if (!Known.Contains(words[i]))
                throw new FormatException($"unknown value '{words[i]}'; there are {string.Join(", ", Known)}");
            // If a name is repeated, its last value wins.
            _values[words[i]] = words[i + 1];
        }
        // Without a note the layer gets a single A4, as a pitch of 0 semitones; "C5,E5" gives two
        // notes.
        Notes = _values.TryGetValue("note", out var notes) ? [.. notes.Split(',').Select(Pitch.Parse)] : [new Pitch(0)];
        // The results are dropped; the calls only make bad numbers throw now. Notes are left out,
        // as they are not plain numbers.
        foreach (var name in _values.Keys.Where(name => name != "note"))
            _ = Glide(name, 0);
    }

    private static readonly string[] Known =
    [
        "at", "level", "pan", "note", "times", "every", "loose", "fade", "attack", "hold", "ring", "hit", "band", "width", "grain", "bend",
        "speed",
    ];

    public string Voice { get; }

    /// <summary>The recipe that a "sound" layer plays.</summary>
    public string? Other { get; }

    public Pitch[] Notes { get; }

    public double this[string name, double fallback] => Glide(name, fallback).From;

    /// <summary>
    /// "500&gt;1400" gives (500, 1400), while a plain "500" gives the same number twice, so callers
    /// need not tell the two apart.
    /// </summary>
    public (double From, double To) Glide(string name, double fallback)
    {
        if (!_values.TryGetValue(name, out var text))
            return (fallback, fallback);
        var parts = text.Split('>');
        return parts.Length switch
        {
            1 => (Number(text), Number(text)),
            2 => (Number(parts[0]), Number(parts[1])),
            _ => throw new FormatException($"'{text}' glides more than once"),
        };
    }

    public static double Number(string text) =>
        double.TryParse(text, CultureInfo.InvariantCulture, out var number) ? number : throw new FormatException($"'{text}' is no number");
}
