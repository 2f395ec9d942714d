using System.Numerics;
using SkiaSharp;

namespace Felt;

/// <summary>
/// The key of a rasterized glyph: its size in 64ths of a pixel, its subpixel shift to the right in quarters, and for outlines and shadows
/// the widths of stroke and blur in quarters of a pixel.
/// </summary>
internal readonly record struct GlyphKey(int Typeface, ushort Glyph, int Size, byte Shift = 0, ushort Stroke = 0, ushort Blur = 0);

/// <summary>A glyph in the atlas: its uvs, and its area in pixels from the pen position on the baseline, y up.</summary>
internal readonly record struct AtlasGlyph(Rect Uv, Rect Area);

/// <summary>
/// The glyph atlas holds all glyphs in use in one texture. They are white; labels tint them. A full texture is replaced by a new one, which
/// holds only the glyphs requested again; <see cref="Version"/> tells labels to do so.
/// </summary>
internal sealed class GlyphAtlas
{
    private const int FirstSize = 1024, LargestSize = 4096;

    // A texture that took longer than this to fill mostly holds sizes no longer in use, so its replacement need not be larger.
    private const double CrowdedSeconds = 5;

    private static readonly Static<GlyphAtlas> s_shared = new(static () => new GlyphAtlas());

    private readonly Dictionary<GlyphKey, AtlasGlyph> _glyphs = [];
    private readonly SKTextBlobBuilder _builder = new();
    private int _size = FirstSize, _x, _y, _row;
    private byte[] _pixels = new byte[128 * 128 * 4];
    private Texture? _texture;
    private double _renewedAt = double.NegativeInfinity;

    public static GlyphAtlas Shared => s_shared.Value!;

    public int Version { get; private set; }

    public Texture Texture => _texture ?? Renew();

    /// <summary>The uvs of a white area of the texture, for underlines.</summary>
    public Rect White { get; private set; }

    public AtlasGlyph Get(in GlyphKey key, Typeface typeface)
    {
        if (_glyphs.TryGetValue(key, out AtlasGlyph known))
            return known;
        return _glyphs[key] = Paint(key, typeface);
    }

    private AtlasGlyph Paint(in GlyphKey key, Typeface typeface)
    {
        using var font = new SKFont(typeface.Source, key.Size / 64f)
        {
            Subpixel = true,
            Hinting = SKFontHinting.Slight,
            Edging = SKFontEdging.Antialias,
        };
        Span<float> widths = stackalloc float[1];
        Span<SKRect> bounds = stackalloc SKRect[1];
        font.GetGlyphWidths([key.Glyph], widths, bounds, null);
        if (bounds[0].Width <= 0 || bounds[0].Height <= 0)
            return default;
        float stroke = key.Stroke / 4f, blur = key.Blur / 4f, shift = key.Shift / 4f, more = stroke + blur * 1.5f + 1.5f;
        int left = (int)MathF.Floor(bounds[0].Left + shift - more), top = (int)MathF.Floor(bounds[0].Top - more);
        int width = (int)MathF.Ceiling(bounds[0].Right + shift + more) - left, height = (int)MathF.Ceiling(bounds[0].Bottom + more) - top;
        // Glyphs too large for the atlas are skipped; no text needs them.
        if (width > LargestSize / 4 || height > LargestSize / 4)
            return default;
        using var bitmap = new SKBitmap(new SKImageInfo(width, height, SKColorType.Bgra8888, SKAlphaType.Premul));
        using (var canvas = new SKCanvas(bitmap))
        using (var paint = new SKPaint { IsAntialias = true, Color = SKColors.White })
        {
            canvas.Clear();
            if (stroke <= 0 && blur <= 0)
            {
                _builder.AddPositionedRun([key.Glyph], font, [new SKPoint(shift - left, -top)]);
                using SKTextBlob? blob = _builder.Build();
                canvas.DrawText(blob, 0, 0, paint);
            }
            else
            {
                using SKPath path = font.GetGlyphPath(key.Glyph);
                canvas.Translate(shift - left, -top);
                paint.Style = stroke > 0 ? SKPaintStyle.StrokeAndFill : SKPaintStyle.Fill;
                paint.StrokeWidth = stroke * 2;
                paint.StrokeJoin = SKStrokeJoin.Round;
                using SKMaskFilter? soft = blur > 0 ? SKMaskFilter.CreateBlur(SKBlurStyle.Normal, blur / 2) : null;
                paint.MaskFilter = soft;
                canvas.DrawPath(path, paint);
            }
        }
        return new AtlasGlyph(Place(bitmap), new Rect(left, -top - height, width, height));
    }

    private unsafe Rect Place(SKBitmap bitmap)
    {
        int width = bitmap.Width, height = bitmap.Height;
        if (_pixels.Length < width * height * 4)
            _pixels = new byte[width * height * 4];
        var from = new ReadOnlySpan<byte>((void*)bitmap.GetPixels(), bitmap.ByteCount);
        for (int y = 0; y < height; y++)
            from.Slice((height - 1 - y) * bitmap.RowBytes, width * 4).CopyTo(_pixels.AsSpan(y * width * 4));
        return Place(width, height, _pixels.AsSpan(0, width * height * 4));
    }

    // Glyphs are packed in rows, each as high as its tallest glyph.
    private Rect Place(int width, int height, ReadOnlySpan<byte> pixels)
    {
        Texture texture = Texture;
        if (_x + width > _size)
        {
            _x = 0;
            _y += _row;
            _row = 0;
        }
        if (_y + height > _size)
            texture = Renew();
        Engine.Host.Renderer.Upload(texture.Id, _x, _y, width, height, pixels);
        var uv = new Rect(_x / (float)_size, _y / (float)_size, width / (float)_size, height / (float)_size);
        _x += width;
        _row = Math.Max(_row, height);
        return uv;
    }

    private Texture Renew()
    {
        // Vertices drawn in this frame still refer to the old texture.
        if (_texture is { } old)
            Engine.NextFrame(old.Dispose);
        if (Time.Seconds - _renewedAt < CrowdedSeconds)
            _size = Math.Min(_size * 2, Math.Min(LargestSize, Engine.Host.Renderer.MaxTextureSize));
        _renewedAt = Time.Seconds;
        _texture = new Texture(_size, _size);
        _glyphs.Clear();
        (_x, _y, _row) = (0, 0, 0);
        Version++;
        Span<byte> white = stackalloc byte[4 * 4 * 4];
        white.Fill(255);
        Rect area = Place(4, 4, white);
        Vector2 inner = new(1f / _size);
        White = Rect.Between(area.Min + inner, area.Max - inner);
        return _texture;
    }
}
