using SkiaSharp;

namespace Felt;

/// <summary>Words as a picture, for where no label can be: on the table itself.</summary>
public static class Lettering
{
    /// <param name="text">One line.</param>
    /// <param name="weight">400 regular to 700 bold.</param>
    /// <param name="size">Of the letters, in pixels.</param>
    /// <param name="spacing">Between letters, as a part of the size.</param>
    public static Bitmap Paint(string text, int weight, float size, float spacing, Color color)
    {
        using var font = new SKFont(Typefaces.All.Own(weight).Source, size) { Subpixel = true };
        font.GetFontMetrics(out SKFontMetrics metrics);
        float[] places = new float[text.Length];
        float width = 0;
        for (int i = 0; i < text.Length; i++)
        {
            places[i] = width;
            width += font.MeasureText(text.AsSpan(i, 1)) + (i < text.Length - 1 ? spacing * size : 0);
        }
        var picture = new Bitmap((int)MathF.Ceiling(width) + 2, (int)MathF.Ceiling(metrics.Descent - metrics.Ascent) + 2);
        using var canvas = new SKCanvas(picture.Pixels);
        canvas.Clear();
        using var paint = new SKPaint { IsAntialias = true, ColorF = new SKColorF(color.R, color.G, color.B, color.A) };
        for (int i = 0; i < text.Length; i++)
            canvas.DrawText(text[i].ToString(), 1 + places[i], 1 - metrics.Ascent, SKTextAlign.Left, font, paint);
        return picture;
    }
}
