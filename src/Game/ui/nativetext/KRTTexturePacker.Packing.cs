namespace KRT.UI;

public partial class KRTTexturePacker
{
    public static KRTTexturePackerResults PackRectangles(float[] argWidths, float[] argHeights) => PackRectangles(
        [.. argWidths.Zip(argHeights, static (width, height) => new Vector2(width, height))], DEFAULT_STARTING_SIZE, DEFAULT_STARTING_SIZE,
        DEFAULT_PADDING, Engine.Surroundings.Renderer.MaxTextureSize, false);

    /// <summary>
    /// Finds the smallest bin, by doubling one side at a time, that holds everything with free pixels between where there is room.
    /// </summary>
    public static KRTTexturePackerResults PackRectangles(
        Vector2[] argSizes, int argStartWidth, int argStartHeight, int argPadding, int argMaxSize, bool argNormalize)
    {
        int width = argStartWidth, height = argStartHeight;
        KRTRect[]? rects = null;
        // A texture beyond the largest size cannot be made, whichever of its sides that is.
        while (width <= argMaxSize && height <= argMaxSize && (rects = TryPack(argSizes, width, height, argPadding)) is null)
        {
            if (width <= height)
                width *= 2;
            else
                height *= 2;
        }
        if (rects is null)
            return new KRTTexturePackerResults(0, 0, []);
        var results = new KRTTexturePackerResults(width, height, rects);
        if (argNormalize)
            results.NormalizePackedRects();
        return results;
    }

    /// <summary>Draws pictures into one texture and says where each lies, as fractions of it.</summary>
    public static (Texture Atlas, KRTTexturePackerResults Places) PackTextures(IReadOnlyList<Texture> argTextures) => PackTextures(
        argTextures, DEFAULT_STARTING_SIZE, DEFAULT_STARTING_SIZE, DEFAULT_PADDING, Engine.Surroundings.Renderer.MaxTextureSize);

    public static (Texture Atlas, KRTTexturePackerResults Places) PackTextures(
        IReadOnlyList<Texture> argTextures, int argStartWidth, int argStartHeight, int argPadding, int argMaxSize)
    {
        KRTTexturePackerResults places = PackRectangles(
            [.. argTextures.Select(static t => new Vector2(t.Width, t.Height))],
            argStartWidth, argStartHeight, argPadding, argMaxSize, false);
        var target = new RenderTarget(Math.Max(1, places.width), Math.Max(1, places.height));
        target.Clear(Color.Clear);
        var middle = new Vector2(places.width, places.height) / 2;
        for (int i = 0; i < places.packedRects.Length; i++)
        {
            KRTRect place = places[i];
            target.Draw(argTextures[i], new Rect(place.x - middle.X, place.y - middle.Y, place.width, place.height));
        }
        if (places.width > 0)
            places.NormalizePackedRects();
        return (target, places);
    }

    private static KRTRect[]? TryPack(Vector2[] sizes, int binWidth, int binHeight, int padding)
    {
        var packer = new KRTTexturePacker(binWidth, binHeight);
        var rects = new KRTRect[sizes.Length];
        for (int i = 0; i < sizes.Length; i++)
        {
            int width = (int)sizes[i].X, height = (int)sizes[i].Y;
            bool fits = false;
            foreach ((int x, int y) in (ReadOnlySpan<(int, int)>)[(padding, padding), (padding, 0), (0, padding), (0, 0)])
            {
                KRTRect placed = packer.Insert(width + x, height + y, FreeRectChoiceHeuristic.RectBestAreaFit);
                fits = placed is { width: not 0, height: not 0 };
                if (!fits)
                    continue;
                rects[i] = placed with { width = width, height = height };
                break;
            }
            if (!fits)
                return null;
        }
        return rects;
    }
}
