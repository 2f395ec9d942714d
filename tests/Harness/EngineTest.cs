namespace Wendrel.Tests;

/// <summary>
/// A program over a simulated machine, driven as a person would: clicks and keys go through the real input and
/// hit test. Time passes only in <see cref="Run"/>. A logged error that the test has not expected fails it.
/// </summary>
public class EngineTest : IDisposable
{
    private const long MuchMemory = 2L << 30;
    private const double ClickSeconds = 0.12;

    private readonly List<string> _errors = [];
    private readonly EngineTest? _earlier;
    private bool _ended;

    protected EngineTest(Action begin, string options, EngineTest? earlier, int seed)
    {
        // Only a run that still has unexpected errors is kept: a long chain of restarts must not hold every game in memory.
        _earlier = earlier is not null && earlier.UnexpectedErrors().Any() ? earlier : null;
        Engine.Reset();
        StartOptions parsed = StartOptions.Parse(options.Split(' ', StringSplitOptions.RemoveEmptyEntries));
        Machine = new Simulation(parsed, earlier?.Machine, seed: seed);
        Engine.Start(Machine.Host);
        Log.Written.Add(entry =>
        {
            if (entry.Level == LogLevel.Error)
                _errors.Add(entry.Text);
        });
        begin();
    }

    public Simulation Machine { get; }

    public SimulatedFiles Files => Machine.Files;

    /// <summary>Everything that was logged as an error and not yet taken by ExpectError.</summary>
    public IReadOnlyList<string> Errors => _errors;

    /// <param name="begin">Builds the first scene.</param>
    /// <param name="options">As on the command line.</param>
    /// <param name="earlier">An ended run on the same machine.</param>
    /// <param name="seed">Of <see cref="Engine.Random"/>.</param>
    public static EngineTest Start(Action begin, string options = "", EngineTest? earlier = null, int seed = 1) =>
        new(begin, options, earlier, seed);

    /// <summary>Takes the errors of this and earlier runs that contain this text, which must be so many.</summary>
    /// <param name="times">Null for any number but none.</param>
    public void ExpectError(string text, int? times = 1)
    {
        string logged = string.Join("\n", UnexpectedErrors());
        int found = TakeErrors(error => error.Contains(text, StringComparison.Ordinal));
        Assert.True(times is null ? found > 0 : found == times, $"'{text}' was logged {found} times. The errors:\n{logged}");
    }

    /// <summary>For a fault that is logged in several ways: takes all errors with one of these texts, at least one.</summary>
    public void ExpectError(string[] texts)
    {
        int found = TakeErrors(error => texts.Any(text => error.Contains(text, StringComparison.Ordinal)));
        Assert.True(found > 0, $"None of '{string.Join("', '", texts)}' was logged.");
    }

    public void Run(double seconds) => Machine.Run(seconds);

    public void Step(int frames = 1)
    {
        for (; frames > 0; frames--)
            Machine.Step();
    }

    public void RunUntil(Func<bool> condition, double seconds = 10)
    {
        for (double end = Machine.Clock.Seconds + seconds; !condition();)
        {
            if (Machine.Clock.Seconds >= end)
                Assert.Fail($"It did not happen within {seconds} s. {Describe()}");
            Machine.Step();
        }
    }

    /// <summary>The object of this name or path of names: one that can be seen before others.</summary>
    public static SceneObject? Find(string name)
    {
        string[] names = name.Split('/');
        var found = new List<SceneObject>();
        foreach (SceneObject root in Engine.World.Roots)
            Collect(root);
        return found.Find(IsVisible) ?? found.Find(static o => o.ActiveInTree) ?? found.FirstOrDefault();

        void Collect(SceneObject at)
        {
            if (at.Name == names[0] && (names.Length == 1 ? at : at.Find(string.Join('/', names[1..]))) is { } match)
                found.Add(match);
            foreach (SceneObject child in at.Children)
                Collect(child);
        }
    }

    /// <summary>Whether an object of this name is active, not faded out and at least partly inside the window.</summary>
    public static bool Sees(string name) => Find(name) is { } found && IsVisible(found);

    /// <summary>The text of a label, or of the first one below an object.</summary>
    public static string? Text(string name) => Find(name)?.Below<Label>()?.Text;

    /// <summary>A click in the middle of an object. Fails when that would reach something else, and names it.</summary>
    public void Click(string name) => ClickAt(PlaceOf(name));

    /// <summary>A click at a place in pixels from the window's lower left, held as long as a hand holds it.</summary>
    public void ClickAt(Vector2 position)
    {
        PointTo(position);
        Send(WindowEventKind.PointerDown, position);
        Run(ClickSeconds);
        Send(WindowEventKind.PointerUp, position);
        Step();
    }

    public void Drag(string name, Vector2 by, double seconds = 0.3) => DragAt(PlaceOf(name), by, seconds);

    public void DragAt(Vector2 from, Vector2 by, double seconds = 0.3)
    {
        PointTo(from);
        Send(WindowEventKind.PointerDown, from);
        Step();
        int frames = Math.Max(2, (int)(seconds * Machine.FramesPerSecond));
        for (int i = 1; i <= frames; i++)
        {
            Send(WindowEventKind.PointerMoved, from + by * i / frames);
            Step();
        }
        Send(WindowEventKind.PointerUp, from + by);
        Step();
    }

    public void PointTo(Vector2 position)
    {
        Send(WindowEventKind.PointerMoved, position);
        Step();
    }

    public void Press(Key key, KeyModifiers modifiers = KeyModifiers.None)
    {
        Machine.Window.Send(new WindowEvent(WindowEventKind.KeyDown, Key: key, Modifiers: modifiers));
        Step();
        Machine.Window.Send(new WindowEvent(WindowEventKind.KeyUp, Key: key));
        Step();
    }

    public void Type(string text)
    {
        foreach (char letter in text)
            Machine.Window.Send(new WindowEvent(WindowEventKind.Text, Text: letter.ToString()));
        Step();
    }

    /// <summary>Gives the window a new size and waits until the program has taken it over.</summary>
    public void Resize(int width, int height)
    {
        Machine.Window.Resize(width, height);
        Run(0.3);
    }

    public void Minimise()
    {
        Machine.Window.Minimise();
        Step();
    }

    public void Restore()
    {
        Machine.Window.Restore();
        Step();
    }

    /// <summary>Closes the window; the program may save before it ends.</summary>
    public void Close()
    {
        Machine.Window.Send(new WindowEvent(WindowEventKind.Quit));
        Step();
        Assert.True(Engine.IsQuitting);
        Kill();
    }

    /// <summary>Ends the program as a power cut does: what is not in its files is gone.</summary>
    public void Kill()
    {
        if (_ended)
            return;
        _ended = true;
        Engine.Reset();
    }

    public void Dispose()
    {
        Kill();
        // The collector does not see how much memory the textures of ended games hold.
        if (Environment.WorkingSet > MuchMemory)
            GC.Collect();
        GC.SuppressFinalize(this);
        string[] unexpected = [.. UnexpectedErrors()];
        Assert.True(unexpected.Length == 0, $"Errors that the test did not expect:\n{string.Join("\n", unexpected.Take(10))}");
    }

    private int TakeErrors(Predicate<string> match) => _errors.RemoveAll(match) + (_earlier is null ? 0 : _earlier.TakeErrors(match));

    private IEnumerable<string> UnexpectedErrors() => _earlier is null ? _errors : _earlier.UnexpectedErrors().Concat(_errors);

    private void Send(WindowEventKind kind, Vector2 position) => Machine.Window.Send(new WindowEvent(kind, position));

    private static Vector2 PlaceOf(string name)
    {
        SceneObject target = Find(name) ?? throw Failure("does not exist");
        if (!IsVisible(target))
            throw Failure(target.ActiveInTree ? "is faded out or outside the window" : "is hidden");
        if (target.Above<Control>() is { IsUsable: false } inert)
            throw Failure($"is inert ({inert})");
        Vector3 middle =
            target.Transform is RectTransform rect ? rect.ToWorld(new Vector3(rect.Area.Center, 0)) : target.Transform.Position;
        Vector2 place = Window.ToScreen(new Vector2(middle.X, middle.Y));
        if (target.Transform is RectTransform && TakerOf(target) is { } taker)
        {
            SceneObject? hit = Pointing.ObjectAt(place);
            if (TakerOf(hit) != taker)
                throw Failure(hit is null ? "catches no clicks" : $"is covered by {hit.Path}");
        }
        return place;

        Exception Failure(string why) => new Xunit.Sdk.XunitException($"'{name}' {why}. {Describe()}");
    }

    private static SceneObject? TakerOf(SceneObject? at)
    {
        while (at is not null && at.Get<IClick>() is null && at.Get<IPress>() is null && at.Get<IDrag>() is null)
            at = at.Parent;
        return at;
    }

    private static bool IsVisible(SceneObject at)
    {
        if (!at.ActiveInTree)
            return false;
        for (SceneObject? above = at; above is not null; above = above.Parent)
        {
            if (above.Get<CanvasGroup>() is { Enabled: true, Alpha: <= 0 })
                return false;
        }
        if (at.Transform is not RectTransform { Size: { X: > 0, Y: > 0 } } rect)
            return true;
        Span<Vector3> corners = stackalloc Vector3[4];
        rect.Corners(corners);
        var window = new Vector2(Window.Width, Window.Height);
        return Bounds.Of(corners).Rect.Overlaps(Rect.Between(-window / 2, window / 2));
    }

    /// <summary>The top of the scene tree, for the message of a failed test.</summary>
    private static string Describe() =>
        "There are: " + string.Join(", ", Engine.World.Roots
            .Where(static r => r.ActiveInTree)
            .Select(static r =>
                $"{r.Name} ({string.Join(", ", r.Children.Where(static c => c.ActiveInTree).Select(static c => c.Name).Take(20))})"));
}
