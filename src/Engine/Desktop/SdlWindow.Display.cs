using System.Diagnostics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using static SDL.SDL3;

namespace Felt;

// Logging off may end the process before the program is asked to quit. Xlib calls a handler when the display is gone; Windows sends the
// window a message that SDL does not pass on.
public sealed unsafe partial class SdlWindow
{
    private const int SentMessages = 4, EndSession = 0x16;

    // POLLNVAL
    private const short NotOpen = 0x20;

    private static void WatchDisplay()
    {
        if (OperatingSystem.IsWindows())
            SetWindowsHookExW(SentMessages, &OnSentMessage, module: 0, GetCurrentThreadId());
        else if (SDL_GetCurrentVideoDriver() == "x11" && NativeLibrary.TryLoad("libX11.so.6", out nint library))
            WatchX11(library);
        else if (SDL_GetCurrentVideoDriver() == "wayland")
            new Thread(WatchWayland) { IsBackground = true }.Start();
    }

    private static void WatchX11(nint library)
    {
        if (NativeLibrary.TryGetExport(library, "XSetIOErrorHandler", out nint setLossHandler))
            ((delegate* unmanaged[Cdecl]<delegate* unmanaged[Cdecl]<nint, int>, nint>)setLossHandler)(&OnDisplayLost);
        if (NativeLibrary.TryGetExport(library, "XSetErrorHandler", out nint setErrorHandler))
            ((delegate* unmanaged[Cdecl]<delegate* unmanaged[Cdecl]<nint, DisplayError*, int>, nint>)setErrorHandler)(&OnDisplayError);
    }

    // Without its compositor, the program can hang in the library that draws the window's frame, and later starts would hand over to it.
    private static void WatchWayland()
    {
        nint display = SDL_GetPointerProperty(SDL_GetGlobalProperties(), SDL_PROP_GLOBAL_VIDEO_WAYLAND_WL_DISPLAY_POINTER, 0);
        var connection = new Connection(wl_display_get_fd(display), Awaited: 0, Happened: 0);
        int ended;
        // A signal interrupts the wait with an error.
        do
            ended = poll(&connection, count: 1, milliseconds: -1);
        while (ended < 0);
        // The program has closed the window and still shows a message.
        if (connection.Happened == NotOpen)
            return;
        // Usually the program saves and ends by itself.
        Thread.Sleep(5000);
        Process.GetCurrentProcess().Kill();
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

    [LibraryImport("libwayland-client.so.0")]
    private static partial int wl_display_get_fd(nint display);

    [LibraryImport("libc")]
    private static partial int poll(Connection* connection, nuint count, int milliseconds);

    private readonly record struct Connection(int Descriptor, short Awaited, short Happened);

    private readonly record struct SentMessage(nint Detail, nint Flag, int Id, nint Window);

    private readonly record struct DisplayError(
        int Type, nint Display, nuint Resource, nuint Serial, byte Code, byte Request, byte Detail);
}
