using System.Collections.Concurrent;

namespace Felt;

/// <summary>Bitmaps that are painted ahead on background threads, until <see cref="Drawing.Paint(int, int)"/> takes them.</summary>
public static class PaintedAhead
{
    private static readonly Static<ConcurrentDictionary<(UInt128, int, int), Task<Bitmap>>> s_paintings = new(static () => []);

    internal static int Waiting => s_paintings.Value!.Count;

    /// <summary>Discards the bitmaps that were not taken, as when the window was resized meanwhile.</summary>
    public static void Discard()
    {
        foreach (var (drawing, width, height) in s_paintings.Value!.Keys)
            Take(drawing, width, height)?.ContinueWith(static painted => painted.Result.Dispose(), TaskScheduler.Default);
    }

    /// <summary>Waits for all tasks that were not taken, and ignores their exceptions.</summary>
    internal static void Finish() => Task.WaitAny(Task.WhenAll(s_paintings.Value!.Values));

    internal static void Add(UInt128 drawing, int width, int height, Func<Bitmap> paint) =>
        s_paintings.Value!.GetOrAdd((drawing, width, height), _ => Task.Run(paint));

    internal static Task<Bitmap>? Take(UInt128 drawing, int width, int height) =>
        Engine.HasProgram && s_paintings.Value!.TryRemove((drawing, width, height), out Task<Bitmap>? painting) ? painting : null;
}
