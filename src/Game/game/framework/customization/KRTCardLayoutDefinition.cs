namespace KRT.Common;

/// <summary>The pictures of a card in one resolution. Drawings need only one variant: they are painted at any size.</summary>
public class KRTCardLayoutDefinition : KRTLayoutDefinition
{
    private sealed record Size(Vector2 Pixels);

    private static readonly Static<Size> s_matchWidthHeight = new(static () => new Size(Vector2.Zero));

    /// <summary>The card size, in pixels, that pictures are wanted for now.</summary>
    public static Vector2 matchWidthHeight
    {
        get => s_matchWidthHeight.Value!.Pixels;
        set => s_matchWidthHeight.Value = new Size(value);
    }

    /// <summary>The pictures' size; none means that the folder's name tells it.</summary>
    public Vector2 customCardWidthHeight { get; set; }

    /// <summary>The nearest size wins. Pictures are rather made smaller than larger, so too small ones count as three times as far.</summary>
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
