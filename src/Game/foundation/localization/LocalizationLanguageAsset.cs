using System.Text;

namespace KRT.Localization;

/// <summary>
/// All texts of one language, parsed from a file with one line per key: "KRT.DONE = Done". A line such as "fallbackFont = Noto Sans JP"
/// names the language's fallback font.
/// </summary>
public sealed class LocalizationLanguageAsset
{
    private const string FONT_ENTRY = "fallbackFont";

    private readonly Dictionary<int, string> translationValues = [];

    private LocalizationLanguageAsset(string language) => Language = language;

    /// <summary>The language code.</summary>
    public string Language { get; }

    /// <summary>The system font for glyphs that the game's font lacks; null lets the system choose.</summary>
    public string? fallbackFont { get; private set; }

    /// <summary>The IDs of the keys that have a text.</summary>
    public IReadOnlyCollection<int> Keys => translationValues.Keys;

    /// <summary>Whether this machine has a font for every letter of the texts.</summary>
    public bool CanBeShown()
    {
        foreach (string text in translationValues.Values)
        {
            foreach (Rune letter in text.EnumerateRunes())
            {
                if (!letter.IsAscii && Rune.IsLetter(letter) && !Font.CanShow(letter.Value))
                    return false;
            }
        }
        return true;
    }

    public static LocalizationLanguageAsset Parse(string language, string content)
    {
        var asset = new LocalizationLanguageAsset(language);
        foreach (ReadOnlySpan<char> source in content.AsSpan().EnumerateLines())
        {
            ReadOnlySpan<char> line = source.Trim();
            int equals = line.IndexOf('=');
            if (equals < 0 || line[0] == '#')
                continue;
            ReadOnlySpan<char> name = line[..equals].Trim();
            if (name is FONT_ENTRY)
                asset.fallbackFont = line[(equals + 1)..].Trim().ToString();
            // A translation may still contain a key that has been removed.
            if (!LocString.TryGetId(name, out int id))
                continue;
            asset.translationValues[id] = line[(equals + 1)..].Trim().ToString().Replace("\\n", "\n", StringComparison.Ordinal);
        }
        return asset;
    }

    /// <summary>Logs an error and returns null if the language has no such text.</summary>
    public string? GetTranslation(int id)
    {
        if (translationValues.TryGetValue(id, out string? text))
            return text;
        Log.Error($"There was no translation for {id} in the {Language} language. Make sure your localization is up-to-date");
        return null;
    }
}
