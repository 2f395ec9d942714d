using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using static SDL.SDL3;

namespace Felt;

// Whoever logs off may take the display away before anybody has asked the program to close. The X library then ends the
// program by itself, after a last word to this handler.
public sealed unsafe partial class SdlWindow
{
    private static void WatchDisplay()
    {
        if (SDL_GetCurrentVideoDriver() == "x11" && NativeLibrary.TryLoad("libX11.so.6", out nint library) &&
            NativeLibrary.TryGetExport(library, "XSetIOErrorHandler", out nint setHandler))
            ((delegate* unmanaged[Cdecl]<delegate* unmanaged[Cdecl]<nint, int>, nint>)setHandler)(&OnDisplayLost);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static int OnDisplayLost(nint display)
    {
        Window.OnDisplayLost();
        return 0;
    }
}
