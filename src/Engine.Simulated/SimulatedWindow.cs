/*
 * Keeps window state in memory and passes events to the program through a first-in, first-out
 * queue. Methods such as Resize and Minimise change the properties first and then queue the
 * matching events, so the new state is already visible when Poll hands the events out. Nothing
 * blocks: Wait only calls the Waiting callback.
 */
namespace Felt;

/// <summary>A simulated window, to which tests send input and window events.</summary>
public sealed class SimulatedWindow(int width, int height, float density = 96) : IWindow
{
    private readonly Queue<WindowEvent> _events = [];
    private bool _fullScreen;

    public int Width { get; private set; } = width;

    public int Height { get; private set; } = height;

    public float Density { get; private set; } = density;

    public float RefreshRate { get; set; }

    public (int Width, int Height) DisplaySize { get; set; } = (width, height);

    public bool ShowsHand { get; set; }

    public Action? Redraw { get; set; }

    public string Title { get; set; } = "";

    public bool FullScreen
    {
        get => _fullScreen;
        set
        {
            // Queues a resize event even if the value is unchanged, and leaves Width and Height as
            // they are.
            _fullScreen = value;
            Send(new WindowEvent(WindowEventKind.Resized));
        }
    }

    public Bitmap Icon { set { } }

    public string Place { get; private set; } = "";

    public bool IsMinimised { get; private set; }

    /// <summary>The caret's rectangle while text input is on, otherwise null.</summary>
    public Rect? TextCaret { get; private set; }

    /// <summary>The number of calls to <see cref="Raise"/>.</summary>
    public int Raised { get; private set; }

    /// <summary>Called with the timeout when the program waits for an event.</summary>
    public Action<double>? Waiting { get; set; }

    public void Send(in WindowEvent e) => _events.Enqueue(e);

    /// <summary>
    /// A null density keeps the current one.
    /// </summary>
    public void Resize(int width, int height, float? density = null)
    {
        (Width, Height, Density) = (width, height, density ?? Density);
        Send(new WindowEvent(WindowEventKind.Resized));
    }

    public void Minimise()
    {
        // A repeated call queues nothing, so minimise and restore events stay paired. Restore
        // queues its pair in mirrored order, with focus last.
        if (IsMinimised)
            return;
        IsMinimised = true;
        Send(new WindowEvent(WindowEventKind.FocusLost));
        Send(new WindowEvent(WindowEventKind.Minimised));
    }

    public void Restore()
    {
        if (!IsMinimised)
            return;
        IsMinimised = false;
        Send(new WindowEvent(WindowEventKind.Restored));
        Send(new WindowEvent(WindowEventKind.FocusGained));
    }

    public void Raise()
    {
        // Counts each call, even when the window is not minimised and Restore does nothing.
        Raised++;
        Restore();
    }

    public void Show(string place) => Place = place;

    public bool Poll(out WindowEvent e) => _events.TryDequeue(out e);

    /// <summary>
    /// Simulation sets Waiting to its clock's Advance, so a wait moves simulated time forward at
    /// once.
    /// </summary>
    public void Wait(double seconds) => Waiting?.Invoke(seconds);

    public void EnterText(bool on, Rect caret) => TextCaret = on ? caret : null;

    public void Dispose() { }
}
