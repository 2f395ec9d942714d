/*
 * Reads counters that Linux keeps for the running process and offers small statistics over
 * measured values. Processor times come from clock_gettime, memory and sleep counts from the
 * status files under /proc/self through Fact. The times and sleep counts are running totals, so a
 * caller measures a span by subtracting two readings.
 */
using System.Globalization;
using System.Runtime.InteropServices;

namespace Wendrel.Benchmarks;

/// <summary>The processor and memory usage of this process, as Linux reports it.</summary>
internal static partial class Usage
{
    /// <summary>
    /// The Linux clock numbers for the processor time of the whole process and of the calling
    /// thread.
    /// </summary>
    private const int ProcessClock = 2, ThreadClock = 3;

    public static double ProcessorMilliseconds => Milliseconds(ProcessClock);

    /// <summary>
    /// Both readings of a span must be taken on the same thread.
    /// </summary>
    public static double ThreadMilliseconds => Milliseconds(ThreadClock);

    /// <summary>Excludes the code of libraries, which processes share.</summary>
    public static double PrivateMegabytes => (Fact("/proc/self", "RssAnon:") + Fact("/proc/self", "RssShmem:")) / 1024.0;

    public static string Load => File.ReadAllText("/proc/loadavg").Split(' ')[0];

    /// <summary>How often each thread has gone to sleep so far.</summary>
    public static Dictionary<string, long> Sleeps()
    {
        var sleeps = new Dictionary<string, long>();
        foreach (string thread in Directory.GetDirectories("/proc/self/task"))
        {
            try
            {
                sleeps[thread] = Fact(thread, "voluntary_ctxt_switches:");
            }
            catch (IOException)
            {
                // The thread has just ended.
            }
        }
        return sleeps;
    }

    public static double Median(this IEnumerable<double> values) => values.Quantile(0.5);

    public static double Quantile(this IEnumerable<double> values, double share)
    {
        // The index is cut down, so the median of 1, 2, 3, 4 is item 2, which is 3, not 2.5. An
        // empty sequence or a share of 1 throws, as the index then equals the length.
        double[] sorted = [.. values.Order()];
        return sorted[(int)(sorted.Length * share)];
    }

    private static long Fact(string folder, string name)
    {
        string line = File.ReadLines($"{folder}/status").First(l => l.StartsWith(name, StringComparison.Ordinal));
        // A line such as "RssAnon:  2048 kB" splits into three parts, of which the second is the
        // number.
        return long.Parse(line.Split([' ', '\t'], StringSplitOptions.RemoveEmptyEntries)[1], CultureInfo.InvariantCulture);
    }

    private static unsafe double Milliseconds(int clock)
    {
        long* secondsAndNanoseconds = stackalloc long[2];
        _ = clock_gettime(clock, secondsAndNanoseconds);
        // For example, 2 s and 500,000,000 ns give 2000 + 500 = 2500 ms.
        return secondsAndNanoseconds[0] * 1e3 + secondsAndNanoseconds[1] / 1e6;
    }

    [LibraryImport("libc")]
    private static unsafe partial int clock_gettime(int clock, long* time);
}
