namespace KRT.Localization;

/// <summary>One key with its texts by language code, for tools that build language assets. The game itself makes none.</summary>
public sealed class ParsedLocalizationInformation(string context, int characterLimit, string key)
{
    public string Context { get; } = context;

    public int CharacterLimit { get; } = characterLimit;

    public string Key { get; } = key;

    public Dictionary<string, string> LanguageTranslations { get; } = new(StringComparer.Ordinal);

    /// <summary>The first text of a language stays.</summary>
    public void AddLanguageValue(string languageCode, string text)
    {
        bool isAdded = LanguageTranslations.TryAdd(languageCode, text);
        if (!isAdded)
            Log.Error($"Trying to add a translation for {languageCode} to the '{Key}' key when one already exists.");
    }
}
