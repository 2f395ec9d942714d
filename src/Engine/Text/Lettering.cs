using SkiaSharp;

namespace Felt;

/// <summary>Paints lettering into a bitmap, for text outside a canvas, where labels cannot be used.</summary>
public static class Lettering
{
    /// <param name="text">One line.</param>
    /// <param name="weight">400 regular to 700 bold.</param>
    /// <param name="size">The font size in pixels.</param>
    /// <param name="spacing">The letter spacing, as a fraction of the size.</param>
    public static Bitmap Paint(string text, int weight, float size, float spacing, Color color)
    {
        Word word = Shaping.Shared.Get(new Font(weight), text);
        Typeface own = Typefaces.All.Own(weight);
        float width = (word.Width + spacing * Math.Max(0, word.Glyphs.Length - 1)) * size;
        var picture = new Bitmap((int)MathF.Ceiling(width) + 2, (int)MathF.Ceiling((own.Ascent + own.Descent) * size) + 2);
        using var canvas = new SKCanvas(picture.Pixels);
        canvas.Clear();
        using var paint = new SKPaint { IsAntialias = true, ColorF = new SKColorF(color.R, color.G, color.B, color.A) };
        using var builder = new SKTextBlobBuilder();
        for (int i = 0; i < word.Glyphs.Length; i++)
        {
            Glyph glyph = word.Glyphs[i];
            using var letters = new SKFont(glyph.Typeface.Source, size) { Subpixel = true };
            builder.AddPositionedRun([glyph.Id], letters, [new SKPoint((glyph.X + spacing * i) * size, (own.Ascent - glyph.Y) * size)]);
        }
        using SKTextBlob? blob = builder.Build();
        if (blob is not null)
            canvas.DrawText(blob, 1, 1, paint);
        return picture;
    }
}
