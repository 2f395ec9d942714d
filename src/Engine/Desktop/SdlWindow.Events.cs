using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Felt;

// Event filtering: events that cannot wait in SDL's queue, and events that must not enter it.
public sealed unsafe partial class SdlWindow
{
    private const int X11ButtonPress = 4, X11DestroyNotify = 17, X11PropertyNotify = 28, X11GenericEvent = 35;

    // In milliseconds of the X server's clock, which wraps around.
    private const uint LatestReplay = 1000;

    private GCHandle _self;
    private bool _isBetweenFrames;
    private uint? _x11PressTime, _lastPressTime;

    public Action? Redraw { get; set; }

    private nuint X11Window => (nuint)SDL_GetNumberProperty(SDL_GetWindowProperties(_window), SDL_PROP_WINDOW_X11_WINDOW_NUMBER, 0);

    private void WatchEvents()
    {
        _self = GCHandle.Alloc(this);
        SDL_SetEventFilter(&OnEvent, GCHandle.ToIntPtr(_self));
        if (SDL_GetCurrentVideoDriver() == "x11")
            SDL_SetX11EventHook(&OnX11Event, GCHandle.ToIntPtr(_self));
    }

    private void StopWatchingEvents()
    {
        SDL_SetX11EventHook(null, 0);
        SDL_SetEventFilter(null, 0);
        _self.Free();
    }

    private bool PollEvent(SDL_Event* raw)
    {
        _isBetweenFrames = true;
        bool found = SDL_PollEvent(raw);
        _isBetweenFrames = false;
        return found;
    }

    private void WaitForEvent(int milliseconds)
    {
        _isBetweenFrames = true;
        SDL_WaitEventTimeout(null, milliseconds);
        _isBetweenFrames = false;
    }

    // Called for each event as it arises; returns whether it is queued.
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static SDLBool OnEvent(nint self, SDL_Event* raw)
    {
        SdlWindow window = From(self);
        // On macOS, SDL also reports presses outside the window, at the pointer's last position in it.
        if (raw->Type == SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN && raw->button.Button == SDLButton.SDL_BUTTON_LEFT)
            return raw->button.windowID != 0 && window.TakePress();
        // Windows and macOS block the thread while the window's edge is dragged, and flag the expose events sent meanwhile.
        if (raw->Type == SDL_EventType.SDL_EVENT_WINDOW_EXPOSED && raw->window.data1 == 1 && window._isBetweenFrames)
            window.Redraw?.Invoke();
        return true;
    }

    // A window manager that grabs clicks replays them, and SDL receives a press both from the device and from the replay. If the release
    // comes between the two, they make two clicks; only the X server's timestamp shows that they are the same press.
    private bool TakePress()
    {
        if (_x11PressTime is not { } time)
            return true;
        if (_lastPressTime is { } last && last - time < LatestReplay)
            return false;
        _lastPressTime = time;
        return true;
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static SDLBool OnX11Event(nint self, nint x11Event)
    {
        SdlWindow window = From(self);
        var e = (X11Event*)x11Event;
        // Another program can destroy the window. SDL passes no event on, and also hears of the windows of other programs.
        if (e->Type == X11DestroyNotify && ((X11DestroyEvent*)e)->Window == window.X11Window)
            window.Post(new WindowEvent(WindowEventKind.Quit));
        if (e->Type == X11PropertyNotify && ((X11PropertyEvent*)e)->Property == window._x11TimeRequest)
            window.ActivateOnX11(((X11PropertyEvent*)e)->Time);
        window._x11PressTime = e->Type switch
        {
            X11ButtonPress => (uint)((X11ButtonEvent*)e)->Time,
            X11GenericEvent when e->Kind == X11ButtonPress && ((X11Cookie*)e)->Data is not null => (uint)((X11Cookie*)e)->Data->Time,
            _ => null,
        };
        return true;
    }

    private static SdlWindow From(nint self) => (SdlWindow)GCHandle.FromIntPtr(self).Target!;

    // The leading fields of Xlib's structures, as far as they are read here.
    private readonly record struct X11Event(int Type, nuint Serial, int IsSent, nint Display, int Extension, int Kind);

    private readonly record struct X11ButtonEvent(
        int Type, nuint Serial, int IsSent, nint Display, nuint Window, nuint Root, nuint Child, nuint Time);

    private readonly record struct X11DestroyEvent(int Type, nuint Serial, int IsSent, nint Display, nuint Receiver, nuint Window);

    private readonly record struct X11PropertyEvent(
        int Type, nuint Serial, int IsSent, nint Display, nuint Window, nuint Property, nuint Time);

    private readonly record struct X11DeviceEvent(X11Event Head, nuint Time);

    [StructLayout(LayoutKind.Sequential)]
    private readonly struct X11Cookie
    {
        public readonly X11Event Head;
        public readonly uint Id;
        public readonly X11DeviceEvent* Data;
    }
}
