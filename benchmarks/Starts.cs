using System.Diagnostics;
using System.Text.Json.Nodes;
using Silk.NET.OpenGL;

namespace Wendrel.Benchmarks;

/// <summary>
/// Measures the start of the game as its own process, alternating with a program that only opens a window with the same libraries.
/// </summary>
internal static class Starts
{
    public const string BareWindowOption = "--bare-window";

    private const string FirstPicture = "first frame", Table = "table";
    private const int Pairs = 9, WholeStarts = 3;

    // The fixed durations of a start: the two splashes, the frames that must be steady, and the last fade.
    private const double FixedMilliseconds = 2000 + 2100 + 11 * 1000 / 60.0 + 1000;

    public static void Measure(Report report)
    {
        string program = Path.Combine(AppContext.BaseDirectory, "Wendrel"), data = RunningGame.CreateDataFolder();
        List<double> bare = [], first = [], table = [];
        try
        {
            for (int i = 0; i < Pairs; i++)
            {
                bare.Add(TimeUntil(FirstPicture, Environment.ProcessPath!, BareWindowOption));
                first.Add(TimeUntil(FirstPicture, program, "--data", data));
            }
            for (int i = 0; i < WholeStarts; i++)
                table.Add(TimeUntil(Table, program, "--data", data));
            // The game saves the size that its window really had.
            JsonNode preferences = JsonNode.Parse(File.ReadAllText(Path.Combine(data, "preferences.json")))!;
            WrongSceneException.Require(
                ((int?)preferences["WindowWidth"], (int?)preferences["WindowHeight"]) == (RunningGame.Width, RunningGame.Height),
                $"a started game of {RunningGame.Width} x {RunningGame.Height}");
        }
        finally
        {
            Directory.Delete(data, recursive: true);
        }
        report.Add(
            "process start to first picture", first.Median() / bare.Median(), limit: 1.5, "x bare window",
            $"{first.Median():0} ms, bare {bare.Median():0}");
        report.Add("start to a playable table", table.Median() / FixedMilliseconds, limit: 1.1, "x fixed times", $"{table.Median():0} ms");
    }

    public static void ShowBareWindow()
    {
        using var window = new SdlWindow("Bare");
        window.Show(RunningGame.Place);
        using var gl = GL.GetApi(SdlWindow.GetProcAddress);
        gl.Clear(ClearBufferMask.ColorBufferBit);
        window.SwapBuffers();
        Console.Error.WriteLine(FirstPicture);
    }

    private static double TimeUntil(string line, string program, params string[] arguments)
    {
        long start = Stopwatch.GetTimestamp();
        using Process process = Process.Start(new ProcessStartInfo(program, arguments) { RedirectStandardError = true })!;
        using var timeout = new Timer(_ => process.Kill(), null, TimeSpan.FromMinutes(1), Timeout.InfiniteTimeSpan);
        string? read;
        do
            read = process.StandardError.ReadLine();
        while (read is not null && read != line && !read.StartsWith("Error:", StringComparison.Ordinal));
        double milliseconds = Stopwatch.GetElapsedTime(start).TotalMilliseconds;

        // On SIGTERM the game saves, so that the next start is that of a returning player.
        using (Process kill = Process.Start("/bin/sh", ["-c", $"kill {process.Id} 2>/dev/null"]))
            kill.WaitForExit();
        process.StandardError.ReadToEnd();
        process.WaitForExit();
        WrongSceneException.Require(read == line, $"the line '{line}' from {program}, not '{read}'");
        return milliseconds;
    }
}
