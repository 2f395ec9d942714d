/*
 * Picks measurements by name, runs them into one Report and turns the outcome into an exit code.
 * Those that need no game run first; the others share one RunningGame, which is created only when
 * at least one of them is wanted. The order is that of the tables, not of the arguments: "win
 * drag" still runs the drag first.
 */
using System.Globalization;

namespace Wendrel.Benchmarks;

/// <summary>Measures the game against its limits and prints the result. Run it with ./bench, which builds what it measures.</summary>
internal static class Program
{
    /// <summary>
    /// Exit codes beside 0. NotMeasured also stands for an unknown name, and it replaces Missed
    /// when a scene goes wrong after a miss.
    /// </summary>
    private const int Missed = 1, NotMeasured = 2;

    private static int Main(string[] names)
    {
        Engine.Reset();
        // Gives the report's numbers a decimal point whatever the machine's locale, on threads
        // started later too.
        CultureInfo.DefaultThreadCurrentCulture = CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
        if (names is [Starts.BareWindowOption])
        {
            Starts.ShowBareWindow();
            return 0;
        }
        return Measure(names);
    }

    private static int Measure(string[] names)
    {
        (string Name, Action<Report> Measure)[] outside = [("start", Starts.Measure), ("folder", Folder.Measure)];
        // These share one run of the game, so those that measure a first use or need an untouched table come early.
        (string Name, Action<RunningGame, Report> Measure)[] inside =
        [
            ("screens", Tour.Measure), ("drag", Frames.MeasureDrag), ("dialogs", Frames.MeasureDialogs), ("looks", Changes.MeasureLooks),
            ("resize", Changes.MeasureResize), ("win", Changes.MeasureWin), ("shows", Shows.Measure), ("minimised", Minimised.Measure),
            ("save", Saving.Measure),
        ];
        string[] known = [.. outside.Select(static m => m.Name), .. inside.Select(static m => m.Name)];
        if (names.Except(known).Any())
        {
            Console.WriteLine($"Name nothing for all, or some of: {string.Join(' ', known)}");
            return NotMeasured;
        }
        string[] wanted = names.Length > 0 ? names : known;

        var report = new Report();
        try
        {
            foreach (var (_, measure) in outside.Where(m => wanted.Contains(m.Name)))
                measure(report);
            if (inside.Any(m => wanted.Contains(m.Name)))
            {
                // Also disposed when a measurement throws, before the catch below prints its
                // message.
                using var game = new RunningGame();
                foreach (var (_, measure) in inside.Where(m => wanted.Contains(m.Name)))
                    measure(game, report);
            }
        }
        catch (WrongSceneException e)
        {
            Console.WriteLine($"Not measured: {e.Message}");
            return NotMeasured;
        }
        Console.WriteLine($"\n{report.Misses} missed. Load of the machine: {Usage.Load} on {Environment.ProcessorCount} processors.");
        return report.Misses > 0 ? Missed : 0;
    }
}
