using System.Numerics;

namespace Felt;

/// <summary>The system's window in its current state. The game uses <see cref="Window"/> instead.</summary>
public interface IWindow : IDisposable
{
    /// <summary>Size in pixels.</summary>
    int Width { get; }

    int Height { get; }

    /// <summary>96 times the display's scale.</summary>
    float Density { get; }

    /// <summary>The refresh rate of the window's display in hertz; 0 when unknown.</summary>
    float RefreshRate { get; }

    /// <summary>The size of the window's display in pixels.</summary>
    (int Width, int Height) DisplaySize { get; }

    /// <summary>Whether the mouse pointer is a hand instead of an arrow.</summary>
    bool ShowsHand { get; set; }

    /// <summary>Called from within <see cref="Poll"/> and <see cref="Wait"/> when the system blocks them and needs a frame.</summary>
    Action? Redraw { get; set; }

    string Title { get; set; }

    bool FullScreen { get; set; }

    /// <summary>The icon in the title bar and task bar.</summary>
    Bitmap Icon { set; }

    /// <summary>The window's position and size, as a string for the next <see cref="Show"/>.</summary>
    string Place { get; }

    /// <summary>Shows the window for the first time, at a saved <see cref="Place"/> or else at a default one.</summary>
    void Show(string place);

    /// <summary>Takes the oldest pending event; returns false when there is none.</summary>
    bool Poll(out WindowEvent e);

    /// <summary>Sleeps until the timeout has passed or an event is pending.</summary>
    void Wait(double seconds);

    void Minimise();

    /// <summary>Brings the window in front of all others, restored if it was minimised.</summary>
    void Raise();

    /// <summary>Starts or ends text input. Input methods open at the caret's rectangle.</summary>
    void EnterText(bool on, Rect caret);
}

public enum WindowEventKind
{
    Resized, Exposed, Minimised, Restored, FocusGained, FocusLost, Linked, LowMemory, Quit,
    KeyDown, KeyUp, Text, PointerMoved, PointerDown, PointerUp, Wheel,
}

/// <summary>
/// A window event. Positions are pixels from the window's lower left corner. Pointer 0 is the mouse, others are fingers. Linked means that
/// a second instance was started; the text is its link or empty. <paramref name="Wheel"/> counts notches, up and right are positive.
/// <paramref name="Repeat"/> marks the auto-repeat of a held key.
/// </summary>
public readonly record struct WindowEvent(
    WindowEventKind Kind, Vector2 Position = default, int Pointer = 0, Key Key = default, KeyModifiers Modifiers = default,
    string? Text = null, Vector2 Wheel = default, bool Repeat = false);

[Flags]
public enum KeyModifiers { None = 0, Shift = 1, Control = 2, Alt = 4 }
