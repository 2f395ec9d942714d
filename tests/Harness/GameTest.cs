namespace Wendrel.Tests;

/// <summary>The whole game over a simulated machine.</summary>
public sealed class GameTest : EngineTest
{
    private GameTest(string options, EngineTest? earlier, int seed) : base(Startup.Begin, options, earlier, seed) { }

    /// <param name="options">As on the command line, such as "--screen 1920x1080@96 --now 2026-03-02T10:00".</param>
    /// <param name="earlier">A game that was closed or killed: this one finds its files.</param>
    /// <param name="seed">Of <see cref="Engine.Random"/>.</param>
    public static GameTest Start(string options = "", EngineTest? earlier = null, int seed = 1) => new(options, earlier, seed);
}
