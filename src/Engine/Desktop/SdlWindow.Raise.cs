using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Felt;

public sealed unsafe partial class SdlWindow
{
    private const int X11ClientMessage = 33;

    // SubstructureNotifyMask | SubstructureRedirectMask
    private const nint ForWindowManager = 0x180000;

    private nuint _x11TimeRequest;

    private nint X11Display => SDL_GetPointerProperty(SDL_GetWindowProperties(_window), SDL_PROP_WINDOW_X11_DISPLAY_POINTER, 0);

    public void Raise()
    {
        SDL_WindowFlags flags = SDL_GetWindowFlags(_window);
        // Where the system lets no window come to the front, or not from another virtual desktop, the user sees only this.
        if (!flags.HasFlag(SDL_WindowFlags.SDL_WINDOW_INPUT_FOCUS))
            SDL_FlashWindow(_window, SDL_FlashOperation.SDL_FLASH_UNTIL_FOCUSED);
        if (SDL_GetCurrentVideoDriver() == "x11")
        {
            RequestX11Time();
        }
        else
        {
            if (flags.HasFlag(SDL_WindowFlags.SDL_WINDOW_MINIMIZED))
                SDL_RestoreWindow(_window);
            SDL_RaiseWindow(_window);
        }
        ReturnToDisplay();
    }

    // Some window managers only activate a window at the X server's current time, which comes with any change of a property.
    private void RequestX11Time()
    {
        const nuint Integer = 19;
        const int Append = 2;
        nint display = X11Display;
        _x11TimeRequest = XInternAtom(display, "_FELT_TIME", onlyIfExists: 0);
        XChangeProperty(display, X11Window, _x11TimeRequest, Integer, format: 32, Append, data: 0, count: 0);
    }

    // SDL would wait until the window is shown, which may never happen on another virtual desktop.
    private void ActivateOnX11(nuint time)
    {
        const nint AskedByUser = 2;
        nint display = X11Display;
        nuint activate = XInternAtom(display, "_NET_ACTIVE_WINDOW", onlyIfExists: 0);
        var message = new X11Message(X11ClientMessage, Serial: 0, IsSent: 0, display, X11Window, activate, Format: 32, AskedByUser, time);
        XSendEvent(display, XDefaultRootWindow(display), propagate: 0, ForWindowManager, &message);
    }

    [LibraryImport("libX11.so.6", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nuint XInternAtom(nint display, string name, int onlyIfExists);

    [LibraryImport("libX11.so.6")]
    private static partial void XChangeProperty(
        nint display, nuint window, nuint property, nuint type, int format, int mode, nint data, int count);

    [LibraryImport("libX11.so.6")]
    private static partial nuint XDefaultRootWindow(nint display);

    [LibraryImport("libX11.so.6")]
    private static partial void XSendEvent(nint display, nuint window, int propagate, nint mask, X11Message* message);

    private readonly record struct X11Message(
        int Type, nuint Serial, int IsSent, nint Display, nuint Window, nuint Kind, int Format, nint Source, nuint Time,
        nuint ActiveWindow = 0, nint Unused1 = 0, nint Unused2 = 0);
}
