/*
 * Paints each string into its own bitmap, packs the bitmaps and copies them into one texture. The
 * callback runs before RenderText returns; if the lines do not fit, it gets a null texture and no
 * rectangles.
 */
namespace KRT.UI;

/// <summary>Renders text with the game's font, falling back to system fonts for scripts that it lacks.</summary>
public sealed class KRTTextRendererLogic : KRTINativeTextRendererLogic
{
    public void RenderText(
        string[] argStrings, float argFontSize, float argMaxWidth, KRTNativeTextHandler.OnNativeTextRendered argOnRendered)
    {
        Bitmap[] lines = [.. argStrings.Select(text => TextPicture.Paint(text, Font.SemiBold, argFontSize, argMaxWidth))];
        KRTTexturePackerResults places = KRTTexturePacker.PackRectangles(
            [.. lines.Select(static l => (float)l.Width)], [.. lines.Select(static l => (float)l.Height)]);
        Texture? atlas = null;
        if (places.width > 0)
        {
            using var bitmap = new Bitmap(places.width, places.height);
            for (int i = 0; i < lines.Length; i++)
                bitmap.Draw(lines[i], Matrix3x2.CreateTranslation(places[i].x, places[i].y));
            atlas = new Texture(bitmap);
            // Must follow the drawing, which needs positions in pixels, whereas the callback
            // expects UV rectangles.
            places.NormalizePackedRects();
        }
        foreach (Bitmap line in lines)
            line.Dispose();
        argOnRendered(atlas, places.packedRects);
    }
}
