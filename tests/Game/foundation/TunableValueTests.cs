/*
 * Checks values whose outcome turns on a limit or on an order: counted slow frames, the text
 * picked for an environment, the JSON of house ads and the state of a banner. The frame and banner
 * tests start an engine or a whole table first, because they need scene objects. The text and JSON
 * tests work on plain objects.
 */
using KRT.Ads;
using KRT.Common;
using KRT.UI;
using static KRT.Common.KRTPlatformSchemeString;

namespace Wendrel.Tests;

public class TunableValueTests
{
    /// <summary>
    /// Of 121 frames one counts at 0.19995 seconds and none at 0.1998, so the limit for a slow
    /// frame lies between the two. After 119 frames the wait is still on, and even the low-memory
    /// event goes uncounted.
    /// </summary>
    [Theory]
    [InlineData(false, 125, 0.2f, 0, 0)]
    [InlineData(true, 119, 0.2f, 0, 0)]
    [InlineData(true, 121, 0.19995f, 1, 1)]
    [InlineData(true, 121, 0.1998f, 0, 1)]
    public void Slow_frames_count_after_the_wait_and_are_reported_at_the_next_start(
        bool isOn, int frames, float seconds, int missed, int memoryWarnings)
    {
        using var game = EngineTest.Start(static () => { });
        IdleManagers.AddAnalytics();
        new SceneObject("threads").Add<KRTThreadManager>();
        KRTAdManager ads = new SceneObject("ads").Add<KRTAdManager>();
        Content.Register<string>([".json"], (_, _) => $$$"""{"Params":{"SendPerformanceEvents":{{{(isOn ? "true" : "false")}}}}}""");
        ads.InitializeAds(true);
        var reporter = new KRTPerformanceReporter();
        reporter.Initialize(ads);
        for (int i = 0; i < frames; i++)
            reporter.CountFrame(new KRTTimeVals(seconds, seconds));
        game.Machine.Window.Send(new WindowEvent(WindowEventKind.LowMemory));
        game.Step();
        var store = new KRTDictionaryStorage();
        Assert.Equal((missed, memoryWarnings), Unreported(reporter));

        var next = new KRTPerformanceReporter();
        next.LoadMyData(store);
        next.Initialize(ads);
        Assert.Equal((missed, memoryWarnings), Unreported(next));
        // Initialize leaves the loaded counts standing; the first frame after it clears them, even
        // one of zero length.
        next.CountFrame(KRTTimeVals.ZERO);
        Assert.Equal((0, 0), Unreported(next));

        (int, int) Unreported(KRTPerformanceReporter of)
        {
            // Counters are read by way of a save; the default of -1 tells a key never written from
            // a count of zero.
            of.SaveMyData(store);
            return (store.GetInt("MissedFrameCount", -1), store.GetInt("LowMemoryEventCount", -1));
        }
    }

    /// <summary>
    /// The rows behave as bit flags in which a text with 16 fits. 16 and 2 leave gaps, so a device
    /// is missing although text 0 is found; 15, 16 and 16 leave none but repeat 16. For 1 and 2
    /// nothing fits, and the last text serves.
    /// </summary>
    [Theory]
    [InlineData(new[] { 31 }, "0", false, false)]
    [InlineData(new[] { 16, 2 }, "0", true, false)]
    [InlineData(new[] { 15, 16, 16 }, "1", false, true)]
    [InlineData(new[] { 1, 2 }, "1", true, false)]
    [InlineData(new int[0], null, true, false)]
    public void The_first_text_that_fits_counts_else_the_last(int[] environments, string? expected, bool isMissing, bool isDuplicate)
    {
        var texts = new KRTPlatformSchemeStrings
        {
            platformSchemeStrings = [.. environments.Select(static (flags, i) =>
                new KRTPlatformSchemeString { value = $"{i}", environmentType = (EnvironmentType)flags })],
        };
        texts.Validate();
        Assert.Equal(expected, texts.value);
        Assert.Equal(isMissing, texts.lastValidationFailedWithMissingDevice);
        Assert.Equal(isDuplicate, texts.lastValidationFailedWithDuplicateDevice);
    }

    [Fact]
    public void House_ads_without_base_data_leave_no_trace_in_the_JSON()
    {
        const string Ad = """{"creative":"c","lcreative":"","creativeTablet":"","lcreativeTablet":"","clickurl":"a&b","altclickurl":"",""" +
            """ "kochavaurl":"k","impurl":"i"}""";
        var configs = new KRTInternalAdsConfigs();
        Assert.Equal("", configs.ToJSONString());
        KRTInternalAdsConfigs.KRTInternalAdsConfig ad =
            new() { adBaseData = new() { creative = "c", clickurl = "a&b" }, kochavaurl = "k", impressionUrl = "i" };
        // The empty ad has no base data and yields neither an entry nor a comma.
        configs.ads = [ad, ad, new()];
        // The second literal starts with a space because a quote may not touch the opening
        // delimiter; here the space goes again.
        string json = Ad.Replace(" ", "", StringComparison.Ordinal);
        Assert.Equal($$"""{ "ads":[{{json}}, {{json}}] }""", configs.ToJSONString());
    }

    [Theory]
    [InlineData("list-menu")]
    [InlineData("daily-challenges")]
    [InlineData("leaderboard")]
    [InlineData("trophy-room")]
    public void A_banner_shown_twice_is_clicked_once_and_hides_again(string screen)
    {
        using GameTest game = GameFixture.StartAtTable("");
        SceneObject canvas = Canvas.Create("canvas", 100).Object;
        KRTIMultiLayoutUI view = Content.Load<Template>("screens/" + screen)!.Create<Component>(canvas).Object.Below<KRTIMultiLayoutUI>()!;
        view.Init(argCurrentLayout: null, argSupportedLayouts: null);
        KRTBannerAd banner = canvas.AllBelow<KRTMultiLayoutElementBase>(inactive: true)[0].bannerAd!;
        int clicks = 0;
        KRTAdManager.instance.onInternalBannerAdClicked.Subscribe(_ => clicks++);
        banner.Show(new KRTInternalBannerAdDefinition());
        // A second Show must not add a second click handler, or one click would count twice.
        banner.Show(new KRTInternalBannerAdDefinition());
        Assert.True(banner.internalAdButton.Object.Active);
        banner.internalAdButton.Clicked.Fire();
        banner.Hide();
        Assert.Equal((1, false, 0f), (clicks, banner.internalAdButton.Object.Active, banner.spacer.MinHeight));
    }
}
