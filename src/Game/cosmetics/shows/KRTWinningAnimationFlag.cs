/*
 * Spreads up to 52 cards over the playfield in four rows of 13 and moves them up and down in a
 * travelling sine wave. MakeFlag fixes each card's rest position, and DoPerformanceUpdate computes
 * the offset from that position, not from the previous frame. The row-by-row order of
 * cardDestinations matters, because the exit direction is derived from it.
 */
namespace KRT.Common;

/// <summary>A winning animation: four rows of cards wave like a flag.</summary>
public sealed class KRTWinningAnimationFlag : KRTWinningAnimationCascade
{
    private const int FLAG_ROW_COUNT = 4, FLAG_COL_COUNT = 13;
    private const float WAVE_HEIGHT = 30, WAVE_COLUMNS = 3;

    private float spaceBetweenColumns;

    public KRTWinningAnimationFlag(KRTDeck deck, Rect playfieldRect, Rect screenRect, Rect cardRect)
        : base(deck, playfieldRect, screenRect, cardRect) => autoAdjustCoordScale = false;

    public override void Initialize(
        IReadOnlyList<KRTCardStack>? foundations, KRTDeck deck, Rect playfieldRect, Rect screenRect, Rect cardRect)
    {
        base.Initialize(foundations, deck, playfieldRect, screenRect, cardRect);
        MakeFlag();
    }

    protected override void DoPerformanceUpdate(float delta, float elapsed)
    {
        // This is the distance for one radian of the wave, so neighbouring columns are 1/3 radian
        // apart.
        float length = WAVE_COLUMNS * spaceBetweenColumns, start = playfieldRect.X + cardRect.Width / 2;
        foreach (KRTWinningAnimationCardDestination place in cardDestinations)
        {
            // The wave begins at the left edge and reaches the other columns one by one.
            float angle = WAVE_HEIGHT * length / playfieldRect.Width * elapsed + (start - place.position.X) / length;
            // The sine starts at zero, so a column joins without a jump. With cards a tenth of the
            // playfield wide the angle grows by 6.75 per second, and the last column, 4 radians
            // behind, starts after about 0.59 s.
            if (angle > 0)
                place.destination!.LocalPosition = place.position with { Y = place.position.Y + WAVE_HEIGHT * unit * MathF.Sin(angle) };
        }
    }

    protected override void MoveCardToEndPosition(KRTWinningAnimationCardDestination place)
    {
        Transform card = place.card.Transform;
        // Index 14 is in row 1, so it leaves to the left; rows 0 and 2 leave to the right.
        bool isEvenRow = cardDestinations.IndexOf(place) / FLAG_COL_COUNT % 2 == 0;
        Vector3 way = Vector3.UnitX * (isEvenRow ? playfieldRect.Width : -playfieldRect.Width);
        AnimateToPosition(card.LocalPosition, card.LocalPosition + way, card, endDuration, 0);
    }

    private void MakeFlag()
    {
        // Half a card is kept free at both sides, so the first and last columns end flush with the
        // playfield's edges.
        spaceBetweenColumns = (playfieldRect.Width - cardRect.Width) / (FLAG_COL_COUNT - 1);
        cardDestinations = [];
        for (int i = 0; i < Math.Min(cards.Count, FLAG_ROW_COUNT * FLAG_COL_COUNT); i++)
        {
            var (row, column) = Math.DivRem(i, FLAG_COL_COUNT);
            cardDestinations.Add(new(cards[i], $"Row{row}Col{column}")
            {
                position = new Vector3(
                    playfieldRect.X + cardRect.Width / 2 + column * spaceBetweenColumns, (1.5f - row) * cardRect.Height, 0),
            });
        }
    }
}
