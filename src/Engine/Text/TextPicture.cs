using SkiaSharp;

namespace Felt;

/// <summary>Paints single lines of text into bitmaps, in any script that the machine has a typeface for.</summary>
public static class TextPicture
{
    /// <summary>Paints a line in white. A line wider than the maximum is painted smaller.</summary>
    /// <param name="size">The font size in pixels.</param>
    public static Bitmap Paint(string text, Font font, float size, float maxWidth)
    {
        Word word = Shaping.Shared.Get(font, text);
        if (word.Width * size > maxWidth)
            size = maxWidth / word.Width;
        float ascent = 0, descent = 0;
        foreach (Glyph glyph in word.Glyphs)
            (ascent, descent) = (Math.Max(ascent, glyph.Typeface.Ascent), Math.Max(descent, glyph.Typeface.Descent));
        var bitmap = new Bitmap(
            Math.Max(1, (int)MathF.Ceiling(word.Width * size)), Math.Max(1, (int)MathF.Ceiling((ascent + descent) * size)));
        using var canvas = new SKCanvas(bitmap.Pixels);
        using var paint = new SKPaint { IsAntialias = true, Color = SKColors.White };
        using var builder = new SKTextBlobBuilder();
        foreach (Glyph glyph in word.Glyphs)
        {
            using var letters = new SKFont(glyph.Typeface.Source, size) { Subpixel = true };
            builder.AddPositionedRun([glyph.Id], letters, [new SKPoint(glyph.X * size, (ascent - glyph.Y) * size)]);
        }
        using SKTextBlob? blob = builder.Build();
        if (blob is not null)
            canvas.DrawText(blob, 0, 0, paint);
        return bitmap;
    }
}
