using System.Security.Cryptography;
using System.Text;

namespace KRT.Localization;

/// <summary>All texts of one language, read from a file with a line for each: "KRT.DONE = Done".</summary>
public sealed class LocalizationLanguageAsset
{
    private readonly Dictionary<int, string> translationValues = [];

    private LocalizationLanguageAsset(string language) => Language = language;

    /// <summary>The language's code, for messages.</summary>
    public string Language { get; }

    /// <summary>The ids with a text.</summary>
    public IReadOnlyCollection<int> Keys => translationValues.Keys;

    public static LocalizationLanguageAsset Parse(string language, string content)
    {
        var asset = new LocalizationLanguageAsset(language);
        foreach (ReadOnlySpan<char> source in content.AsSpan().EnumerateLines())
        {
            ReadOnlySpan<char> line = source.Trim();
            int equals = line.IndexOf('=');
            if (equals < 0 || line[0] == '#')
                continue;
            string text = line[(equals + 1)..].Trim().ToString().Replace("\\n", "\n", StringComparison.Ordinal);
            asset.translationValues[IdOf(line[..equals].Trim())] = text;
        }
        return asset;
    }

    /// <summary>Null and an error in the log when the language has no such text.</summary>
    public string? GetTranslation(int id)
    {
        if (translationValues.TryGetValue(id, out string? text))
            return text;
        Log.Error($"There was no translation for {id} in the {Language} language. Make sure your localization is up-to-date");
        return null;
    }

    // The same rule by which the keys of LocKey get their values: a digest of the name, with "Game" before the product's names.
    private static int IdOf(ReadOnlySpan<char> key)
    {
        string name = key.StartsWith("KRT.") ? key[4..].ToString() : key.ToString().Replace(".", "", StringComparison.Ordinal);
#pragma warning disable CA5351 // Names, not secrets.
        return BitConverter.ToInt32(MD5.HashData(Encoding.UTF8.GetBytes(name)));
#pragma warning restore CA5351
    }
}
