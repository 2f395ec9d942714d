using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using static SDL.SDL3;

namespace Felt;

// Logging off may end the process before the program is asked to quit. Xlib calls a handler when the display is gone; Windows sends the
// window a message that SDL does not pass on.
public sealed unsafe partial class SdlWindow
{
    private const int SentMessages = 4, EndSession = 0x16;

    private static void WatchDisplay()
    {
        if (OperatingSystem.IsWindows())
            SetWindowsHookExW(SentMessages, &OnSentMessage, module: 0, GetCurrentThreadId());
        else if (SDL_GetCurrentVideoDriver() == "x11" && NativeLibrary.TryLoad("libX11.so.6", out nint library))
            WatchX11(library);
    }

    private static void WatchX11(nint library)
    {
        if (NativeLibrary.TryGetExport(library, "XSetIOErrorHandler", out nint setLossHandler))
            ((delegate* unmanaged[Cdecl]<delegate* unmanaged[Cdecl]<nint, int>, nint>)setLossHandler)(&OnDisplayLost);
        if (NativeLibrary.TryGetExport(library, "XSetErrorHandler", out nint setErrorHandler))
            ((delegate* unmanaged[Cdecl]<delegate* unmanaged[Cdecl]<nint, DisplayError*, int>, nint>)setErrorHandler)(&OnDisplayError);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static int OnDisplayLost(nint display)
    {
        Window.EndAtOnce("The display is gone.");
        return 0;
    }

    // Without a handler, Xlib ends the process. A window manager causes such errors when it removes its frame while SDL asks for it.
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static int OnDisplayError(nint display, DisplayError* error)
    {
        Log.Warning($"The display refused request {error->Request}.{error->Detail} with error {error->Code}.");
        return 0;
    }

    [UnmanagedCallersOnly]
    private static nint OnSentMessage(int code, nint isFromThisThread, SentMessage* message)
    {
        // Without the flag, another program has refused to let the session end.
        if (code >= 0 && message->Id == EndSession && message->Flag != 0)
            Window.EndAtOnce("The session ends.");
        return CallNextHookEx(hook: 0, code, isFromThisThread, message);
    }

    [LibraryImport("user32")]
    private static partial nint SetWindowsHookExW(
        int kind, delegate* unmanaged<int, nint, SentMessage*, nint> handler, nint module, uint thread);

    [LibraryImport("user32")]
    private static partial nint CallNextHookEx(nint hook, int code, nint isFromThisThread, SentMessage* message);

    [LibraryImport("kernel32")]
    private static partial uint GetCurrentThreadId();

    private readonly record struct SentMessage(nint Detail, nint Flag, int Id, nint Window);

    private readonly record struct DisplayError(
        int Type, nint Display, nuint Resource, nuint Serial, byte Code, byte Request, byte Detail);
}
