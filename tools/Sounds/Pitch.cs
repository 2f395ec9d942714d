using System.Globalization;

namespace Wendrel.Tools.Sounds;

/// <summary>A pitch in semitones above A4; "@" is the pitch of the take being recorded.</summary>
internal readonly record struct Pitch(double Semitones, bool OfTake = false)
{
    private const string Names = "C D EF G A B";

    public double Frequency(Pitch take) => 440 * Math.Pow(2, (Semitones + (OfTake ? take.Semitones : 0)) / 12);

    /// <summary>Reads "C5", "F#4", "@", "@+7" or a frequency like "180".</summary>
    public static Pitch Parse(string text)
    {
        if (text[0] == '@')
            return new Pitch(text.Length == 1 ? 0 : Layer.Number(text[1..]), OfTake: true);
        if (double.TryParse(text, CultureInfo.InvariantCulture, out var frequency))
            return new Pitch(12 * Math.Log2(frequency / 440));

        var step = Names.IndexOf(text[0], StringComparison.Ordinal);
        var sharp = text.Length == 3 && text[1] == '#' ? 1 : 0;
        if (step < 0 || text.Length != 2 + sharp || !char.IsAsciiDigit(text[^1]))
            throw new FormatException($"'{text}' is no note like C5 or F#4, and no frequency");
        return new Pitch(step + sharp - 9 + 12 * (text[^1] - '4'));
    }
}
