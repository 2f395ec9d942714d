using System.Numerics;

namespace Felt;

/// <summary>
/// The window as the game sees it: its size changes only after the user has stopped resizing, and is never zero. Until then the frame is
/// scaled into the real window, with bars where the aspect ratios differ.
/// </summary>
public static class Window
{
    private sealed class State
    {
        public int Width = 1280, Height = 800;
        public float Density = 96;
        public double ResizedAt = double.PositiveInfinity;
        public string? Link;
        public bool IsTablet, Hidden, Closing, Closed, Focused = true;
        public readonly Signal Resized = new(), Quitting = new(), LowMemory = new();
        public readonly Signal<bool> Paused = new(), FocusChanged = new();
        public readonly Signal<string> Linked = new();
    }

    private const double RestTime = 0.2;

    private const string PlaceKey = "Window", WidthKey = "WindowWidth", HeightKey = "WindowHeight";

    private static readonly Static<State> s_state = new(static () => new State());

    public static int Width => s_state.Value!.Width;

    public static int Height => s_state.Value!.Height;

    /// <summary>Pixels per inch: 96 times the display's scale.</summary>
    public static float Density => s_state.Value!.Density;

    /// <summary>The pixel size of the window's display, which is the most that the window can grow to.</summary>
    public static (int Width, int Height) DisplaySize => Device.DisplaySize;

    /// <summary>
    /// The size at the end of the last run, or zero if there was none: an estimate for code that runs before the window is open.
    /// </summary>
    public static Vector2 ExpectedSize => new(Preferences.Get(WidthKey), Preferences.Get(HeightKey));

    public static bool IsPortrait => Height > Width;

    /// <summary>Whether the first window was as large as a tablet's screen; it does not change afterwards.</summary>
    public static bool IsTablet => s_state.Value!.IsTablet;

    public static bool IsFocused => s_state.Value!.Focused;

    public static bool FullScreen
    {
        get => Device.FullScreen;
        set => Device.FullScreen = value;
    }

    /// <summary>
    /// Sets the window's icon from a drawing in the content folder. It is painted on a background thread and never delays a frame.
    /// </summary>
    public static void SetIcon(string path)
    {
        if (Content.Load<byte[]>(path) is not { } file)
            return;
        Task.Run(() =>
        {
            if (Bitmap.Decode(file, 128) is { } icon)
                Engine.Post(() => Device.Icon = icon);
        });
    }

    /// <summary>Fires after <see cref="Width"/>, <see cref="Height"/> or <see cref="Density"/> took new values.</summary>
    public static Signal Resized => s_state.Value!.Resized;

    /// <summary>Fires as the last chance to save: the program ends after this frame.</summary>
    public static Signal Quitting => s_state.Value!.Quitting;

    /// <summary>Fires when the system is running out of memory. Not every system reports this.</summary>
    public static Signal LowMemory => s_state.Value!.LowMemory;

    /// <summary>
    /// Fires with true when the window is minimised and with false when it is restored. The game is not updated in between.
    /// </summary>
    public static Signal<bool> Paused => s_state.Value!.Paused;

    public static Signal<bool> Focused => s_state.Value!.FocusChanged;

    /// <summary>Fires with the link that a second instance of the program has handed over.</summary>
    public static Signal<string> Linked => s_state.Value!.Linked;

    /// <summary>The newest link, of this start or a later one: for listeners that are created after <see cref="Linked"/> fired.</summary>
    public static string? Link => s_state.Value!.Link ?? Engine.Host.Options.Link;

    internal static bool IsHidden => s_state.Value!.Hidden;

    internal static bool IsClosed => s_state.Value!.Closed;

    /// <summary>The frame's rectangle within the real window, in that window's pixels.</summary>
    internal static Rect Viewport => Fit(Width, Height, Device.Width, Device.Height);

    private static IWindow Device => Engine.Host.Window;

    /// <summary>Converts pixels from the lower left corner to world coordinates, whose origin is the window's center.</summary>
    public static Vector2 ToWorld(Vector2 screen) => screen - new Vector2(Width, Height) / 2;

    public static Vector2 ToScreen(Vector2 world) => world + new Vector2(Width, Height) / 2;

    public static void Minimise() => Device.Minimise();

    /// <summary>Ends the program in an orderly way, as if the window had been closed.</summary>
    public static void Close() => s_state.Value!.Closing = true;

    /// <summary>The largest centered rectangle of this aspect ratio that fits into a window.</summary>
    internal static Rect Fit(int width, int height, int windowWidth, int windowHeight)
    {
        if (width == windowWidth && height == windowHeight)
            return new Rect(0, 0, width, height);
        float scale = MathF.Min(windowWidth / (float)width, windowHeight / (float)height);
        float w = MathF.Round(width * scale), h = MathF.Round(height * scale);
        return new Rect(MathF.Floor((windowWidth - w) / 2), MathF.Floor((windowHeight - h) / 2), w, h);
    }

    /// <summary>Converts pixels of the frame to pixels of the real window.</summary>
    internal static Rect ToDevice(Rect area)
    {
        Rect viewport = Viewport;
        float scale = viewport.Width / Width;
        return new Rect(viewport.X + area.X * scale, viewport.Y + area.Y * scale, area.Width * scale, area.Height * scale);
    }

    internal static void Start()
    {
        State s = s_state.Value!;
        Device.Show(Preferences.Get(PlaceKey, ""));
        TakeSize(s);
        float longSide = Math.Max(s.Width, s.Height), shortSide = Math.Min(s.Width, s.Height);
        float inches = MathF.Sqrt(longSide * longSide + shortSide * shortSide) / s.Density;
        s.IsTablet = inches >= (longSide / shortSide < 1.4f ? 5 : 7);
        Input.DragThreshold = MathF.Max(1, MathF.Round(s.Density / 16));
        Device.Redraw = static () => World.Guarded(Painter.Redraw);
    }

    internal static void Step()
    {
        State s = s_state.Value!;
        while (Device.Poll(out WindowEvent e))
            Take(s, e);
        if (Time.Seconds - s.ResizedAt >= RestTime && Device is { Width: > 0, Height: > 0 })
        {
            s.ResizedAt = double.PositiveInfinity;
            if (TakeSize(s))
            {
                Canvas.FitAll();
                s.Resized.Fire();
            }
        }
        if (!s.Closing || s.Closed)
            return;
        Preferences.Set(PlaceKey, Device.Place);
        Preferences.Set(WidthKey, s.Width);
        Preferences.Set(HeightKey, s.Height);
        End(s);
    }

    /// <summary>Saves what can be saved when the system ends the process right afterwards.</summary>
    internal static void EndAtOnce(string reason)
    {
        if (!Engine.IsRunning || IsClosed)
            return;
        Log.Warning(reason);
        End(s_state.Value!);
    }

    private static void End(State s)
    {
        s.Closed = true;
        s.Quitting.Fire();
        try
        {
            Preferences.Save();
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Error($"The preferences were not saved: {e.Message}");
        }
    }

    private static void Take(State s, in WindowEvent e)
    {
        switch (e.Kind)
        {
            case WindowEventKind.Resized:
                s.ResizedAt = Time.Seconds;
                Painter.InvalidateWindow();
                break;
            case WindowEventKind.Exposed:
                Painter.InvalidateWindow();
                break;
            case WindowEventKind.Minimised when !s.Hidden:
                SetFocus(s, focused: false);
                s.Hidden = Engine.Host.Sound.Paused = true;
                s.Paused.Fire(true);
                break;
            case WindowEventKind.Restored:
                Restore(s);
                break;
            case WindowEventKind.FocusGained:
                Restore(s);
                SetFocus(s, focused: true);
                break;
            case WindowEventKind.FocusLost:
                SetFocus(s, focused: false);
                break;
            case WindowEventKind.Linked:
                Device.Raise();
                if (string.IsNullOrEmpty(e.Text))
                    break;
                s.Link = e.Text;
                s.Linked.Fire(e.Text);
                break;
            case WindowEventKind.LowMemory:
                s.LowMemory.Fire();
                break;
            case WindowEventKind.Quit:
                s.Closing = true;
                break;
            case >= WindowEventKind.KeyDown:
                Input.Queue(e with { Position = FromDevice(e.Position) });
                break;
        }
    }

    private static void Restore(State s)
    {
        if (!s.Hidden)
            return;
        s.Hidden = Engine.Host.Sound.Paused = false;
        Painter.InvalidateWindow();
        s.Paused.Fire(false);
    }

    private static void SetFocus(State s, bool focused)
    {
        if (s.Focused == focused)
            return;
        s.Focused = focused;
        if (!focused)
            Input.ReleaseAll();
        s.FocusChanged.Fire(focused);
    }

    private static Vector2 FromDevice(Vector2 position)
    {
        Rect viewport = Viewport;
        return viewport.Width > 0 ? (position - viewport.Min) * (Width / viewport.Width) : position;
    }

    private static bool TakeSize(State s)
    {
        var (width, height, density) = Engine.Host.Options.Screen ?? (Device.Width, Device.Height, Device.Density);
        if (width <= 0 || height <= 0 || (width, height, density) == (s.Width, s.Height, s.Density))
            return false;
        Input.DragThreshold *= density / s.Density;
        (s.Width, s.Height, s.Density) = (width, height, density);
        Painter.InvalidateWindow();
        return true;
    }
}
