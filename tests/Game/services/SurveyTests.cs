/*
 * Checks when the survey prompt appears, where its button leads and which platform names are
 * understood. AlwaysAsks replaces the prompter's own decision, so the rest can be tested without a
 * real rule.
 */
using KRT.Common;

namespace Wendrel.Tests;

public class SurveyTests
{
    [Fact]
    public void Nobody_is_asked_unless_there_is_a_rule()
    {
        using GameTest game = GameFixture.StartAtTable("");
        // The same data provider without the override must refuse.
        Assert.False(new KRTSurveyPrompter(new KRTStaticSurveyDataProvider()).AttemptToShowSurveyPrompt());
        KRTServiceSettings.current = KRTServiceSettings.current with { addresses = new(webSite: "https://example.org") };
        var prompter = new AlwaysAsks(new KRTStaticSurveyDataProvider());
        Assert.True(prompter.AttemptToShowSurveyPrompt());
        game.Run(1);
        game.Click("button2");
        game.Run(0.5);
        Assert.StartsWith("https://example.org", game.Machine.Platform.OpenedLinks.Single().AbsoluteUri, StringComparison.Ordinal);
        var saved = new KRTDictionaryStorage();
        // Clicking through marks the survey as taken, and that mark must be part of the saved
        // data.
        prompter.SaveMyData(saved);
        Assert.True(saved.GetBool("CurrSurveyTaken", defaultValue: false));
        Assert.Empty(game.Errors);
        Assert.Throws<ArgumentException>(static () => new KRTSurveyPrompter(null));
    }

    /// <summary>
    /// An empty list gives the same two platforms as the first case, where one of three names adds
    /// nothing.
    /// </summary>
    [Theory]
    [InlineData("Android,IOS,web", 2)]
    [InlineData("", 2)]
    [InlineData("ios", 1)]
    public void Platforms_are_named_in_any_case(string names, int count) =>
        Assert.Equal(count, KRTAdParamsSurveyDataProvider.ParsePlatforms(names.Split(',', StringSplitOptions.RemoveEmptyEntries)).Count);

    private sealed class AlwaysAsks(KRTISurveyDataProvider data) : KRTSurveyPrompter(data)
    {
        public override bool CanShowSurvey(string surveyUrl) => true;
    }
}
