/*
 * Times a program from its start to its first picture, over several runs on one temporary data
 * folder. Measure keeps the least result and deletes the folder at the end. Start polls log.txt
 * for the line ending in " first frame", and kills the process before the next run begins.
 */
using System.Diagnostics;
using System.Globalization;

namespace Wendrel.Benchmarks;

/// <summary>Starts the published program again and again, and reads from its log when the first picture stood.</summary>
internal static class StartUp
{
    private const int Runs = 7;

    /// <summary>The quickest of some starts in milliseconds: everything slower tells of the machine's other work.</summary>
    public static double Measure(string program)
    {
        string data = Directory.CreateTempSubdirectory("wendrel-bench-").FullName;
        try
        {
            return Enumerable.Range(0, Runs).Min(_ => Start(program, data)) * 1000;
        }
        finally
        {
            Directory.Delete(data, recursive: true);
        }
    }

    private static double Start(string program, string data)
    {
        string log = Path.Combine(data, "log.txt");
        // The runs share the folder, so the last run's log must go first, or its line would be
        // read as this run's time.
        File.Delete(log);
        using Process process = Process.Start(new ProcessStartInfo(program, ["--data", data]) { RedirectStandardError = true })!;
        try
        {
            for (var watch = Stopwatch.StartNew(); watch.Elapsed.TotalSeconds < 30 && !process.HasExited; Thread.Sleep(50))
            {
                string? line = File.Exists(log) ? Read(log).Split('\n').FirstOrDefault(static l => l.EndsWith(" first frame", StringComparison.Ordinal)) : null;
                // The figure is the program's own, so polling every 50 ms does not blur it: "0.412
                // first frame" gives 0.412, which Measure turns into 412.
                if (line is not null)
                    return double.Parse(line.AsSpan(0, line.Length - " first frame".Length), CultureInfo.InvariantCulture);
            }
            throw new TimeoutException($"The program shows no picture. {process.StandardError.ReadToEnd()}");
        }
        finally
        {
            process.Kill();
            process.WaitForExit();
        }
    }

    private static string Read(string log)
    {
        // The program may still have its log open for writing, so the sharing must allow that.
        using var stream = new FileStream(log, FileMode.Open, FileAccess.Read, FileShare.ReadWrite);
        return new StreamReader(stream).ReadToEnd();
    }
}
