namespace KRT.Localization;

/// <summary>One key with its translations by language code, for tools that build language assets. The game does not use it.</summary>
public sealed class ParsedLocalizationInformation(string context, int characterLimit, string key)
{
    public string Context { get; } = context;

    public int CharacterLimit { get; } = characterLimit;

    public string Key { get; } = key;

    public Dictionary<string, string> LanguageTranslations { get; } = new(StringComparer.Ordinal);

    /// <summary>A second translation for the same language is logged as an error and ignored.</summary>
    public void AddLanguageValue(string languageCode, string text)
    {
        bool isAdded = LanguageTranslations.TryAdd(languageCode, text);
        if (!isAdded)
            Log.Error($"Trying to add a translation for {languageCode} to the '{Key}' key when one already exists.");
    }
}
