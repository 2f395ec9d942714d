using System.Runtime.InteropServices;

namespace Felt;

/// <summary>The C library's native heap, which holds bitmaps and a software renderer's textures.</summary>
internal static partial class NativeHeap
{
    private const int TrimThreshold = -1, MmapThreshold = -3;
    private const int LargeBlock = 1 << 20, SpareRoom = 16 << 20;

    private static readonly TimeSpan s_collectionTime = TimeSpan.FromMilliseconds(150);

    /// <summary>
    /// Makes glibc return freed bitmaps to the system. By default it raises its mmap threshold to the largest block freed so far, and from
    /// then on keeps blocks of that size. Some spare memory for small blocks is kept: a software renderer allocates and frees megabytes of
    /// them in every frame, and would wait for fresh pages each time.
    /// </summary>
    public static void ReturnLargeBlocks() => WithGlibc(static () =>
    {
        _ = mallopt(MmapThreshold, LargeBlock);
        _ = mallopt(TrimThreshold, SpareRoom);
    });

    /// <summary>
    /// Returns unused small blocks to the system too, on a background thread. Parsing a drawing leaves thousands that only finalizers free,
    /// and the garbage collector does not know their size.
    /// </summary>
    public static void ReturnUnused() => Task.Run(static async () =>
    {
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: false);
        // A background collection cannot be awaited. What it frees later is returned by the next call.
        await Task.Delay(s_collectionTime);
        GC.WaitForPendingFinalizers();
        WithGlibc(static () => _ = malloc_trim(0));
    });

    private static void WithGlibc(Action call)
    {
        if (!OperatingSystem.IsLinux())
            return;
        try
        {
            call();
        }
        catch (Exception e) when (e is EntryPointNotFoundException or DllNotFoundException)
        {
            // Other C libraries lack these functions and do not need them.
        }
    }

    [LibraryImport("libc")]
    private static partial int mallopt(int option, int value);

    [LibraryImport("libc")]
    private static partial int malloc_trim(nuint spare);
}
