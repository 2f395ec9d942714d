namespace KRT.Common;

/// <summary>The layout variant of a card design for one resolution. SVG drawings need only one: they are painted at any size.</summary>
public class KRTCardLayoutDefinition : KRTLayoutDefinition
{
    private sealed record Size(Vector2 Pixels);

    private static readonly Static<Size> s_matchWidthHeight = new(static () => new Size(Vector2.Zero));

    /// <summary>The card size, in pixels, that variants are currently matched against.</summary>
    public static Vector2 matchWidthHeight
    {
        get => s_matchWidthHeight.Value!.Pixels;
        set => s_matchWidthHeight.Value = new Size(value);
    }

    /// <summary>The size of the variant's bitmaps; zero means that it follows from the folder's name.</summary>
    public Vector2 customCardWidthHeight { get; set; }

    /// <summary>
    /// The nearest size wins. Scaling down looks better than scaling up, so the distance of a variant that is too small is tripled.
    /// </summary>
    public override int GetValueOfMatch()
    {
        float size = customCardWidthHeight.Length();
        if (size < 1)
        {
            size = layoutSubFolder switch
            {
                ['1', 'x', ..] => KRTCardLoader.CARDSIZE_1X.Length(),
                ['2', 'x', ..] => KRTCardLoader.CARDSIZE_2X.Length(),
                ['3', 'x', ..] => KRTCardLoader.CARDSIZE_3X.Length(),
                _ => size,
            };
        }
        float distance = size - matchWidthHeight.Length();
        return int.MaxValue - (int)MathF.Round(distance >= 0 ? distance : -3 * distance);
    }
}
