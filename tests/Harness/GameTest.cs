namespace Wendrel.Tests;

/// <summary>The whole game over a simulated machine.</summary>
public sealed class GameTest : EngineTest
{
    private GameTest(string options, EngineTest? earlier, int seed) : base(Startup.Begin, options, earlier, seed) { }

    private GameTest(string locale) : base(() => BeginIn(locale), "", earlier: null, seed: 1) { }

    /// <summary>On a system whose language is this one, such as "de-AT".</summary>
    public static GameTest StartIn(string locale) => new(locale);

    /// <param name="options">As on the command line, such as "--screen 1920x1080@96 --now 2026-03-02T10:00".</param>
    /// <param name="earlier">A game that was closed or killed: this one finds its files.</param>
    /// <param name="seed">Of <see cref="Engine.Random"/>.</param>
    public static GameTest Start(string options = "", EngineTest? earlier = null, int seed = 1) => new(options, earlier, seed);

    private static void BeginIn(string locale)
    {
        var platform = (SimulatedPlatform)Engine.Host.Platform;
        platform.Language = locale;
        platform.Region = locale.Split('-', '_')[^1];
        Startup.Begin();
    }
}
