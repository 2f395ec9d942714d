/*
 * Holds the language state and switches it. SetLanguage resolves the requested code to a supported
 * language, loads its texts and fallback font, reverts to English if either is unusable, picks a
 * culture and only then announces the change. All of this is kept in one State object reached
 * through Now, which the lookup and formatting methods read on each call. Before the first
 * SetLanguage, English texts are already available, but mode, loaded language and culture are
 * null.
 */
using System.Globalization;
using KRT.Common;

namespace KRT.Localization;

/// <summary>
/// Localization: looks up texts by key in the system's language, falling back to English. Numbers and dates for display are formatted with
/// <see cref="currentCulture"/>.
/// </summary>
public static partial class KRTLocalization
{
    /// <summary>
    /// The preference under which SetLanguage stores the requested code.
    /// </summary>
    public const string LANGUAGE_SAVE_KEY = "LANG";
    public const string SYSTEM_LANGUAGE_CODE = "SYSTEM";
    /// <summary>
    /// Accepted by SetLanguage but handled as "SYSTEM", which is also what gets stored.
    /// </summary>
    public const string DEBUG_LONGEST_CODE = "LONGEST";
    public const string ENGLISH_LANGUAGE_CODE = "EN";
    public const string GERMAN_LANGUAGE_CODE = "DE";
    public const string SPANISH_LANGUAGE_CODE = "ES";
    public const string FRENCH_LANGUAGE_CODE = "FR";
    public const string ITALIAN_LANGUAGE_CODE = "IT";
    public const string PORTUGUESE_LANGUAGE_CODE = "PT-BR";
    public const string RUSSIAN_LANGUAGE_CODE = "RU";
    public const string KOREAN_LANGUAGE_CODE = "KO";
    public const string JAPANESE_LANGUAGE_CODE = "JA";
    public const string CHINESE_SIMPLIFIED_LANGUAGE_CODE = "ZH-HANS";
    public const string CHINESE_TRADITIONAL_LANGUAGE_CODE = "ZH-HANT";
    public const string DUTCH_LANGUAGE_CODE = "NL";
    public const string SWEDISH_LANGUAGE_CODE = "SV";
    public const string NORWEGIAN_LANGUAGE_CODE = "NO";
    public const string DANISH_LANGUAGE_CODE = "DA";

    /// <summary>
    /// The order matters: the first two entries are modes without texts of their own, and both
    /// Languages and ConvertEngineLocaleToLocalization skip them by starting at index 2. New
    /// languages belong after them, with a name at the same index in supportedLanguageNames.
    /// </summary>
    private static readonly string[] supportedLanguageCodes =
    [
        SYSTEM_LANGUAGE_CODE, DEBUG_LONGEST_CODE, ENGLISH_LANGUAGE_CODE, GERMAN_LANGUAGE_CODE, SPANISH_LANGUAGE_CODE,
        FRENCH_LANGUAGE_CODE, ITALIAN_LANGUAGE_CODE, PORTUGUESE_LANGUAGE_CODE, RUSSIAN_LANGUAGE_CODE, KOREAN_LANGUAGE_CODE,
        JAPANESE_LANGUAGE_CODE, CHINESE_SIMPLIFIED_LANGUAGE_CODE, CHINESE_TRADITIONAL_LANGUAGE_CODE, DUTCH_LANGUAGE_CODE,
        SWEDISH_LANGUAGE_CODE, NORWEGIAN_LANGUAGE_CODE, DANISH_LANGUAGE_CODE,
    ];

    /// <summary>
    /// Parallel to supportedLanguageCodes: entry i names code i, so both arrays must change
    /// together.
    /// </summary>
    private static readonly string[] supportedLanguageNames =
    [
        "Use System Language", "DEBUG - Longest Language", "English (EN)", "German (DE)", "Spanish (ES)", "French (FR)", "Italian (IT)",
        "Portuguese (PT-BR)", "Russian (RU)", "Korean (KO)", "Japanese (JA)", "Chinese Simplified (ZH-HANS)",
        "Chinese Traditional (ZH-HANT)", "Dutch (NL)", "Swedish (SV)", "Norwegian (NO)", "Danish (DA)",
    ];

    private sealed class State
    {
        public readonly KRTEvent WillChange = new() { logMultipleSubscribes = false }, Changed = new() { logMultipleSubscribes = false };
        /// <summary>
        /// English stays as the fallback for the other table. Both can refer to the same object, as
        /// they do at startup.
        /// </summary>
        public LocalizationLanguageAsset? English, currentLanguageStrings;
        public CultureInfo? Culture;
        /// <summary>
        /// Derived from Culture, so it must be reset whenever Culture is replaced.
        /// </summary>
        public NumberFormatInfo? reusedPercentageNumberInfo;
        /// <summary>
        /// Mode is what was asked for and Loaded what came of it: "SYSTEM" and "DE" on a German
        /// system.
        /// </summary>
        public string? Mode, Loaded;
    }

    /// <summary>
    /// Starts with English as the current table too, so that lookups work before a language is
    /// chosen. If the English file cannot be read, both tables are null.
    /// </summary>
    private static readonly Static<State> s_state = new(static () =>
    {
        LocalizationLanguageAsset? english = LoadLocalizationAsset(ENGLISH_LANGUAGE_CODE);
        return new State { English = english, currentLanguageStrings = english };
    });

    private static State Now => s_state.Value!;

    /// <summary>Fires while the old language is still loaded.</summary>
    public static KRTEvent LanguageWillChange => Now.WillChange;

    /// <summary>
    /// Fires after the whole state has been updated, so handlers already read the new texts and
    /// culture.
    /// </summary>
    public static KRTEvent LanguageChanged => Now.Changed;

    /// <summary>The last requested language code, which may be "SYSTEM".</summary>
    public static string? currentLanguageMode => Now.Mode;

    /// <summary>The code of the language that is actually loaded.</summary>
    public static string? currentLoadedLanguage => Now.Loaded;

    /// <summary>The culture for displayed numbers, dates and letter case. Null until a language is set.</summary>
    public static CultureInfo? currentCulture => Now.Culture;

    public static LocalizationLanguageAsset? englishStrings => Now.English;

    /// <summary>The codes that have texts: all but "SYSTEM" and "LONGEST".</summary>
    public static IReadOnlyList<string> Languages => supportedLanguageCodes[2..];

    /// <summary>
    /// This is the shared array, not a copy, so callers must not modify it. The same holds for the
    /// codes below.
    /// </summary>
    public static string[] GetSupportedLanguageStrings() => supportedLanguageNames;

    public static string[] GetSupportedLanguageCodes() => supportedLanguageCodes;

    /// <summary>
    /// Also true when another language was requested but English had to replace it.
    /// </summary>
    public static bool IsLanguageEnglish() => Now.Loaded == ENGLISH_LANGUAGE_CODE;

    /// <summary>Switches to a language by its code; "SYSTEM" means the system's language.</summary>
    public static void SetLanguage(string code, bool save)
    {
        State state = Now;
        // Compares with the requested mode, not the loaded language. Repeating it triggers no
        // events and reloads nothing.
        if (code == state.Mode)
            return;
        // Must come before any change to the state, since handlers may still need the old
        // language.
        state.WillChange.Trigger();
        UnloadFallbackFonts();
        if (code == DEBUG_LONGEST_CODE)
            code = SYSTEM_LANGUAGE_CODE;
        // From here on, code remains the requested mode and wanted becomes the real language: with
        // "SYSTEM" on a "de-AT" platform, wanted is "DE".
        string wanted = code;
        if (code == SYSTEM_LANGUAGE_CODE)
        {
            wanted = ConvertEngineLocaleToLocalization(Engine.Host.Platform.Language);
            Log.Info($"Converted System language to {wanted}");
        }
        // May be the English asset if the language has no file, or null if English has none
        // either.
        LocalizationLanguageAsset? asset = LoadLocalizationAsset(wanted);
        LoadFallbackFont(asset);
        // The fallback font is registered before this check and dropped again if the letters still
        // cannot be shown. English is exempt because there is nothing further to fall back to.
        if (wanted != ENGLISH_LANGUAGE_CODE && asset is not null && !asset.CanBeShown())
        {
            Log.Warning($"This system has no font for the letters of the {wanted} language. Showing English instead.");
            asset = state.English;
            UnloadFallbackFonts();
        }
        // Covers both ways of ending up with English, a missing file and missing letters, because
        // in each case the asset's language differs from the wanted one.
        bool englishFallbackWasLoaded = asset is not null && asset.Language != wanted;
        state.currentLanguageStrings = asset;
        state.Mode = code;
        state.Loaded = englishFallbackWasLoaded ? ENGLISH_LANGUAGE_CODE : wanted;
        state.Culture = ChooseCulture(state.Loaded, englishFallbackWasLoaded);
        // Built from the previous culture; ToPercent recreates it on demand.
        state.reusedPercentageNumberInfo = null;
        // Stores the mode rather than the resolved language, so a saved "SYSTEM" is not frozen to
        // the language of the day.
        if (save)
            Preferences.Set(LANGUAGE_SAVE_KEY, code);
        state.Changed.Trigger();
    }

    /// <summary>Switches to the language of a locale name such as "de-AT".</summary>
    public static void SetLanguage(string locale) => SetLanguage(ConvertEngineLocaleToLocalization(locale), save: true);

    /// <summary>The code of the supported language for a locale; English if there is none.</summary>
    public static string ConvertEngineLocaleToLocalization(string locale)
    {
        // Both separators occur in locale names. Upper case matches the codes above, and the
        // invariant form keeps a Turkish culture from changing the letter i.
        string[] parts = locale.ToUpperInvariant().Split('-', '_');
        // An explicit script outranks the region: "zh-Hans-HK" is Simplified, "zh-TW" Traditional,
        // and a bare "zh" Simplified. Any Portuguese locale maps to "PT-BR" and both written forms
        // of Norwegian to "NO". The rest match by their first part, so "ja-JP" gives "JA", while
        // an unsupported "pl-PL" gives "EN".
        return parts[0] switch
        {
            "ZH" when parts.Contains("HANS") => CHINESE_SIMPLIFIED_LANGUAGE_CODE,
            "ZH" => parts.Any(static part => part is "HANT" or "TW" or "HK" or "MO")
                ? CHINESE_TRADITIONAL_LANGUAGE_CODE : CHINESE_SIMPLIFIED_LANGUAGE_CODE,
            "PT" => PORTUGUESE_LANGUAGE_CODE,
            "NB" or "NN" => NORWEGIAN_LANGUAGE_CODE,
            _ => Array.IndexOf(supportedLanguageCodes, parts[0], 2) >= 0 ? parts[0] : ENGLISH_LANGUAGE_CODE,
        };
    }

    private static void UnloadFallbackFonts() => Font.ForgetFallback();

    /// <summary>
    /// Uses the asset's own language instead of the requested code, so a replacement by English is
    /// also registered as English.
    /// </summary>
    private static void LoadFallbackFont(LocalizationLanguageAsset? asset)
    {
        if (asset is not null)
            Font.UseFallback(asset.fallbackFont, GetFontLanguage(asset.Language));
    }

    // Fonts identify the variants of Chinese by region, not by script.
    private static string GetFontLanguage(string code) => code switch
    {
        CHINESE_SIMPLIFIED_LANGUAGE_CODE => "zh-CN",
        CHINESE_TRADITIONAL_LANGUAGE_CODE => "zh-TW",
        _ => code.ToLowerInvariant(),
    };

    // Falls back to English if the language has no file.
    private static LocalizationLanguageAsset? LoadLocalizationAsset(string code)
    {
        if (Read(code) is { } asset)
            return asset;
        Log.Warning($"Found nothing when loading the localization files for {code} language! Attempting to fallback to English.");
        if (Read(ENGLISH_LANGUAGE_CODE) is { } english)
            return english;
        Log.Error("Was not able to find the English Localization file for English! Localization is likely not initialized");
        return null;

        // Gives null if the content has no such text. File names are lower case, for example
        // "texts/zh-hans".
        static LocalizationLanguageAsset? Read(string code) =>
            Content.Read<string>($"texts/{code.ToLowerInvariant()}") is { } text ? LocalizationLanguageAsset.Parse(code, text) : null;
    }

    /// <summary>
    /// Combines the language with the user's region where possible, so that numbers and dates
    /// follow local habits. Chinese is settled first with fixed regions, since its codes name a
    /// script, and a fallback to English does not consult the region at all.
    /// </summary>
    private static CultureInfo ChooseCulture(string language, bool englishFallbackWasLoaded)
    {
        if (language == CHINESE_SIMPLIFIED_LANGUAGE_CODE)
            return CultureInfo.GetCultureInfo("zh-CN");
        if (language == CHINESE_TRADITIONAL_LANGUAGE_CODE)
            return CultureInfo.GetCultureInfo("zh-HK");
        if (englishFallbackWasLoaded)
            return CultureInfo.GetCultureInfo("en-GB");
        string region = KRTUtil.GetCountryCode(useLocaleOnly: true);
        try
        {
            // With predefinedOnly, an unknown combination throws instead of yielding a made-up
            // culture, and the catch below relies on that. "DE" with region "AT" gives Austrian
            // German.
            if (region.Length > 0)
                return CultureInfo.GetCultureInfo($"{language}-{region}", predefinedOnly: true);
        }
        catch (CultureNotFoundException)
        {
            // There is no culture for this language and region: use the language's default region.
        }
        // Adds the default region to a bare language, such as "DE" to de-DE. An empty region also
        // ends up here.
        return CultureInfo.CreateSpecificCulture(language);
    }
}
