using System.Globalization;

namespace Felt;

/// <summary>A weight of the game's typeface, from 400 (regular) to 700 (bold), if wanted with digits of equal width.</summary>
public readonly record struct Font(int Weight = 400, bool Digits = false)
{
    public static readonly Font Regular = new(400), Medium = new(500), SemiBold = new(600), Bold = new(700);

    /// <summary>
    /// Says where letters come from that the game's typeface lacks: from one of the system's typefaces by name, else from those that
    /// the system has for the language. The same Chinese sign looks different in Japanese.
    /// </summary>
    public static void UseFallback(string? family, string language) => Typefaces.All.UseFallback(family, language);

    /// <summary>Takes that choice back, with the letters found through it: the system's own language decides again.</summary>
    public static void ForgetFallback() => Typefaces.All.UseFallback(family: null, language: null);

    /// <summary>Whether the game's typeface or one of the system's has this character. One that none has would show as a box.</summary>
    public static bool CanShow(int character) => Typefaces.All.For(Regular.Weight, character).Has(character);

    /// <summary>"regular", "medium", "semibold" or "bold", and "digits" in any order.</summary>
    public static Font Parse(string text)
    {
        Font font = Regular;
        foreach (string word in text.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            font = word.ToLowerInvariant() switch
            {
                "regular" => font with { Weight = 400 },
                "medium" => font with { Weight = 500 },
                "semibold" => font with { Weight = 600 },
                "bold" => font with { Weight = 700 },
                "digits" => font with { Digits = true },
                _ => throw new FormatException(string.Create(CultureInfo.InvariantCulture, $"'{word}' in '{text}' is no font.")),
            };
        }
        return font;
    }
}
