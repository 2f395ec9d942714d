using System.Globalization;

namespace Felt;

/// <summary>A font: a weight of the game's typeface, from 400 (regular) to 700 (bold), optionally with digits of equal width.</summary>
public readonly record struct Font(int Weight = 400, bool Digits = false)
{
    public static readonly Font Regular = new(400), Medium = new(500), SemiBold = new(600), Bold = new(700);

    /// <summary>
    /// Sets the fallback for characters that the game's typeface lacks: the named system typeface, or else those that the system has for
    /// the language. The language matters because the same Chinese character looks different in Japanese.
    /// </summary>
    public static void UseFallback(string? family, string language) => Typefaces.All.UseFallback(family, language);

    /// <summary>Resets the fallback and the glyphs found through it; the system's language applies again.</summary>
    public static void ForgetFallback() => Typefaces.All.UseFallback(family: null, language: null);

    /// <summary>Whether the game's typeface or a system typeface has this character. Otherwise it would be drawn as a box.</summary>
    public static bool CanShow(int character) => Typefaces.All.For(Regular.Weight, character).Has(character);

    /// <summary>Loads the typeface and the text libraries now, so that the first text in this font causes no long frame.</summary>
    public void Prepare() => Shaping.Shared.Get(this, "Ag");

    /// <summary>Parses "regular", "medium", "semibold" or "bold", and "digits", in any order.</summary>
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
