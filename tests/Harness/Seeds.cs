using System.Globalization;

namespace Wendrel.Tests;

/// <summary>
/// The seeds of tests that play at random: the same few in every run of "./test", many from the clock in "./test --long".
/// WENDREL_SEED sets the first seed and WENDREL_RUNS their number.
/// </summary>
internal static class Seeds
{
    public static bool IsLongRun => Setting("WENDREL_LONG") > 0;

    /// <summary>Plays once for each seed. A failure says how to play its seed again.</summary>
    public static void Play(int runs, int longRuns, Action<int> play)
    {
        int first = Setting("WENDREL_SEED") ?? (IsLongRun ? Environment.TickCount & 0xFFFFFF : 1);
        int count = Setting("WENDREL_RUNS") ?? (IsLongRun ? longRuns : runs);
        for (int seed = first; seed < first + count; seed++)
        {
            try
            {
                play(seed);
            }
            catch (Exception e)
            {
                Assert.Fail($"WENDREL_SEED={seed} WENDREL_RUNS=1 ./test{(IsLongRun ? " --long" : "")} plays this again: {e}");
            }
            finally
            {
                Engine.Reset();
            }
        }
    }

    private static int? Setting(string name) =>
        int.TryParse(Environment.GetEnvironmentVariable(name), CultureInfo.InvariantCulture, out int value) ? value : null;
}

/// <summary>A theory that takes minutes, and so runs only in "./test --long".</summary>
public sealed class LongTheoryAttribute : TheoryAttribute
{
    public LongTheoryAttribute()
    {
        if (!Seeds.IsLongRun)
            Skip = "Runs in ./test --long.";
    }
}
