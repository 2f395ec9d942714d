using System.Numerics;
using System.Runtime.InteropServices;

namespace Felt;

/// <summary>
/// The input state of keys and pointers in this frame. Each key and pointer makes at most one transition (a press or a release) per frame;
/// later events wait for the next frame, so that none is lost at low frame rates.
/// </summary>
public static class Input
{
    private sealed class State
    {
        public readonly List<WindowEvent> Waiting = [];
        public readonly List<Stroke> Strokes = [];
        public readonly bool[] Held = new bool[KeyCount], Pressed = new bool[KeyCount], Released = new bool[KeyCount];
        public readonly List<Pointer> Touches = [];
        public Pointer Mouse = new(0, new Vector2(-1), PointerPhase.None);
        public KeyModifiers Modifiers;
        public Vector2 Wheel;
        public float DragThreshold = 10;
        public bool Typing, IsMultiTouch;
    }

    private const int KeyCount = (int)Key.F12 + 1;

    private static readonly Static<State> s_state = new(static () => new State());

    private static State Now => s_state.Value!;

    /// <summary>The first finger on the screen, else the mouse.</summary>
    public static Pointer Pointer => Now.Touches is { Count: > 0 } touches ? touches[0] : Now.Mouse;

    /// <summary>The mouse alone; outside the window its position is negative.</summary>
    public static Pointer Mouse => Now.Mouse;

    /// <summary>The fingers on the screen, with those lifted in this frame.</summary>
    public static ReadOnlySpan<Pointer> Touches => CollectionsMarshal.AsSpan(Now.Touches);

    /// <summary>Wheel notches turned in this frame; up and right are positive.</summary>
    public static Vector2 Wheel => Now.Wheel;

    /// <summary>Pixels that a pressed pointer may move and still be a click.</summary>
    public static float DragThreshold { get => Now.DragThreshold; set => Now.DragThreshold = value; }

    /// <summary>Whether several fingers count at a time. Otherwise, those that come down after the first are ignored.</summary>
    public static bool IsMultiTouch { get => Now.IsMultiTouch; set => Now.IsMultiTouch = value; }

    public static KeyModifiers Modifiers => Now.Modifiers;

    /// <summary>What was typed in this frame, in order, while text is being entered; see <see cref="EnterText"/>.</summary>
    public static ReadOnlySpan<Stroke> Strokes => CollectionsMarshal.AsSpan(Now.Strokes);

    /// <summary>Whether events are waiting for the next frame.</summary>
    internal static bool HasMore => Now.Waiting.Count > 0;

    public static bool Pressed(Key key) => Now.Pressed[(int)key];

    /// <summary>Whether any key was pressed in this frame.</summary>
    public static bool AnyPressed => Now.Pressed.AsSpan().Contains(true);

    public static bool Held(Key key) => Now.Held[(int)key];

    public static bool Released(Key key) => Now.Released[(int)key];

    /// <summary>
    /// While text input is on, all keys go to <see cref="Strokes"/> and none counts as pressed. The caret's rectangle, in pixels from the
    /// window's lower left, tells input methods where to open; call again when it moves.
    /// </summary>
    public static void EnterText(bool on, Rect caret = default)
    {
        Now.Typing = on;
        Engine.Host.Window.EnterText(on, Window.ToDevice(caret));
    }

    /// <summary>Queues an event. Its position is in pixels of the frame, not of the real window.</summary>
    internal static void Queue(in WindowEvent e) => Now.Waiting.Add(e);

    /// <summary>Releases all keys and pointers: a window that has lost the focus gets no release events.</summary>
    internal static void ReleaseAll() => Now.Waiting.Add(new WindowEvent(WindowEventKind.FocusLost));

    internal static void Step()
    {
        State s = Now;
        Array.Clear(s.Pressed);
        Array.Clear(s.Released);
        s.Strokes.Clear();
        s.Wheel = Vector2.Zero;
        s.Mouse = Next(s.Mouse);
        for (int i = s.Touches.Count - 1; i >= 0; i--)
        {
            s.Touches[i] = Next(s.Touches[i]);
            if (s.Touches[i].Phase == PointerPhase.None)
                s.Touches.RemoveAt(i);
        }
        int kept = 0;
        for (int i = 0; i < s.Waiting.Count; i++)
        {
            WindowEvent e = s.Waiting[i];
            if (!Take(s, e))
                s.Waiting[kept++] = e;
        }
        s.Waiting.RemoveRange(kept, s.Waiting.Count - kept);
    }

    private static Pointer Next(Pointer pointer) => pointer with
    {
        Phase = pointer.Phase is PointerPhase.Began or PointerPhase.Held ? PointerPhase.Held : PointerPhase.None,
    };

    // Returns whether the event was applied in this frame; otherwise it waits for the next one.
    private static bool Take(State s, in WindowEvent e)
    {
        switch (e.Kind)
        {
            case WindowEventKind.KeyDown or WindowEventKind.KeyUp:
                return TakeKey(s, e);
            case WindowEventKind.Text:
                if (s.Typing)
                    s.Strokes.Add(new Stroke(Key.None, KeyModifiers.None, e.Text));
                return true;
            case WindowEventKind.Wheel:
                s.Wheel += e.Wheel;
                return true;
            case WindowEventKind.FocusLost:
                return TakeFocusLoss(s);
            default:
                return TakePointer(s, e);
        }
    }

    private static bool TakeKey(State s, in WindowEvent e)
    {
        int key = (int)e.Key;
        bool down = e.Kind == WindowEventKind.KeyDown;
        if (s.Pressed[key] || s.Released[key])
            return false;
        s.Modifiers = e.Modifiers;
        if (down && s.Typing)
        {
            s.Strokes.Add(new Stroke(e.Key, e.Modifiers, null));
        }
        else if (down != s.Held[key] && !e.Repeat)
        {
            s.Held[key] = down;
            (down ? s.Pressed : s.Released)[key] = true;
        }
        return true;
    }

    private static bool TakePointer(State s, in WindowEvent e)
    {
        if (e.Pointer == 0)
            return Apply(ref s.Mouse, e);
        Span<Pointer> touches = CollectionsMarshal.AsSpan(s.Touches);
        foreach (ref Pointer touch in touches)
        {
            if (touch.Id == e.Pointer)
                return Apply(ref touch, e);
        }
        if (e.Kind == WindowEventKind.PointerDown && (s.IsMultiTouch || !s.Touches.Exists(static t => t.Phase != PointerPhase.Ended)))
            s.Touches.Add(new Pointer(e.Pointer, e.Position, PointerPhase.Began));
        return true;
    }

    // After a press or release the pointer does not move until the next frame, so that its position is where that happened.
    private static bool Apply(ref Pointer pointer, in WindowEvent e)
    {
        if (pointer.Phase is PointerPhase.Began or PointerPhase.Ended)
            return false;
        PointerPhase phase = e.Kind switch
        {
            WindowEventKind.PointerDown when pointer.Phase == PointerPhase.None => PointerPhase.Began,
            WindowEventKind.PointerUp when pointer.Phase == PointerPhase.Held => PointerPhase.Ended,
            _ => pointer.Phase,
        };
        pointer = pointer with { Position = e.Position, Phase = phase };
        return true;
    }

    private static bool TakeFocusLoss(State s)
    {
        bool done = true;
        for (int key = 0; key < KeyCount; key++)
        {
            if (!s.Held[key])
                continue;
            done &= !s.Pressed[key];
            if (s.Pressed[key])
                continue;
            s.Held[key] = false;
            s.Released[key] = true;
        }
        s.Modifiers = KeyModifiers.None;
        done &= End(ref s.Mouse);
        foreach (ref Pointer touch in CollectionsMarshal.AsSpan(s.Touches))
            done &= End(ref touch);
        return done;

        static bool End(ref Pointer pointer)
        {
            if (pointer.Phase == PointerPhase.Held)
                pointer = pointer with { Phase = PointerPhase.Ended };
            return pointer.Phase != PointerPhase.Began;
        }
    }
}

/// <summary>A key stroke during text input: typed text, or a key without text. Repeats while the key is held.</summary>
public readonly record struct Stroke(Key Key, KeyModifiers Modifiers, string? Text);

public enum PointerPhase { None, Began, Held, Ended }

/// <summary>A finger (from 1) or the mouse (0). The position counts pixels from the window's lower left.</summary>
public readonly record struct Pointer(int Id, Vector2 Position, PointerPhase Phase);
