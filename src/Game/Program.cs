/*
 * Hands Desktop.Run the warm-up work and the callback that begins the game.
 */
namespace Wendrel;

internal static class Program
{
    private static int Main(string[] arguments) => Desktop.Run(arguments, Startup.WarmUp, static () =>
    {
        Startup.Begin();
        Window.SetIcon("art/emblem.svg");
    });
}
