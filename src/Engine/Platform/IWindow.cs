using System.Numerics;

namespace Felt;

/// <summary>The system's window as it is at this moment; <see cref="Window"/> is what the game sees of it.</summary>
public interface IWindow : IDisposable
{
    /// <summary>Size in pixels.</summary>
    int Width { get; }

    int Height { get; }

    /// <summary>96 times the display's scale.</summary>
    float Density { get; }

    /// <summary>Of the display that shows it, in hertz; 0 when it is not known.</summary>
    float RefreshRate { get; }

    /// <summary>Of the display that shows it, in pixels.</summary>
    (int Width, int Height) DisplaySize { get; }

    /// <summary>Whether the mouse pointer is a hand instead of an arrow.</summary>
    bool ShowsHand { get; set; }

    /// <summary>Called from within <see cref="Poll"/> and <see cref="Wait"/> while the system holds them and wants a picture.</summary>
    Action? Redraw { get; set; }

    string Title { get; set; }

    bool FullScreen { get; set; }

    /// <summary>The small picture in title and task bar.</summary>
    Bitmap Icon { set; }

    /// <summary>Where it stands on the desktop, as a text for the next <see cref="Show"/>.</summary>
    string Place { get; }

    /// <summary>Brings it up for the first time, at an earlier place or at a fitting one.</summary>
    void Show(string place);

    /// <summary>The next event in the order it happened, or false when there is none.</summary>
    bool Poll(out WindowEvent e);

    /// <summary>Sleeps until the time is over or an event waits.</summary>
    void Wait(double seconds);

    void Minimise();

    /// <summary>Brings the window in front of all others, restored if it was minimised.</summary>
    void Raise();

    /// <summary>Shows or ends text entry, with the place of the caret for input methods.</summary>
    void EnterText(bool on, Rect caret);
}

public enum WindowEventKind
{
    Resized, Exposed, Minimised, Restored, FocusGained, FocusLost, Linked, LowMemory, Quit,
    KeyDown, KeyUp, Text, PointerMoved, PointerDown, PointerUp, Wheel,
}

/// <summary>
/// One event. Positions are pixels from the window's lower left corner. Pointer 0 is the mouse, others are fingers.
/// Linked: the program was started once more, with a link in the text or none.
/// <paramref name="Wheel"/> counts notches, up and right are positive.
/// <paramref name="Repeat"/> marks what a held key sends again.
/// </summary>
public readonly record struct WindowEvent(
    WindowEventKind Kind, Vector2 Position = default, int Pointer = 0, Key Key = default, KeyModifiers Modifiers = default,
    string? Text = null, Vector2 Wheel = default, bool Repeat = false);

[Flags]
public enum KeyModifiers { None = 0, Shift = 1, Control = 2, Alt = 4 }
