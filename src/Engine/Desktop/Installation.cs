/*
 * Checks at start that the content folder, its needed entries and the native libraries are there,
 * so that a gap ends in a message the player can act on. Each library is loaded by way of the
 * managed assembly that uses it, and the first failure throws, which leaves later checks undone.
 */
using System.Reflection;
using System.Runtime.InteropServices;

namespace Felt;

/// <summary>Checks that the installation is complete. A failed check throws a <see cref="CannotStartException"/>.</summary>
public static class Installation
{
    /// <param name="needed">Files and folders within "content" that the game cannot start without.</param>
    public static void CheckContent(params ReadOnlySpan<string> needed)
    {
        // Tested first, so that a missing folder is reported as such and not as its first missing
        // entry.
        if (!Directory.Exists(Content.Root))
            throw new CannotStartException("The folder 'content' is missing beside the program; unpack the whole archive.");
        foreach (string name in needed)
        {
            if (!Path.Exists(Path.Combine(Content.Root, name)))
                throw new CannotStartException($"'content/{name}' is missing beside the program; unpack the whole archive.");
        }
    }

    internal static void CheckWindowLibrary() =>
        CheckLibrary("SDL3", typeof(SDL.SDL3).Assembly, adviceOnLinux: " on a Linux with glibc 2.34 or later");

    internal static void CheckDrawingLibraries()
    {
        CheckLibrary("libSkiaSharp", typeof(SkiaSharp.SKBitmap).Assembly, adviceOnLinux: " and install fontconfig");
        CheckLibrary("libHarfBuzzSharp", typeof(HarfBuzzSharp.Blob).Assembly);
    }

    /// <summary>
    /// The advice follows "archive" directly in the message, so it must bring its own leading
    /// space. The loaded library is not freed and stays in the process.
    /// </summary>
    private static void CheckLibrary(string name, Assembly user, string adviceOnLinux = "")
    {
        try
        {
            NativeLibrary.Load(name, user, searchPath: null);
        }
        catch (Exception e) when (e is DllNotFoundException or BadImageFormatException)
        {
            string more = OperatingSystem.IsLinux() ? adviceOnLinux : "";
            throw new CannotStartException($"The library '{name}' cannot be loaded; unpack the whole archive{more}.", e);
        }
    }
}
