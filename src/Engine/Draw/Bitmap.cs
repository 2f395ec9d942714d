using System.Numerics;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Felt;

public enum PictureFormat { Png, Jpeg, Exr }

/// <summary>A bitmap in main memory. Coordinates are pixels from the lower left corner.</summary>
public sealed class Bitmap : IDisposable
{
    private static readonly SKSamplingOptions s_smooth = new(SKFilterMode.Linear, SKMipmapMode.Linear);

    private bool _isShared;

    public Bitmap(int width, int height) : this(new SKBitmap(new SKImageInfo(width, height, SKColorType.Bgra8888, SKAlphaType.Premul))) { }

    /// <summary>Takes ownership of premultiplied BGRA pixels, or shares them until this bitmap is first changed.</summary>
    internal Bitmap(SKBitmap pixels, bool isShared = false) => (Pixels, _isShared) = (pixels, isShared);

    public int Width => Pixels.Width;

    public int Height => Pixels.Height;

    /// <summary>The pixels as Skia holds them, top row first.</summary>
    internal SKBitmap Pixels { get; private set; }

    public Color this[int x, int y]
    {
        get
        {
            SKColor c = Pixels.GetPixel(x, Height - 1 - y);
            return new Color(c.Red / 255f, c.Green / 255f, c.Blue / 255f, c.Alpha / 255f);
        }
        set => EnsureUnshared().SetPixel(x, Height - 1 - y, Convert(value));
    }

    /// <summary>The widest opaque rectangle around the center; for a rounded panel, everything between its corners.</summary>
    internal Rect FindOpaquePart()
    {
        const uint mostTranslucent = 0xFEFFFFFF;
        ReadOnlySpan<uint> middle = Row(Height / 2);
        int left = middle[..(Width / 2)].LastIndexOfAnyInRange(0u, mostTranslucent) + 1;
        int width = middle[left..].IndexOfAnyInRange(0u, mostTranslucent) is >= 0 and int end ? end : Width - left;
        int low = Height / 2, high = low + 1;
        while (low > 0 && IsOpaque(low - 1))
            low--;
        while (high < Height && IsOpaque(high))
            high++;
        return new Rect(left, low, width, high - low);

        bool IsOpaque(int y) => !Row(y).Slice(left, width).ContainsAnyInRange(0u, mostTranslucent);

        ReadOnlySpan<uint> Row(int y) => MemoryMarshal.Cast<byte, uint>(Pixels.GetPixelSpan()).Slice((Height - 1 - y) * Width, Width);
    }

    /// <summary>Decodes a PNG, JPEG or SVG; returns null for other data. A height above 0 scales the bitmap. Works on any thread.</summary>
    /// <param name="whole">Rejects a truncated file instead of returning its readable part.</param>
    public static Bitmap? Decode(ReadOnlySpan<byte> data, int height = 0, bool whole = false)
    {
        if (data.TrimStart("\uFEFF \t\r\n"u8) is [(byte)'<', ..])
        {
            var drawing = new Drawing(data);
            return drawing.Paint(height > 0 ? height : (int)MathF.Ceiling(drawing.Size.Y));
        }
        using SKData bytes = SKData.CreateCopy(data);
        using SKCodec? codec = SKCodec.Create(bytes);
        if (codec is null)
            return null;
        var info = new SKImageInfo(codec.Info.Width, codec.Info.Height, SKColorType.Rgba8888, SKAlphaType.Premul);
        using var read = new SKBitmap(info);
        SKCodecResult result = codec.GetPixels(info, read.GetPixels());
        if (result != SKCodecResult.Success && (whole || result != SKCodecResult.IncompleteInput))
            return null;
        var bitmap = height > 0
            ? new Bitmap(Math.Max(1, (int)MathF.Round(height * read.Width / (float)read.Height)), height)
            : new Bitmap(read.Width, read.Height);
        read.ScalePixels(bitmap.Pixels, s_smooth);
        return bitmap;
    }

    /// <summary>Draws the window's current frame again, into a bitmap.</summary>
    public static Bitmap OfWindow(int sizeFactor = 1)
    {
        using var target = new RenderTarget(Window.Width * sizeFactor, Window.Height * sizeFactor);
        Painter.Paint(target);
        return target.Read();
    }

    /// <summary>Draws what one camera sees, without the UI, into a bitmap.</summary>
    public static Bitmap OfCamera(Camera camera)
    {
        using var target = new RenderTarget(Window.Width, Window.Height);
        Painter.Paint(target, camera);
        return target.Read();
    }

    public byte[] Encode(PictureFormat format, int quality = 90)
    {
        if (format == PictureFormat.Exr)
            return ExrEncoder.Encode(this);
        // The strongest PNG compression takes four times as long and saves little.
        using SKPixmap pixels = Pixels.PeekPixels();
        using SKData? data = format == PictureFormat.Png
            ? pixels.Encode(new SKPngEncoderOptions(SKPngEncoderFilterFlags.Sub, zLibLevel: 1))
            : pixels.Encode(SKEncodedImageFormat.Jpeg, quality);
        return data?.ToArray() ?? throw new InvalidOperationException("The picture cannot be packed.");
    }

    public void Clear(Color color) => EnsureUnshared().Erase(Convert(color));

    /// <summary>Draws another bitmap into this one; the matrix maps its pixels to this bitmap's.</summary>
    public void Draw(Bitmap other, Matrix3x2 matrix)
    {
        using var canvas = new SKCanvas(EnsureUnshared());
        // Both bitmaps have their first row at the top, while the matrix counts from the bottom.
        Matrix3x2 m = new Matrix3x2(1, 0, 0, -1, 0, other.Height) * matrix * new Matrix3x2(1, 0, 0, -1, 0, Height);
        canvas.SetMatrix(new SKMatrix(m.M11, m.M21, m.M31, m.M12, m.M22, m.M32, 0, 0, 1));
        using SKImage image = SKImage.FromBitmap(other.Pixels);
        canvas.DrawImage(image, 0, 0, s_smooth);
    }

    /// <summary>Multiplies each pixel by the alpha of the mask, which is stretched over this bitmap.</summary>
    public void Mask(Bitmap mask)
    {
        using var canvas = new SKCanvas(EnsureUnshared());
        using var paint = new SKPaint { BlendMode = SKBlendMode.DstIn };
        using SKImage image = SKImage.FromBitmap(mask.Pixels);
        canvas.DrawImage(image, new SKRect(0, 0, Width, Height), s_smooth, paint);
    }

    public void Dispose()
    {
        if (!_isShared)
            Pixels.Dispose();
    }

    /// <summary>Copies whole rows, bottom row first, until the span is full.</summary>
    internal void CopyRowsUp(int first, Span<byte> rows)
    {
        int stride = Width * 4, pitch = Pixels.RowBytes, last = Height - 1 - first;
        ReadOnlySpan<byte> from = Pixels.GetPixelSpan();
        for (int y = 0; y * stride < rows.Length; y++)
            from.Slice((last - y) * pitch, stride).CopyTo(rows[(y * stride)..]);
    }

    internal unsafe void FillRowsUp(ReadOnlySpan<byte> rows)
    {
        int stride = Width * 4;
        var to = new Span<byte>((void*)EnsureUnshared().GetPixels(), Pixels.ByteCount);
        for (int y = 0; y < Height; y++)
            rows.Slice(y * stride, stride).CopyTo(to[((Height - 1 - y) * Pixels.RowBytes)..]);
    }

    private SKBitmap EnsureUnshared()
    {
        if (!_isShared)
            return Pixels;
        _isShared = false;
        return Pixels = Pixels.Copy();
    }

    private static SKColor Convert(Color c)
    {
        return new SKColor(Byte(c.R), Byte(c.G), Byte(c.B), Byte(c.A));
        static byte Byte(float value) => (byte)(Math.Clamp(value, 0, 1) * 255 + 0.5f);
    }
}
