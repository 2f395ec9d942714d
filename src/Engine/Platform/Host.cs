namespace Felt;

/// <summary>The host: everything outside the program. With simulated implementations, whole games run in tests.</summary>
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

    /// <summary>Whether <see cref="PaintWorkers"/> paint on background threads while frames continue.</summary>
    public bool UsesPaintWorkers { get; set; } = true;

    /// <summary>Returns the native memory left over from painting to the system.</summary>
    public Action? ReturnMemory { get; init; }

    /// <summary>Receives the lines of the log.</summary>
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
