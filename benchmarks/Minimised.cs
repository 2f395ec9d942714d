using static Wendrel.Benchmarks.RunningGame;

namespace Wendrel.Benchmarks;

/// <summary>Measures how often the threads wake up after the game has played a sound and was minimised.</summary>
internal static class Minimised
{
    private const double Seconds = 5;

    public static void Measure(RunningGame game, Report report)
    {
        game.Play(1, Logic.DealNewWinningGame);
        Require(SDL.SDL3.SDL_WasInit(SDL.SDL_InitFlags.SDL_INIT_AUDIO) != 0, "a deal that is heard");
        game.Skip(4);
        // A virtual screen has no window manager that could minimise the window.
        game.Device.Post(new WindowEvent(WindowEventKind.Minimised));
        game.Rest(Seconds);
        Require(Window.IsHidden, "a minimised window");
        Dictionary<string, long> before = Usage.Sleeps();
        game.Rest(Seconds);
        long wakeUps = Usage.Sleeps().Sum(thread => thread.Value - before.GetValueOrDefault(thread.Key));
        report.Add("wake-ups a second, minimised after a sound", wakeUps / Seconds, limit: 4, "");
        game.Device.Post(new WindowEvent(WindowEventKind.FocusGained));
        game.Skip(1);
        game.CloseViews();
    }
}
