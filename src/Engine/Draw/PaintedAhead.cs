using System.Collections.Concurrent;

namespace Felt;

/// <summary>Paintings begun on another thread before anybody asks: <see cref="Drawing.Paint(int, int)"/> takes them.</summary>
public static class PaintedAhead
{
    private static readonly Static<ConcurrentDictionary<(UInt128, int, int), Task<Bitmap>>> s_paintings = new(static () => []);

    internal static int Waiting => s_paintings.Value!.Count;

    /// <summary>Lets go of paintings that were foreseen wrongly, as when the window was resized meanwhile.</summary>
    public static void Discard()
    {
        foreach (var (drawing, width, height) in s_paintings.Value!.Keys)
            Take(drawing, width, height)?.ContinueWith(static painted => painted.Result.Dispose(), TaskScheduler.Default);
    }

    /// <summary>Waits for those that nobody has taken, however they end.</summary>
    internal static void Finish() => Task.WaitAny(Task.WhenAll(s_paintings.Value!.Values));

    internal static void Add(UInt128 drawing, int width, int height, Func<Bitmap> paint) =>
        s_paintings.Value!.GetOrAdd((drawing, width, height), _ => Task.Run(paint));

    internal static Task<Bitmap>? Take(UInt128 drawing, int width, int height) =>
        Engine.HasProgram && s_paintings.Value!.TryRemove((drawing, width, height), out Task<Bitmap>? painting) ? painting : null;
}
