/*
 * Turns a picture file into a fresh JPEG or PNG in a folder of its own. Make checks the size from
 * the header, lets ReadUpright decode, shrink and turn the pixels in one drawing step, and only
 * then replaces the folder. Expected failures end as a logged warning and null.
 */
using SkiaSharp;

namespace Felt;

/// <summary>Copies a person's picture: upright, of bearable size, in a format that every part of the program reads.</summary>
internal static class PictureCopy
{
    private const int LongestSide = 4096;
    private const long MostPixels = 250_000_000;

    /// <summary>The copy's full path, or null when the file is no picture. The last copy in the folder goes.</summary>
    public static string? Make(string path, string folder)
    {
        try
        {
            using SKCodec? codec = SKCodec.Create(path);
            // The header alone gives the size, so a huge picture is refused before memory is taken
            // for its pixels. The cast matters: 50000 x 50000 is 2.5 billion, more than an int
            // holds.
            if (codec is null || (long)codec.Info.Width * codec.Info.Height > MostPixels)
                throw new InvalidDataException("the file is no picture that can be read");
            using SKBitmap upright = ReadUpright(codec);
            bool opaque = codec.Info.AlphaType == SKAlphaType.Opaque;
            string copy = Path.Combine(folder, $"picture-{Guid.NewGuid():N}.{(opaque ? "jpg" : "png")}");
            // Comes after decoding, so a damaged picture leaves the previous copy alone.
            // Everything in the folder goes, so nothing else may be kept there.
            if (Directory.Exists(folder))
                Directory.Delete(folder, recursive: true);
            Directory.CreateDirectory(folder);
            using SKData data = upright.Encode(opaque ? SKEncodedImageFormat.Jpeg : SKEncodedImageFormat.Png, 95);
            using FileStream file = File.Create(copy);
            data.SaveTo(file);
            return copy;
        }
        catch (Exception e) when (e is IOException or InvalidDataException or UnauthorizedAccessException)
        {
            Log.Warning($"{Path.GetFileName(path)}: {e.Message}");
            return null;
        }
    }

    /// <summary>
    /// The caller owns the returned bitmap and disposes of it.
    /// </summary>
    private static SKBitmap ReadUpright(SKCodec codec)
    {
        SKImageInfo info = codec.Info.WithColorType(SKColorType.Rgba8888).WithAlphaType(SKAlphaType.Premul);
        using var read = new SKBitmap(info);
        SKCodecResult result = codec.GetPixels(info, read.GetPixels());
        // IncompleteInput means the file ends early; the part that was decoded is still used.
        if (result is not (SKCodecResult.Success or SKCodecResult.IncompleteInput))
            throw new InvalidDataException($"the picture is damaged ({result})");
        // Only shrinks: 8192 x 4096 gives 0.5 and so 4096 x 2048, while a smaller picture keeps 1.
        // A very thin one, such as 10000 x 1, would round down to height 0, hence the lower bound
        // of 1 below.
        float scale = MathF.Min(1, LongestSide / (float)Math.Max(info.Width, info.Height));
        // The four origins from LeftTop on swap the axes, so the target swaps its sides. With
        // RightTop, 4096 x 2048 as stored becomes 2048 x 4096, and the stored top left corner
        // lands at (2048, 0), the upper right.
        bool turned = codec.EncodedOrigin >= SKEncodedOrigin.LeftTop;
        int width = Math.Max(1, (int)(info.Width * scale)), height = Math.Max(1, (int)(info.Height * scale));
        var upright = new SKBitmap(new SKImageInfo(turned ? height : width, turned ? width : height, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(upright);
        canvas.SetMatrix(Upright(codec.EncodedOrigin, width, height));
        using SKImage image = SKImage.FromBitmap(read);
        canvas.DrawImage(image, SKRect.Create(width, height), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        return upright;
    }

    // Cameras store what they saw and note how they were held; w and h are the size as stored.
    private static SKMatrix Upright(SKEncodedOrigin origin, int w, int h) => origin switch
    {
        SKEncodedOrigin.TopRight => new SKMatrix(-1, 0, w, 0, 1, 0, 0, 0, 1),
        SKEncodedOrigin.BottomRight => new SKMatrix(-1, 0, w, 0, -1, h, 0, 0, 1),
        SKEncodedOrigin.BottomLeft => new SKMatrix(1, 0, 0, 0, -1, h, 0, 0, 1),
        SKEncodedOrigin.LeftTop => new SKMatrix(0, 1, 0, 1, 0, 0, 0, 0, 1),
        SKEncodedOrigin.RightTop => new SKMatrix(0, -1, h, 1, 0, 0, 0, 0, 1),
        SKEncodedOrigin.RightBottom => new SKMatrix(0, -1, h, -1, 0, w, 0, 0, 1),
        SKEncodedOrigin.LeftBottom => new SKMatrix(0, 1, 0, -1, 0, w, 0, 0, 1),
        _ => SKMatrix.Identity,
    };
}
