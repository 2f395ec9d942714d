using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using static SDL.SDL3;

namespace Felt;

// Logging off may close the display before the program is asked to quit. Xlib then calls this handler and ends the process.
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
