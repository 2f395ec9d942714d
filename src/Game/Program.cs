namespace Wendrel;

internal static class Program
{
    private static int Main(string[] arguments) => Desktop.Run(arguments, Startup.Begin);
}
