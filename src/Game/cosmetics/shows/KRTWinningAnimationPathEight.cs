/*
 * Sends the cards over eight points on a circle, with a skip table that makes the route cross
 * itself.
 */
namespace KRT.Common;

/// <summary>A winning animation: the cards follow a figure of eight.</summary>
public sealed class KRTWinningAnimationPathEight : KRTWinningAnimationPath
{
    /// <summary>
    /// From point 0 the route is 1, 5, 4, 3, 7 and back to 0. Points 2 and 6 only lead into it.
    /// </summary>
    public KRTWinningAnimationPathEight(KRTDeck deck, Rect playfieldRect, Rect screenRect, Rect cardRect)
        : base(deck, playfieldRect, screenRect, cardRect) => customPathSkip = [1, 4, 1, 4, -1, -1, 1, 1];

    public override void Initialize(
        IReadOnlyList<KRTCardStack>? foundations, KRTDeck deck, Rect playfieldRect, Rect screenRect, Rect cardRect)
    {
        base.Initialize(foundations, deck, playfieldRect, screenRect, cardRect);
        path = GenerateCirclePath(8, MathF.PI / 2);
    }
}
