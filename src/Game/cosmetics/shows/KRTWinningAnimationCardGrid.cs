namespace KRT.Common;

/// <summary>Rows of small cards at the top of the playfield, which a show shoots away one by one.</summary>
public sealed class KRTWinningAnimationCardGrid
{
    private const float CARD_SCALE = 0.5f, SPACING = 0.625f;

    private readonly List<KRTWinningAnimationCardDestination> _places = [];
    private readonly HashSet<KRTWinningAnimationCardDestination> _knockedOut = [];
    private readonly int _columns, _rows;
    private readonly Vector2 _cell;

    /// <param name="maxCards">Also in a window so flat that one row could hold more.</param>
    public KRTWinningAnimationCardGrid(Rect playfieldRect, Rect cardRect, int maxCards, int maxRows)
    {
        _cell = SPACING * cardRect.Size;
        _columns = Math.Clamp((int)(playfieldRect.Width / (2 * _cell.X)), 1, maxCards);
        _rows = Math.Min(maxCards / _columns, maxRows);
        top = playfieldRect.Top - cardRect.Height / 4;
    }

    /// <summary>Row by row, from the top.</summary>
    public IReadOnlyList<KRTWinningAnimationCardDestination> places => _places;

    /// <summary>The middle of the first row.</summary>
    public float top { get; }

    public float width => _cell.X * _columns;

    public float height => _cell.Y * _rows;

    /// <summary>Gives the first cards their places.</summary>
    /// <param name="left">The middle of the first column.</param>
    public void Fill(IReadOnlyList<KRTCard> cards, float left)
    {
        for (int i = 0; i < _rows * _columns; i++)
        {
            var (row, column) = Math.DivRem(i, _columns);
            _places.Add(new KRTWinningAnimationCardDestination(cards[i], $"Row{row}Col{column}")
            {
                position = new Vector3(left + column * _cell.X, top - row * _cell.Y, 0),
                scale = new Vector3(CARD_SCALE, CARD_SCALE, 1),
            });
        }
    }

    /// <summary>Whether a height, measured from the grid's lower edge, lies beyond its first row.</summary>
    public bool IsAbove(float heightInGrid) => RowAt(heightInGrid) < 0;

    /// <summary>The first card still standing in the row at this height that is nearer to x than the reach.</summary>
    public KRTWinningAnimationCardDestination? FindHit(float heightInGrid, float x, float reach)
    {
        if (heightInGrid <= 0 || IsAbove(heightInGrid))
            return null;
        int first = RowAt(heightInGrid) * _columns;
        for (int i = first; i < first + _columns; i++)
        {
            if (!_knockedOut.Contains(_places[i]) && MathF.Abs(_places[i].destination!.Position.X - x) < reach)
                return _places[i];
        }
        return null;
    }

    public void KnockOut(KRTWinningAnimationCardDestination place)
    {
        place.destination!.LocalScale = Vector3.Zero;
        _knockedOut.Add(place);
    }

    /// <summary>Rows leave to the right and to the left in turn.</summary>
    public Vector3 GetExitDirection(KRTWinningAnimationCardDestination place) =>
        _places.IndexOf(place) / _columns % 2 == 0 ? Vector3.UnitX : -Vector3.UnitX;

    private int RowAt(float heightInGrid) => _rows - 1 - (int)(heightInGrid / _cell.Y);
}
