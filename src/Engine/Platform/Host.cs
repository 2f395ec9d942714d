namespace Felt;

/// <summary>Everything outside the program. The simulated forms make whole games run in tests.</summary>
public sealed class Host : IDisposable
{
    public required IWindow Window { get; init; }

    public required IRenderer Renderer { get; init; }

    public required ISoundDevice Sound { get; init; }

    public required IClock Clock { get; init; }

    /// <summary>The data folder, the only place that is written to.</summary>
    public required IFiles Files { get; init; }

    public required IPlatform Platform { get; init; }

    public Random Random { get; init; } = new();

    /// <summary>Whether frames go on while other threads paint, see <see cref="PaintWorkers"/>.</summary>
    public bool UsesPaintWorkers { get; set; } = true;

    /// <summary>Gives back to the system what painting has left behind.</summary>
    public Action? ReturnMemory { get; init; }

    /// <summary>Takes the lines of the log.</summary>
    public TextWriter Log { get; init; } = Console.Error;

    public StartOptions Options { get; init; } = new();

    public void Dispose()
    {
        Sound.Dispose();
        Renderer.Dispose();
        Window.Dispose();
        (Files as IDisposable)?.Dispose();
        if (Log != Console.Error)
            Log.Dispose();
    }
}
