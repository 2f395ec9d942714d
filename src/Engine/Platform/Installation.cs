/*
 * Tries out the native libraries and the content folder, so that a missing piece ends in a message
 * telling the user what to do. The library checks share one helper, which really loads the
 * library.
 */
using System.Reflection;
using System.Runtime.InteropServices;

namespace Felt;

/// <summary>What has to lie beside the program. Each check throws a <see cref="CannotStartException"/>.</summary>
internal static class Installation
{
    public static void CheckContent()
    {
        if (!Directory.Exists(Content.Root))
            throw new CannotStartException("The folder 'content' is missing beside the program; unpack the whole archive.");
    }

    public static void CheckWindowLibrary() => CheckLibrary("SDL3", typeof(SDL.SDL3).Assembly);

    public static void CheckDrawingLibraries()
    {
        CheckLibrary("libSkiaSharp", typeof(SkiaSharp.SKBitmap).Assembly, adviceOnLinux: " and install fontconfig");
        CheckLibrary("libHarfBuzzSharp", typeof(HarfBuzzSharp.Blob).Assembly);
    }

    private static void CheckLibrary(string name, Assembly user, string adviceOnLinux = "")
    {
        try
        {
            // Searches as the binding assembly's own imports would. The handle is dropped without
            // being freed, so the library stays loaded. BadImageFormatException covers a file
            // built for another processor architecture.
            NativeLibrary.Load(name, user, searchPath: null);
        }
        catch (Exception e) when (e is DllNotFoundException or BadImageFormatException)
        {
            string more = OperatingSystem.IsLinux() ? adviceOnLinux : "";
            throw new CannotStartException($"The library '{name}' cannot be loaded; unpack the whole archive{more}.", e);
        }
    }
}
