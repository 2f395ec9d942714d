using System.Runtime.InteropServices;

namespace Felt;

/// <summary>The C library's memory, where bitmaps and a software renderer's textures live.</summary>
internal static partial class NativeHeap
{
    private const int MmapThreshold = -3, LargeBlock = 1 << 20;

    /// <summary>
    /// Lets freed pictures go back to the system. Left alone, glibc raises its threshold to the largest block freed so far, and from
    /// then on keeps blocks of that size for itself.
    /// </summary>
    public static void ReturnLargeBlocks()
    {
        if (!OperatingSystem.IsLinux())
            return;
        try
        {
            _ = mallopt(MmapThreshold, LargeBlock);
        }
        catch (Exception e) when (e is EntryPointNotFoundException or DllNotFoundException)
        {
            // Other C libraries have neither the function nor the habit.
        }
    }

    [LibraryImport("libc")]
    private static partial int mallopt(int option, int value);
}
