/*
 * Runs one of four jobs on the game's screens, chosen by the first command-line word, and returns
 * the exit code: 0 for no findings, 1 when something was printed as a fault, 2 for a command line
 * that fits no job. The check needs no folder; the other jobs create theirs and write pictures
 * there. Each job ends in the same report, which prints its lines and derives the exit code from
 * their number. Options with a value have to be taken out of the arguments before the rest is
 * split into flags and names.
 */
using System.Runtime.InteropServices;

namespace Wendrel.Tools.Screens;

/// <summary>The tool for screen files: "check" finds their faults, "render" draws them without the game.</summary>
internal static class Program
{
    private const string Help = """
        dotnet run --project tools/Screens -- check
            lists every fault in the files below content/screens, content/blocks and content/theme.xml,
            every error that a screen logs, and every label that overflows at its smallest size in one of the languages
        dotnet run --project tools/Screens -- render DIR [NAME ...] [--dark] [--long] [--only desktop] [--language de]
            draws each screen (or those named) in six windows to DIR/NAME-WINDOW.png, and all of them to DIR/NAME.png;
            --dark in dark mode, --long with every text 40 % longer
        dotnet run --project tools/Screens -- live DIR WINDOW [NAME ...] [--dark] [--left] [--language de]
            walks through the real game in a window such as 1600x1000 or 1080x2340@420 and keeps a picture of each screen;
            names the labels that overflow
        dotnet run --project tools/Screens -- film DIR WINDOW [SHOW ...]
            plays the card shows after a win, or those named, and keeps a sheet with a picture of every half second of each
        """;

    private static int Main(string[] arguments)
    {
        Engine.Reset();
        // A window turns these signals into an event for the game's loop, which does not run here.
        using PosixSignalRegistration terminate = ExitOn(PosixSignal.SIGTERM), interrupt = ExitOn(PosixSignal.SIGINT);
        // The patterns match the whole command line, so "check" with a further word falls through
        // to the help and returns 2. Only an empty command line or a lone "--help" or "-h" makes
        // the help a success.
        switch (arguments)
        {
            case ["check"]:
                return Check();
            case ["render", var folder, .. var rest]:
                return Render(folder, rest);
            case ["live", var folder, var window, .. var rest]:
                return Walk(folder, window, rest, static live => live.Walk());
            case ["film", var folder, var window, .. var rest]:
                return Walk(folder, window, rest, static live => live.Film(every: 0.5));
            default:
                Console.WriteLine(Help);
                return arguments is [] or ["--help" or "-h"] ? 0 : 2;
        }
    }

    /// <summary>
    /// Leaving Cancel false lets the default action follow the handler, so the signal ends the
    /// process. The registration works until it is disposed, which is why Main holds both for its
    /// whole run.
    /// </summary>
    private static PosixSignalRegistration ExitOn(PosixSignal signal) =>
        PosixSignalRegistration.Create(signal, static context => context.Cancel = false);

    private static int Check()
    {
        ScreenSetup.Register();
        IReadOnlyList<string> faults = Checker.Run();
        // The samples are laid out only when the files have no faults, so overflowing labels stay
        // unreported until the files pass.
        if (faults.Count == 0)
            faults = SampleScreens.Check();
        return Report(faults);
    }

    /// <summary>Prints the faults and returns the exit code.</summary>
    private static int Report(IReadOnlyCollection<string> faults)
    {
        foreach (string fault in faults)
            Console.WriteLine(fault);
        return faults.Count == 0 ? 0 : 1;
    }

    /// <summary>
    /// Without names this prints nothing and returns 0, so Walk can return it directly as the
    /// result of a good run.
    /// </summary>
    private static int ReportUnknown(IEnumerable<string> names) =>
        Report([.. names.Select(static name => $"Nothing matches \"{name}\".")]);

    private static int Walk(string folder, string window, string[] rest, Action<Live> walk)
    {
        Directory.CreateDirectory(folder);
        // The window is read by the game's own "--screen" option, so both accept the same
        // notation. If that yields no screen, 1600x1000 at density 96 is used.
        var (width, height, density) = StartOptions.Parse(["--screen", window]).Screen ?? (1600, 1000, 96);
        // This has to come before the names are collected: the "de" of "--language de" has no
        // dashes and would pass for a screen name.
        string language = TakeOption(ref rest, "--language") ?? "en";
        using var live = new Live(folder, width, height, density)
        {
            Dark = rest.Contains("--dark"),
            Language = language,
            LeftHanded = rest.Contains("--left"),
            Names = [.. rest.Where(static r => !r.StartsWith("--", StringComparison.Ordinal))],
        };
        // The unknown names are read only after the walk has ended.
        walk(live);
        return ReportUnknown(live.UnknownNames);
    }

    private static int Render(string folder, string[] rest)
    {
        Directory.CreateDirectory(folder);
        string? window = TakeOption(ref rest, "--only");
        string language = TakeOption(ref rest, "--language") ?? "en";
        // The prefix is cut off so that the list compares with names as they are typed; the viewer
        // puts it back to load a screen.
        string[] screens = [.. Content.List("screens").Select(static p => p["screens/".Length..])];
        string[] names = [.. rest.Where(static r => !r.StartsWith("--", StringComparison.Ordinal))];
        // One unknown name stops the job before a window is opened or a picture drawn.
        string[] unknown = [.. names.Except(screens)];
        if (unknown.Length > 0)
            return ReportUnknown(unknown);
        if (names.Length == 0)
            names = screens;
        using var viewer = new Viewer { Dark = rest.Contains("--dark"), Long = rest.Contains("--long"), Language = language };
        foreach (string name in names)
            viewer.Draw(name, folder, window);
        // Errors from all the drawn screens are reported together at the end, so the pictures
        // exist even when the exit code is 1.
        return Report(viewer.Errors);
    }

    /// <summary>Removes an option with its value from the arguments, and returns the value.</summary>
    private static string? TakeOption(ref string[] arguments, string option)
    {
        int at = Array.IndexOf(arguments, option);
        // An option in last place has no value: it stays in the arguments, and the callers' filter
        // for "--" keeps it from becoming a name.
        if (at < 0 || at + 1 == arguments.Length)
            return null;
        string value = arguments[at + 1];
        // Cuts out two words: "menu --language de --dark" leaves "menu --dark". Only the first
        // occurrence is taken.
        arguments = [.. arguments[..at], .. arguments[(at + 2)..]];
        return value;
    }
}
