using SkiaSharp;

namespace Felt;

/// <summary>Imports a user's photo as a copy that is upright, limited in size, and in a format that the whole program can read.</summary>
internal static class PhotoImport
{
    private const string Prefix = "picture-";

    // A small file can decode to a bitmap that fills all memory. Even a codec that scales may keep data for each stored pixel.
    private const long MostStoredPixels = 250_000_000, MostDecodedPixels = 64_000_000;

    /// <summary>
    /// Returns the copy's full path, or null when the file is not a readable photo. Deletes earlier copies in the folder.
    /// </summary>
    public static string? Make(string path, string folder, int longestSide)
    {
        try
        {
            using SKCodec? codec = SKCodec.Create(path);
            if (codec is null || (long)codec.Info.Width * codec.Info.Height > MostStoredPixels)
                throw new InvalidDataException("the file is no picture that can be read");
            using SKBitmap upright = ReadUpright(codec, longestSide);
            bool opaque = codec.Info.AlphaType == SKAlphaType.Opaque;
            string copy = Path.Combine(folder, $"{Prefix}{Guid.NewGuid():N}.{(opaque ? "jpg" : "png")}");
            Directory.CreateDirectory(folder);
            DeleteCopies(folder);
            using SKData data = upright.Encode(opaque ? SKEncodedImageFormat.Jpeg : SKEncodedImageFormat.Png, 95);
            using FileStream file = File.Create(copy);
            data.SaveTo(file);
            return copy;
        }
        catch (Exception e)
        {
            // This runs on a pool thread, where any exception would end the program unsaved.
            Log.Warning($"{Path.GetFileName(path)}: {e.Message}");
            return null;
        }
    }

    // The folder may also hold the user's own files.
    private static void DeleteCopies(string folder)
    {
        foreach (string file in Directory.GetFiles(folder, Prefix + "*"))
        {
            if (Guid.TryParseExact(Path.GetFileNameWithoutExtension(file).AsSpan(Prefix.Length), "N", out _))
                File.Delete(file);
        }
    }

    private static SKBitmap ReadUpright(SKCodec codec, int longestSide)
    {
        // JPEG scales in eighths; a codec that cannot scale returns the full size.
        float eighths = MathF.Ceiling(8f * longestSide / Math.Max(codec.Info.Width, codec.Info.Height));
        SKSizeI size = codec.GetScaledDimensions(MathF.Min(1, eighths / 8));
        if ((long)size.Width * size.Height > MostDecodedPixels)
            throw new InvalidDataException($"the picture is too large ({codec.Info.Width} x {codec.Info.Height})");
        // The copy carries no colour profile, so the codec converts the photo from its own.
        var info = new SKImageInfo(size.Width, size.Height, SKColorType.Rgba8888, SKAlphaType.Premul, SKColorSpace.CreateSrgb());
        using var read = new SKBitmap(info);
        SKCodecResult result = codec.GetPixels(info, read.GetPixels());
        if (result is not (SKCodecResult.Success or SKCodecResult.IncompleteInput))
            throw new InvalidDataException($"the picture is damaged ({result})");
        // Skia draws an immutable bitmap without copying it.
        read.SetImmutable();
        float scale = MathF.Min(1, longestSide / (float)Math.Max(info.Width, info.Height));
        bool turned = codec.EncodedOrigin >= SKEncodedOrigin.LeftTop;
        int width = Math.Max(1, (int)(info.Width * scale)), height = Math.Max(1, (int)(info.Height * scale));
        var upright = new SKBitmap(
            new SKImageInfo(turned ? height : width, turned ? width : height, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(upright);
        canvas.SetMatrix(Upright(codec.EncodedOrigin, width, height));
        using SKImage image = SKImage.FromBitmap(read);
        canvas.DrawImage(image, SKRect.Create(width, height), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        return upright;
    }

    // Cameras store the pixels unrotated and record the orientation; w and h are the size as stored.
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
