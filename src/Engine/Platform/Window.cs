using System.Numerics;

namespace Felt;

/// <summary>
/// The window as the game sees it: its size changes only when the person's hand has come to rest, and is never zero.
/// </summary>
public static partial class Window
{
    private sealed class State
    {
        public int Width = 1280, Height = 800;
        public float Density = 96;
        public bool Hidden, Closed;
        public readonly Signal Resized = new(), Quitting = new();
        public readonly Signal<bool> Paused = new(), Focused = new();
    }

    private static readonly Static<State> s_state = new(static () => new State());

    public static int Width => s_state.Value!.Width;

    public static int Height => s_state.Value!.Height;

    /// <summary>Pixels per inch: 96 times the display's scale.</summary>
    public static float Density => s_state.Value!.Density;

    public static bool IsPortrait => Height > Width;

    public static Signal Resized => s_state.Value!.Resized;

    public static Signal Quitting => s_state.Value!.Quitting;

    public static Signal<bool> Paused => s_state.Value!.Paused;

    public static Signal<bool> Focused => s_state.Value!.Focused;

    internal static bool IsHidden => s_state.Value!.Hidden;

    internal static bool IsClosed => s_state.Value!.Closed;

    /// <summary>From pixels counted from the lower left corner to the world, whose origin is the window's centre.</summary>
    public static Vector2 ToWorld(Vector2 screen) => screen - new Vector2(Width, Height) / 2;

    public static Vector2 ToScreen(Vector2 world) => world + new Vector2(Width, Height) / 2;

    internal static void Start() => s_state.Value!.Hidden = false;

    internal static void Step() => s_state.Value!.Closed = false;
}
