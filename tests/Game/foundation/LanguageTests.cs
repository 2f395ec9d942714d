/*
 * Checks the translated texts against English, and how the game picks a language and the fonts for
 * it. The tests read the text files themselves through Read and compare the result with what
 * KRTLocalization shows, so a fault in the game's reader cannot hide. MarksOf reduces a text to
 * the parts that a translation must keep.
 */
using System.Text.RegularExpressions;
using KRT.Localization;

namespace Wendrel.Tests;

public sealed partial class LanguageTests
{
    [Fact]
    public void Every_language_has_the_keys_arguments_and_tags_of_English()
    {
        using var test = EngineTest.Start(static () => { });
        Dictionary<string, string> english = Read("EN");
        // Faults are gathered and asserted at the end, so a single run lists what is wrong in all
        // languages.
        var faults = new List<string>();
        foreach (string language in KRTLocalization.Languages)
        {
            Dictionary<string, string> texts = Read(language);
            faults.AddRange(texts.Keys.Except(english.Keys).Select(key => $"{language}: {key} is no key"));
            foreach ((string key, string original) in english)
            {
                // The empty default makes a missing key and an empty text the same fault, and
                // keeps the lookup in the next branch from throwing.
                if (texts.GetValueOrDefault(key, "").Length == 0)
                    faults.Add($"{language}: {key} has no text");
                else if (!MarksOf(texts[key]).SequenceEqual(MarksOf(original)))
                    faults.Add($"{language}: {key} has other arguments or tags than in English");
            }
        }
        // Looks the other way round, from the files to the list of languages, to find a text file
        // that no language would load.
        faults.AddRange(Content.List("texts")
            .Except(KRTLocalization.Languages.Select(static language => $"texts/{language.ToLowerInvariant()}"))
            .Select(static file => $"{file}: no language of KRTLocalization uses this file"));
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    /// <summary>
    /// A region without its own texts falls back to its language, as de_AT does to DE. For Chinese
    /// a named script decides before the region, so zh-Hans-HK is simplified, while a bare TW means
    /// traditional. An unknown language gives English.
    /// </summary>
    [CjkTheory]
    [InlineData("de_AT", "DE")]
    [InlineData("pt_PT", "PT-BR")]
    [InlineData("nb_NO", "NO")]
    [InlineData("ru_RU", "RU")]
    [InlineData("ja_JP", "JA")]
    [InlineData("zh_TW", "ZH-HANT")]
    [InlineData("zh_CN", "ZH-HANS")]
    [InlineData("zh-Hans-HK", "ZH-HANS")]
    [InlineData("tlh_XX", "EN")]
    public void The_game_starts_in_the_language_of_the_system(string locale, string language)
    {
        using var game = GameTest.StartIn(locale);
        game.RunUntil(static () => GameManager.AsGM is { isInitialized: true }, seconds: 30);
        game.Run(3);
        Assert.Equal(language, KRTLocalization.currentLoadedLanguage);
        // The name of the language alone would not show that its texts arrived, so one text is
        // compared with the file too.
        Assert.Equal(Read(language)["KRT.SETTINGS"], KRTLocalization.Get(LocKey.KRT.SETTINGS));
    }

    [CjkTheory]
    [InlineData("JA", "Noto Sans CJK JP")]
    [InlineData("KO", "Noto Sans CJK KR")]
    [InlineData("ZH-HANS", "Noto Sans CJK SC")]
    [InlineData("ZH-HANT", "Noto Sans CJK TC")]
    public void Letters_have_the_forms_of_their_language_and_real_bold(string language, string family)
    {
        using var test = EngineTest.Start(static () => { });
        KRTLocalization.SetLanguage(language, save: false);
        // This character has one code point for Chinese, Japanese and Korean but is drawn
        // differently in each, so the chosen font family tells whether the language was respected.
        Typeface regular = Typefaces.All.For(Font.Regular.Weight, '直'), heavy = Typefaces.All.For(Font.SemiBold.Weight, '直');
        Assert.Equal((family, family), (regular.Source.FamilyName, heavy.Source.FamilyName));
        // The font file itself must be heavier, which a regular face that is merely thickened when
        // drawn would not be.
        Assert.True(heavy.Source.FontWeight > regular.Source.FontWeight);
    }

    [Theory]
    [InlineData("JA", "EN", 1)]
    [InlineData("RU", "RU", 0)]
    public void A_script_without_a_font_gives_way_to_English(string wanted, string shown, int warnings)
    {
        // Without system fonts, only those that come with the game remain. They cover Cyrillic but
        // not Japanese, so JA ends in English with one warning.
        using var test = EngineTest.Start(static () => Typefaces.All.UsesSystem = false);
        var log = new List<string>();
        Log.Written.Add(entry => log.Add(entry.Text));
        KRTLocalization.SetLanguage(wanted, save: false);
        Assert.Equal(Read(shown)["KRT.SETTINGS"], KRTLocalization.Get(LocKey.KRT.SETTINGS));
        Assert.Equal(warnings, log.Count(static line => line.Contains("no font", StringComparison.Ordinal)));
    }

    // By itself, since the game's reader passes over unknown and doubled keys.
    private static Dictionary<string, string> Read(string language) => Content.Load<string>($"texts/{language.ToLowerInvariant()}")!
        .Split('\n', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries)
        .Where(static line => line[0] != '#')
        .Select(static line => line.Split('=', 2, StringSplitOptions.TrimEntries))
        .ToDictionary(static parts => parts[0], static parts => parts[1]);

    /// <summary>
    /// Marks are made distinct and sorted, so a translation may reorder or repeat its arguments but
    /// may not drop or invent one.
    /// </summary>
    private static IEnumerable<string> MarksOf(string text) =>
        Marks().Matches(text).Select(static mark => mark.Value).Distinct().Order(StringComparer.Ordinal);

    /// <summary>
    /// Matches an argument with its optional format, then a tag with its attributes, then a lone
    /// brace. The order matters: the brace is tried last, so an argument that was never closed
    /// yields a bare brace and differs from the English marks.
    /// </summary>
    [GeneratedRegex(@"\{\d+[^}]*\}|<[^>]+>|[{}]")]
    private static partial Regex Marks();
}
