/*
 * Searches for a bin size that holds all rectangles, and builds atlases from the result. Each
 * candidate size is tried with a new packer, and the first one that takes every rectangle wins.
 * Results keep the order of the input, so callers can match them by index.
 */
namespace KRT.UI;

public partial class KRTTexturePacker
{
    public static KRTTexturePackerResults PackRectangles(float[] argWidths, float[] argHeights) => PackRectangles(
        [.. argWidths.Zip(argHeights, static (width, height) => new Vector2(width, height))], DEFAULT_STARTING_SIZE, DEFAULT_STARTING_SIZE,
        DEFAULT_PADDING, Engine.Host.Renderer.MaxTextureSize, argNormalize: false);

    /// <summary>Packs the rectangles into the smallest bin found by doubling one side at a time, with padding where it fits.</summary>
    public static KRTTexturePackerResults PackRectangles(
        Vector2[] argSizes, int argStartWidth, int argStartHeight, int argPadding, int argMaxSize, bool argNormalize)
    {
        int width = argStartWidth, height = argStartHeight;
        // Stays null if every attempt fails or the starting size already exceeds the maximum.
        KRTRect[]? rects = null;
        // Neither side may exceed the maximum texture size.
        while (width <= argMaxSize && height <= argMaxSize && (rects = TryPack(argSizes, width, height, argPadding)) is null)
        {
            // The width grows first, so from 4 by 4 the attempts go on with 8 by 4, 8 by 8 and 16
            // by 8.
            if (width <= height)
                width *= 2;
            else
                height *= 2;
        }
        // A width of 0 tells callers that nothing was packed. Empty input is different: it
        // succeeds at the starting size with no rectangles.
        if (rects is null)
            return new KRTTexturePackerResults(0, 0, []);
        var results = new KRTTexturePackerResults(width, height, rects);
        if (argNormalize)
            results.NormalizePackedRects();
        return results;
    }

    /// <summary>Packs bitmaps into one and returns their UV rectangles. If they do not fit, the result is one transparent pixel.</summary>
    public static (Bitmap Atlas, KRTTexturePackerResults Places) PackTextures(
        IReadOnlyList<Bitmap> argBitmaps, int argPadding = DEFAULT_PADDING) => PackTextures(
        argBitmaps, DEFAULT_STARTING_SIZE, DEFAULT_STARTING_SIZE, argPadding, Engine.Host.Renderer.MaxTextureSize);

    public static (Bitmap Atlas, KRTTexturePackerResults Places) PackTextures(
        IReadOnlyList<Bitmap> argBitmaps, int argStartWidth, int argStartHeight, int argPadding, int argMaxSize)
    {
        Vector2[] sizes = [.. argBitmaps.Select(static bitmap => new Vector2(bitmap.Width, bitmap.Height))];
        KRTTexturePackerResults bin = PackRectangles(sizes, argStartWidth, argStartHeight, argPadding, argMaxSize, argNormalize: false);
        // Also covers an empty list of bitmaps, for which Max below would throw.
        if (bin.packedRects.Length == 0)
            return (new Bitmap(1, 1), bin);
        // The bin grows by doubling; the texture needs only the part that is used.
        KRTTexturePackerResults places = bin with
        {
            width = (int)bin.packedRects.Max(static place => place.x + place.width),
            height = (int)bin.packedRects.Max(static place => place.y + place.height),
        };
        var atlas = new Bitmap(places.width, places.height);
        for (int i = 0; i < argBitmaps.Count; i++)
            atlas.Draw(argBitmaps[i], Matrix3x2.CreateTranslation(places[i].x, places[i].y));
        // Comes last because drawing needs pixel positions.
        places.NormalizePackedRects();
        return (atlas, places);
    }

    private static KRTRect[]? TryPack(Vector2[] sizes, int binWidth, int binHeight, int padding)
    {
        var packer = new KRTTexturePacker(binWidth, binHeight);
        var rects = new KRTRect[sizes.Length];
        for (int i = 0; i < sizes.Length; i++)
        {
            // Fractions are cut off, so the packer works in whole pixels.
            int width = (int)sizes[i].X, height = (int)sizes[i].Y;
            bool fits = false;
            // Tries padding on both sides, then only in width, only in height, and none. A 4 by 4
            // rectangle thus still fits a 4 by 4 bin, through the last attempt. An attempt that
            // finds no room leaves the packer unchanged, so the next can follow directly.
            foreach ((int x, int y) in (ReadOnlySpan<(int, int)>)[(padding, padding), (padding, 0), (0, padding), (0, 0)])
            {
                KRTRect placed = packer.Insert(width + x, height + y, FreeRectChoiceHeuristic.RectBestAreaFit);
                fits = placed is { width: not 0, height: not 0 };
                if (!fits)
                    continue;
                // The packer has reserved the padded area, but the result keeps the real size. The
                // padding therefore lies on the side of higher x and y.
                rects[i] = placed with { width = width, height = height };
                break;
            }
            if (!fits)
                return null;
        }
        return rects;
    }
}
