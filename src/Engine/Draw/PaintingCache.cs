using System.Collections.Concurrent;
using SkiaSharp;

namespace Felt;

/// <summary>
/// Caches parsed drawings and their paintings for a process that starts the program hundreds of times, as tests do. A normal run rarely
/// paints anything twice, so the cache is off unless the runtime option "Felt.RememberPaintings" is set.
/// </summary>
internal static class PaintingCache
{
    private const int Largest = 4096 * 4096;

    private static readonly bool s_isOn = AppContext.TryGetSwitch("Felt.RememberPaintings", out bool on) && on;

    private static readonly ConcurrentDictionary<UInt128, SKPicture> s_pictures = new();
    private static readonly ConcurrentDictionary<(UInt128, int, int), SKBitmap> s_paintings = new();

    public static SKPicture Picture(UInt128 drawing, Func<SKPicture> read) => s_isOn ? s_pictures.GetOrAdd(drawing, _ => read()) : read();

    /// <summary>Returns a bitmap of the drawing, which the caller may keep or change.</summary>
    public static Bitmap Painting(UInt128 drawing, int width, int height, Func<int, int, Bitmap> paint) =>
        s_isOn && width * height <= Largest
            ? new Bitmap(s_paintings.GetOrAdd((drawing, width, height), _ => paint(width, height).Pixels), isShared: true)
            : paint(width, height);
}
