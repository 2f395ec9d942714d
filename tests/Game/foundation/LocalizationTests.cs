/*
 * Checks KRTLocalization and the types around it: parsing of translations, choice of language and
 * culture, formatting of times and numbers, references to keys, and labels that translate
 * themselves. Tests change the simulated platform or the current language and then read the result
 * back. Each gets its own engine, which Dispose ends, so a language set here does not reach the
 * next test.
 */
using System.Text;
using KRT.Localization;

namespace Wendrel.Tests;

public sealed class LocalizationTests : IDisposable
{
    private readonly EngineTest _game = EngineTest.Start(static () => { });

    public void Dispose() => _game.Dispose();

    [Fact]
    public void A_second_translation_of_a_key_is_refused()
    {
        var entry = new ParsedLocalizationInformation("", characterLimit: 10, "DONE");
        entry.AddLanguageValue("DE", "first");
        // The first text stays and the second is reported as an error that names both language and
        // key.
        entry.AddLanguageValue("DE", "second");
        Assert.Equal("first", entry.LanguageTranslations["DE"]);
        _game.ExpectError("DE to the 'DONE' key");
    }

    [Fact]
    public void Every_key_has_an_english_text_that_can_be_formatted()
    {
        // Ten arguments fill the placeholders 0 to 9. A text that asks for a higher one could not
        // be formatted and would fail here.
        object[] args = [.. Enumerable.Range(1, 10).Select(static n => (object)n)];
        // Zero stands for no key, as the LocString test below shows, and so has no text.
        foreach (LocKey.KRT key in Enum.GetValues<LocKey.KRT>().Where(static key => key != 0))
            Assert.NotEmpty(KRTLocalization.Get(key, args));
        foreach (LocKey.Game key in Enum.GetValues<LocKey.Game>().Where(static key => key != 0))
            Assert.NotEmpty(KRTLocalization.Get(key, args));
    }

    /// <summary>
    /// Columns are the language and region of the system, then the expected texts and culture. An
    /// empty or unknown region becomes US, while an unknown language gives English and keeps its
    /// region, as xx with GB gives en-GB.
    /// </summary>
    [Theory]
    [InlineData("de-AT", "AT", "DE", "de-AT")]
    [InlineData("en", "US", "EN", "en-US")]
    [InlineData("en", "", "EN", "en-US")]
    [InlineData("en", "XX", "EN", "en-US")]
    [InlineData("xx", "GB", "EN", "en-GB")]
    public void The_system_decides_language_and_culture(string language, string region, string code, string culture)
    {
        _game.Machine.Platform.Language = language;
        _game.Machine.Platform.Region = region;
        // The platform has to be set up before this call, which reads it. The debug code is not
        // kept as a choice: mode and stored preference both end as the system language.
        KRTLocalization.SetLanguage(KRTLocalization.DEBUG_LONGEST_CODE, save: true);
        Assert.Equal(KRTLocalization.SYSTEM_LANGUAGE_CODE, KRTLocalization.currentLanguageMode);
        Assert.Equal(KRTLocalization.SYSTEM_LANGUAGE_CODE, Preferences.Get("LANG", ""));
        Assert.Equal(code, KRTLocalization.currentLoadedLanguage);
        Assert.Equal(culture, KRTLocalization.currentCulture!.Name);
    }

    /// <summary>
    /// Chinese without a script or region counts as simplified, and a word that is no locale leads
    /// to English.
    /// </summary>
    [Theory]
    [InlineData("zh-Hant-TW", "ZH-HANT")]
    [InlineData("zh", "ZH-HANS")]
    [InlineData("nb-NO", "NO")]
    [InlineData("pt", "PT-BR")]
    [InlineData("system", "EN")]
    public void Locales_lead_to_languages(string locale, string expected) =>
        Assert.Equal(expected, KRTLocalization.ConvertEngineLocaleToLocalization(locale));

    [Fact]
    public void Times_and_numbers()
    {
        var text = new StringBuilder("left over");
        // ToTimeString replaces what the builder holds, while the Append methods add to it, which
        // is why the last text runs three times together. 360000 seconds are 100 hours, so hours
        // may take a third digit.
        KRTLocalization.ToTimeString(0, text);
        Assert.Equal("0:00", text.ToString());
        KRTLocalization.AppendTimeStringHours(3725, text);
        KRTLocalization.AppendTimeStringHours(360000, text);
        Assert.Equal("0:0001:02:05100:00:00", text.ToString());

        KRTLocalization.SetLanguage("EN", save: false);
        Assert.Equal("50%", KRTLocalization.ToPercent(0.5));
        // Numbers are written out only up to some limit: 7 becomes a word, but 21 stays in digits.
        Assert.Equal("21", KRTLocalization.GetWrittenOutFormForInt(21, forceEnglish: true));
        Assert.Equal("seven", KRTLocalization.GetWrittenOutFormForInt(7, lowerCase: true));
        Assert.Throws<ArgumentException>(() => KRTLocalization.GetMonthName(13));
    }

    [Fact]
    public void References_survive_as_id_and_as_name()
    {
        Assert.Equal(LocKey.Game.APPTITLE, new LocString((int)LocKey.Game.APPTITLE).GameKey);
        Assert.False(new LocString(0).IsValid);
        Assert.Equal("Game.APPTITLE", LocString.Parse("Game.APPTITLE").ToString());
    }

    /// <summary>
    /// Originals come without their closing bracket and are used in order, whatever the case of the
    /// tag. The second row has two size tags but one original, so the second tag stays as
    /// translated.
    /// </summary>
    [Theory]
    [InlineData("X <size=40>Y</size> Z", "X <size=60>Y</size> Z")]
    [InlineData("<SIZE=1>a</size><size=2>b", "<size=60>a</size><size=2>b")]
    public void The_screens_own_sizes_win(string translated, string expected) =>
        Assert.Equal(expected, LocalizeText.ReplaceSizeTagsWithOriginal(translated, ["<size=60"]));

    [Fact]
    public void A_label_shows_its_key_until_code_says_otherwise()
    {
        var root = new SceneObject("root");
        var label = root.Add<Label>();
        var text = root.Add<LocalizeText>(static t => t.key = new LocString(LocKey.Game.APPTITLE));
        Assert.Equal("Wendrel", label.Text);
        text.SetOverrideId(LocKey.KRT.TIME_VALUE_MINUTES, 3, 4);
        Assert.Equal("3:04", label.Text);
        text.RevertOverride();
        Assert.Equal("Wendrel", label.Text);
        // Text set by code after the override has ended must survive switching the object off and
        // on, so enabling may not write the key's text again.
        label.Text = "Patience";
        root.Active = false;
        root.Active = true;
        Assert.Equal("Patience", label.Text);
    }
}
