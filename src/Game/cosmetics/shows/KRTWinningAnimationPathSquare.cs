/*
 * Sends the cards clockwise around a rectangle, one corner per hop.
 */
namespace KRT.Common;

/// <summary>A winning animation: the cards follow the edges of the playfield.</summary>
public sealed class KRTWinningAnimationPathSquare : KRTWinningAnimationPath
{
    public KRTWinningAnimationPathSquare(KRTDeck deck, Rect playfieldRect, Rect screenRect, Rect cardRect)
        : base(deck, playfieldRect, screenRect, cardRect) => skipCount = 1;

    public override void Initialize(
        IReadOnlyList<KRTCardStack>? foundations, KRTDeck deck, Rect playfieldRect, Rect screenRect, Rect cardRect)
    {
        base.Initialize(foundations, deck, playfieldRect, screenRect, cardRect);
        // The inset of half a card keeps whole cards inside the playfield. The corners run from
        // upper left over upper right and lower right to lower left.
        Vector2 min = playfieldRect.Min + cardRect.Size / 2, max = playfieldRect.Max - cardRect.Size / 2;
        path = [new(min.X, max.Y), max, new(max.X, min.Y), min];
    }
}
