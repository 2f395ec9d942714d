/*
 * Checks how ad parameters travel from a file or a device to the code that asks for them. The
 * constructor sets up a scene with analytics, a thread manager and the ad manager, and tests then
 * call InitializeAds. Values can be read right after that call, while ready callbacks wait for a
 * Step of the engine, so tests step before they count calls.
 */
using KRT.Ads;
using KRT.Common;

namespace Wendrel.Tests;

public sealed class KRTAdManagerTests : IDisposable
{
    private readonly EngineTest _game = EngineTest.Start(static () => { });
    private readonly KRTAdManager _manager;
    private string _file = """{"Params":{"text":"7","number":2.5,"half":3.5,"yes":true,"list":["a","b"],"none":null,"huge":1e20}}""";

    public KRTAdManagerTests()
    {
        IdleManagers.AddAnalytics();
        new SceneObject("threads").Add<KRTThreadManager>();
        _manager = new SceneObject("ads").Add<KRTAdManager>();
        // The loader reads _file when it runs, not when it is registered, so a test can replace
        // the text as long as it does so before InitializeAds.
        Content.Register<string>([".json"], (_, _) => _file);
    }

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Values_are_there_at_once_and_callbacks_at_the_end_of_the_frame()
    {
        var calls = new List<string>();
        Action second = () => calls.Add("second");
        _manager.RegisterOnAdParamsReadyCB(second);
        _manager.RegisterOnAdParamsReadyCB(() => throw new InvalidOperationException("one feature fails"));
        // The same delegate again adds no second call, and the throwing callback between the two
        // stops neither the step nor its neighbours.
        _manager.RegisterOnAdParamsReadyCB(second);
        _manager.InitializeAds(true);
        Assert.Equal("7", _manager.GetAdParamString("text"));
        Assert.Empty(calls);
        _game.Step();
        Assert.Equal(["second"], calls);
        _game.ExpectError("one feature fails");
        // Once the parameters are ready, registering calls back at once, without a Step, even for
        // a delegate that has run before.
        _manager.RegisterOnAdParamsReadyCB(second);
        Assert.Equal(2, calls.Count);
    }

    [Fact]
    public void A_value_of_another_kind_is_the_callers_default()
    {
        Assert.Equal(5, _manager.GetAdParamInt("number", 5));
        _manager.InitializeAds(true);
        // The text 7 is parsed, 2.5 and 3.5 round to the even neighbours 2 and 4, true gives 1 and
        // null gives 0. 1e20 overflows an int and the last key is absent, so both give the default
        // 5.
        Assert.Equal([7, 2, 4, 1, 0, 5, 5],
            ((string[])["text", "number", "half", "yes", "none", "huge", "missing"]).Select(key => _manager.GetAdParamInt(key, 5)));
        Assert.Equal("default", _manager.GetAdParamString("number", "default"));
        Assert.False(_manager.GetAdParamBool("text"));
        Assert.Equal(["a", "b"], _manager.GetAdParamArray("list")!);
    }

    [Fact]
    public void A_file_without_values_still_reports_ready()
    {
        _file = """{"Other":1}""";
        _manager.InitializeAds(true);
        _game.Step();
        Assert.True(_manager.adParamsReceived);
        _game.ExpectError("Unable to parse ad params");
    }

    [Fact]
    public void Who_wants_an_ad_goes_on_without_one()
    {
        bool wentOn = false;
        Assert.False(_manager.DisplayAd(null, null, () => wentOn = true));
        Assert.True(wentOn);
    }

    [Fact]
    public void A_device_that_reports_ready_twice_on_any_thread_is_heard_once()
    {
        var device = new SlowDevice();
        KRTUtil.device = device;
        int calls = 0;
        new KRTAndroidAdParamsLite("params").SetOnAdParamsReadyCB(() => calls++);
        // An exception that escapes a thread would end the test process, so it is recorded there
        // and asserted here.
        Exception? failure = null;
        var foreign = new Thread(() => failure = Record.Exception(device.ReportReady));
        foreign.UnsafeStart();
        foreign.Join();
        Assert.Null(failure);
        _game.Step();
        KRTThreadManager.instance.DoUpdate(KRTTimeVals.ZERO);
        Assert.Equal(1, calls);
        device.ReportReady();
        Assert.Equal(1, calls);
    }

    private sealed class SlowDevice : KRTDevice
    {
        public Action ReportReady { get; private set; } = null!;

        public override IReadOnlyDictionary<string, object> GetAdParams(string fileName, Action onReady)
        {
            // Keeps the callback instead of calling it, so the test decides when, how often and on
            // which thread the device reports.
            ReportReady = onReady;
            return new Dictionary<string, object>();
        }
    }
}
