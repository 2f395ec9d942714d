using System.Globalization;
using System.Numerics;
using System.Xml;
using SkiaSharp;
using Svg.Skia;

namespace Felt;

/// <summary>
/// A vector drawing (SVG). Only its size is read at first; the rest is parsed when it is first painted. Parsing takes longer than painting,
/// so keep the drawing. Works on any thread.
/// </summary>
public sealed class Drawing
{
    private readonly Lazy<SKPicture> _picture;
    private readonly UInt128 _key;

    /// <exception cref="FormatException">The bytes are not an SVG with a size.</exception>
    public Drawing(ReadOnlySpan<byte> svg)
    {
        byte[] source = svg.ToArray();
        try
        {
            using var reader = XmlReader.Create(new MemoryStream(source), new XmlReaderSettings { DtdProcessing = DtdProcessing.Ignore });
            reader.MoveToContent();
            string[] view = (reader.GetAttribute("viewBox") ?? "").Split([' ', ','], StringSplitOptions.RemoveEmptyEntries);
            Size = new Vector2(
                Number(reader.GetAttribute("width")) ?? Number(view.ElementAtOrDefault(2)) ?? 0,
                Number(reader.GetAttribute("height")) ?? Number(view.ElementAtOrDefault(3)) ?? 0);
            Slice = Number(reader.GetAttribute("data-slice")) ?? 0;
        }
        catch (XmlException e)
        {
            throw new FormatException("The drawing is no SVG.", e);
        }
        if (Size is not { X: > 0, Y: > 0 })
            throw new FormatException("The drawing has no size.");
        _key = KeyOf(source);
        _picture = new Lazy<SKPicture>(() => PaintingCache.Picture(_key, () => Read(source)));
    }

    /// <summary>In the drawing's own units.</summary>
    public Vector2 Size { get; }

    /// <summary>The root's "data-slice", see <see cref="Sprite.Slice"/>.</summary>
    public float Slice { get; }

    /// <summary>A cache key, equal for all drawings with the same bytes.</summary>
    internal UInt128 Key => _key;

    /// <summary>Parses the drawing now instead of at its first painting.</summary>
    public void Prepare() => _ = _picture.Value;

    /// <summary>Paints the drawing into a bitmap of this size, stretched to fill it.</summary>
    public Bitmap Paint(int width, int height) =>
        PaintedAhead.Take(_key, width, height) is { } begun ? begun.GetAwaiter().GetResult() : PaintNow(width, height);

    /// <summary>Paints the drawing at this height, keeping its aspect ratio.</summary>
    public Bitmap Paint(int height) => Paint(WidthAt(height), height);

    /// <summary>
    /// Starts painting on a background thread, for a later call of Paint with this size on any drawing with the same bytes.
    /// </summary>
    public void PaintAhead(int width, int height) => PaintedAhead.Add(_key, width, height, () => PaintNow(width, height));

    public void PaintAhead(int height) => PaintAhead(WidthAt(height), height);

    private int WidthAt(int height) => Math.Max(1, (int)MathF.Round(height * Size.X / Size.Y));

    private Bitmap PaintNow(int width, int height) => PaintingCache.Painting(_key, width, height, PaintAnew);

    // Length and FNV-1a: a cryptographic hash would load a native library at the start.
    private static UInt128 KeyOf(ReadOnlySpan<byte> svg)
    {
        ulong hash = 14695981039346656037;
        foreach (byte next in svg)
            hash = (hash ^ next) * 1099511628211;
        return new UInt128((ulong)svg.Length, hash);
    }

    private Bitmap PaintAnew(int width, int height)
    {
        SKPicture picture = _picture.Value;
        SKRect area = picture.CullRect;
        var bitmap = new Bitmap(width, height);
        using var canvas = new SKCanvas(bitmap.Pixels);
        canvas.Scale(width / area.Width, height / area.Height);
        canvas.Translate(-area.Left, -area.Top);
        canvas.DrawPicture(picture);
        return bitmap;
    }

    private static SKPicture Read(byte[] source)
    {
        using var stream = new MemoryStream(source);
        using var svg = new SKSvg();
        // The SKPicture is disposed with the SKSvg that loaded it, so it is recorded into one that outlives it.
        using SKPicture read = svg.Load(stream) ?? throw new FormatException("The drawing is empty.");
        using var recorder = new SKPictureRecorder();
        recorder.BeginRecording(read.CullRect).DrawPicture(read);
        return recorder.EndRecording();
    }

    private static float? Number(string? text) =>
        float.TryParse(
            text?.Replace("px", "", StringComparison.Ordinal), NumberStyles.Float, CultureInfo.InvariantCulture, out float number)
            ? number : null;
}
