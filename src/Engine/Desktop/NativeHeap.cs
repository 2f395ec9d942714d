using System.Runtime.InteropServices;

namespace Felt;

/// <summary>The C library's memory, where bitmaps and a software renderer's textures live.</summary>
internal static partial class NativeHeap
{
    private const int TrimThreshold = -1, MmapThreshold = -3;
    private const int LargeBlock = 1 << 20, SpareRoom = 16 << 20;

    private static readonly TimeSpan s_collectionTime = TimeSpan.FromMilliseconds(150);

    /// <summary>
    /// Lets freed pictures go back to the system. Left alone, glibc raises its threshold to the largest block freed so far, and from
    /// then on keeps blocks of that size for itself. Some room for small blocks stays: a software renderer takes and frees megabytes
    /// of them in every frame, and would wait for fresh memory each time.
    /// </summary>
    public static void ReturnLargeBlocks() => WithGlibc(static () =>
    {
        _ = mallopt(MmapThreshold, LargeBlock);
        _ = mallopt(TrimThreshold, SpareRoom);
    });

    /// <summary>
    /// Gives back the small blocks too, on another thread. Reading a drawing leaves thousands that only finalizers free, and the garbage
    /// collector does not know their weight.
    /// </summary>
    public static void ReturnUnused() => Task.Run(static async () =>
    {
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: false);
        // A collection in the background cannot be awaited. What it frees later goes back the next time.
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
            // Other C libraries have neither the functions nor the habit.
        }
    }

    [LibraryImport("libc")]
    private static partial int mallopt(int option, int value);

    [LibraryImport("libc")]
    private static partial int malloc_trim(nuint spare);
}
