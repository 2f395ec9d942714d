/*
 * Computes a cylinder of up to 52 cards for the base class to show in place of a parsed model. The
 * places depend on the card size, so Initialize rebuilds them each time, after the base has run.
 */
namespace KRT.Common;

/// <summary>A winning animation: four rings of cards form a rotating cylinder.</summary>
public class KRTWinningAnimationOutsideCylinder : KRTWinningAnimationModel3D
{
    private const int CARDS_PER_RING = 13, RINGS = 4;
    private const float GAP = 1.05f;

    /// <summary>
    /// These values replace the base constructor's durations and random choices, except for the end
    /// type, which stays as drawn there.
    /// </summary>
    public KRTWinningAnimationOutsideCylinder(KRTDeck deck, Rect playfieldRect, Rect screenRect, Rect cardRect)
        : base(deck, null, playfieldRect, screenRect, cardRect)
    {
        (beginDuration, performanceDuration, endDuration) = (1, 5.5f, 1);
        (beginType, performanceType) = (BeginType.DEAL, PerformanceType.SPIN);
    }

    public override void Initialize(
        IReadOnlyList<KRTCardStack>? foundations, KRTDeck deck, Rect playfieldRect, Rect screenRect, Rect cardRect)
    {
        base.Initialize(foundations, deck, playfieldRect, screenRect, cardRect);
        MakeCylinder();
    }

    private void MakeCylinder()
    {
        cardDestinations = [];
        // The circumference is 13 card widths plus 5 percent for gaps: cards 100 wide give 1365 /
        // tau, about 217.
        float radius = CARDS_PER_RING * GAP * cardRect.Width / MathF.Tau;
        for (int i = 0; i < Math.Min(cards.Count, CARDS_PER_RING * RINGS); i++)
        {
            // Rows fill from the top: cards 0 to 12 get row 3, centred 1.5 card heights above the
            // middle, and cards 39 to 51 get row 0, as far below it.
            int column = i % CARDS_PER_RING, row = RINGS - 1 - i / CARDS_PER_RING;
            var turn = Quaternion.CreateFromAxisAngle(Vector3.UnitY, MathF.Tau * column / CARDS_PER_RING);
            cardDestinations.Add(new(cards[i], $"Row{row}Col{column}")
            {
                position = Vector3.Transform(new Vector3(0, cardRect.Height * (row - (RINGS - 1) / 2f), -radius), turn),
                rotation = turn,
            });
        }
    }
}
