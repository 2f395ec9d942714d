/*
 * Checks the text and link of a support mail, and which game counts are remembered as milestones.
 * The engine starts with a fixed screen and version, from which the expected texts follow.
 */
using KRT.Common;

namespace Wendrel.Tests;

public sealed class SupportTests : IDisposable
{
    private readonly EngineTest _game = EngineTest.Start(static () => { }, "--screen 1080x2340@420 --app-version 1.2.3");

    public void Dispose() => _game.Dispose();

    [Fact]
    public void A_support_mail_tells_what_the_machine_is()
    {
        string info = KRTUtil.GetGeneralCustomerSupportInfo();
        Assert.Equal(5, info.Count(static c => c == '\n'));
        Assert.StartsWith("Wendrel Free version 1.2.3\n", info, StringComparison.Ordinal);
        // The diagonal is the root of 1080² + 2340², about 2577 pixels; divided by 420 that is
        // 6.14 inches.
        Assert.Contains("Screen Width=1080, Height=2340, DPI=420.00, Inches=6.14", info, StringComparison.Ordinal);
        // Two digits each for the minor and patch numbers: 1.2.3 gives 1 * 10000 + 2 * 100 + 3.
        Assert.Equal(10203, KRTUtil.AndroidGetVersionCode());

        Assert.True(KRTUtil.OpenEmail("help@example.org", "Cards & more", KRTUtil.GetGeneralCustomerSupportEmailInfo()));
        // A bare & would end the subject, so it must be escaped.
        Assert.Contains("subject=Cards%20%26%20more", _game.Machine.Platform.OpenedLinks.Single().AbsoluteUri, StringComparison.Ordinal);
        Assert.False(KRTUtil.OpenEmail("help@example.org", "s", new string('x', 50_000)));
    }

    [Fact]
    public void Milestones_are_remembered()
    {
        var storage = new KRTDictionaryStorage();
        new KRTConversionValueAnalytics().SaveMyData(storage);
        Assert.Equal("", storage.GetString("CVA_gamesDealt_LoggedValues", null));
        // Each value is followed by a space, the last one too.
        storage.SetString("CVA_gamesDealt_LoggedValues", "12 1 ");
        new SceneObject("Analytics").Add<KRTAnalyticsManager>();
        var again = new KRTConversionValueAnalytics { freshInstallDateTime = KRTDateTime.Now };
        again.LoadMyData(storage);
        // Eleven games are no milestone, and after two weeks nothing is.
        again.LogEvent(KRTConversionEventType.GamesDealt, 11);
        again.LogEvent(KRTConversionEventType.GamesDealt, 14);
        again.freshInstallDateTime = KRTDateTime.Now.AddDays(-15);
        again.LogEvent(KRTConversionEventType.GamesDealt, 16);
        again.SaveMyData(storage);
        // Only 14 is added, behind the loaded values and without sorting.
        Assert.Equal("12 1 14 ", storage.GetString("CVA_gamesDealt_LoggedValues", null));
    }
}
