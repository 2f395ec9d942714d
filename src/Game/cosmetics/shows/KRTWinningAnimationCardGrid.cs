namespace KRT.Common;

/// <summary>A grid of small cards at the top of the playfield, which a winning animation knocks out one by one.</summary>
public sealed class KRTWinningAnimationCardGrid
{
    private const float ENEMY_SCALE = 0.5f, SPACING = 0.625f;

    private readonly List<KRTWinningAnimationCardDestination> enemyCards = [];
    private readonly HashSet<KRTWinningAnimationCardDestination> _knockedOut = new(KRTDeck.NUM_CARDS_IN_STANDARD_DECK);
    private readonly int enemyColCount, enemyRowCount;
    private readonly Vector2 _cell;

    /// <param name="maxCards">The upper limit on cards, even in a window so wide that one row could hold more.</param>
    public KRTWinningAnimationCardGrid(Rect playfieldRect, Rect cardRect, int maxCards, int maxRows)
    {
        _cell = SPACING * cardRect.Size;
        enemyColCount = Math.Clamp((int)(playfieldRect.Width / (2 * _cell.X)), 1, maxCards);
        enemyRowCount = Math.Min(maxCards / enemyColCount, maxRows);
        top = playfieldRect.Top - cardRect.Height / 4;
    }

    /// <summary>The destinations, row by row from the top.</summary>
    public IReadOnlyList<KRTWinningAnimationCardDestination> places => enemyCards;

    /// <summary>The Y of the first row's centre.</summary>
    public float top { get; }

    public float width => _cell.X * enemyColCount;

    public float height => _cell.Y * enemyRowCount;

    /// <summary>Creates destinations for as many cards as the grid holds.</summary>
    /// <param name="left">The X of the first column's centre.</param>
    public void Fill(IReadOnlyList<KRTCard> cards, float left)
    {
        for (int i = 0; i < enemyRowCount * enemyColCount; i++)
        {
            var (row, column) = Math.DivRem(i, enemyColCount);
            enemyCards.Add(new KRTWinningAnimationCardDestination(cards[i], $"Row{row}Col{column}")
            {
                position = new Vector3(left + column * _cell.X, top - row * _cell.Y, 0),
                scale = new Vector3(ENEMY_SCALE, ENEMY_SCALE, 1),
            });
        }
    }

    /// <summary>Returns whether a height, measured from the grid's lower edge, is above its top row.</summary>
    public bool IsAbove(float heightInGrid) => RowAt(heightInGrid) < 0;

    /// <summary>Returns the first remaining card in the row at this height that is within reach of x, or null.</summary>
    public KRTWinningAnimationCardDestination? FindHit(float heightInGrid, float x, float reach)
    {
        if (heightInGrid <= 0 || IsAbove(heightInGrid))
            return null;
        int first = RowAt(heightInGrid) * enemyColCount;
        for (int i = first; i < first + enemyColCount; i++)
        {
            if (!_knockedOut.Contains(enemyCards[i]) && MathF.Abs(enemyCards[i].destination!.Position.X - x) < reach)
                return enemyCards[i];
        }
        return null;
    }

    public void KnockOut(KRTWinningAnimationCardDestination place)
    {
        place.destination!.LocalScale = Vector3.Zero;
        _knockedOut.Add(place);
    }

    /// <summary>Rows exit alternately to the right and to the left.</summary>
    public Vector3 GetExitDirection(KRTWinningAnimationCardDestination place) =>
        enemyCards.IndexOf(place) / enemyColCount % 2 == 0 ? Vector3.UnitX : -Vector3.UnitX;

    private int RowAt(float heightInGrid) => enemyRowCount - 1 - (int)(heightInGrid / _cell.Y);
}
