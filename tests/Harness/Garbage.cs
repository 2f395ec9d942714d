namespace Wendrel.Tests;

/// <summary>Counts what a piece of work leaves to the garbage collector.</summary>
internal static class Garbage
{
    /// <summary>
    /// The bytes of the leanest of several runs: the runtime makes objects of its own when it swaps in faster code, which a busy
    /// machine puts off until the middle of a run. Work that makes garbage does so in every one.
    /// </summary>
    public static long Of(Action work)
    {
        long least = long.MaxValue;
        for (int run = 0; run < 5 && least > 0; run++)
        {
            long before = GC.GetAllocatedBytesForCurrentThread();
            work();
            least = Math.Min(least, GC.GetAllocatedBytesForCurrentThread() - before);
        }
        return least;
    }
}
