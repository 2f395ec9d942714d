/*
 * Looks up texts by key. The public overloads cast both key enums to int and meet in one private
 * lookup, so KRT and Game keys share a single ID space and their values must not collide. That
 * lookup tries the current language's table, then the English one, and ends with an empty string,
 * so callers never receive null. The tables live in the shared State, which SetLanguage replaces
 * piece by piece.
 */
using System.Globalization;
using KRT.Common;

namespace KRT.Localization;

public static partial class KRTLocalization
{
    /// <summary>The text in the current language, falling back to English and then to an empty string.</summary>
    public static string GetTranslatedValue(LocKey.KRT key) => GetTranslatedValue((int)key);

    /// <inheritdoc cref="GetTranslatedValue(LocKey.KRT)"/>
    public static string GetTranslatedValue(LocKey.Game key) => GetTranslatedValue((int)key);

    /// <summary>
    /// Bypasses the current language, for texts that must stay the same everywhere.
    /// </summary>
    public static string GetEnglishString(LocKey.KRT key) => GetEnglishString((int)key);

    public static string GetEnglishString(LocKey.Game key) => GetEnglishString((int)key);

    /// <summary>The text with {0}, {1} filled in.</summary>
    public static string Get(LocKey.KRT key, params object?[] args) => Fill(GetTranslatedValue(key), args);

    /// <inheritdoc cref="Get(LocKey.KRT, object?[])"/>
    public static string Get(LocKey.Game key, params object?[] args) => Fill(GetTranslatedValue(key), args);

    /// <summary>
    /// Looks nothing up: each call logs an error and returns an empty string.
    /// </summary>
    public static string Get(string key)
    {
        KRTLogger.LogError("Localization via string is deprecated. Use the LocKey enums: " + key);
        return "";
    }

    /// <summary>
    /// Holds the key rather than the text, so a later Get on the result follows a language change.
    /// </summary>
    public static LocString GetLocString(LocKey.KRT key) => new(key);

    public static LocString GetLocString(LocKey.Game key) => new(key);

    public static void Add(Dictionary<string, string> texts) =>
        KRTLogger.LogError("Adding to the localization at runtime is not supported!");

    public static string GetBadStringForEnvironment(string name) => "";

    /// <summary>
    /// Without arguments the text is returned unformatted, so braces in it stay literal and cannot
    /// cause a FormatException.
    /// </summary>
    private static string Fill(string text, object?[] args) =>
        args.Length == 0 ? text : string.Format(CultureInfo.CurrentCulture, text, args);

    /// <summary>
    /// A missing table, an absent key and an empty translation all lead to the English text, but
    /// only the missing table is logged.
    /// </summary>
    private static string GetTranslatedValue(int id)
    {
        State state = Now;
        if (state.currentLanguageStrings is null)
            Log.Warning($"Current Language strings are not initialized: {state.Mode}");
        else if (state.currentLanguageStrings.GetTranslation(id) is { Length: > 0 } text)
            return text;
        return GetFallbackStringForEnvironment(id);
    }

    // English is more useful to the player than an empty label.
    private static string GetFallbackStringForEnvironment(int id) => GetEnglishString(id);

    private static string GetEnglishString(int id)
    {
        State state = Now;
        if (state.English is null && state.Mode is not null)
            state.English = LoadLocalizationAsset(state.Mode);
        // A key that English lacks as well yields an empty string without a log entry.
        if (state.English is { } english)
            return english.GetTranslation(id) ?? "";
        Log.Error("English strings are not initialized");
        return "";
    }
}
