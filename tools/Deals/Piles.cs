/*
 * Replays a deal on lists whose last card is the top one. Piles 0 to 6 are the columns, 7 to 10
 * the foundations, 11 the stock and 12 the waste. Move checks nothing, so ask Allows first.
 */
namespace Wendrel.Tools.Deals;

/// <summary>
/// The thirteen piles (stacks, in the game) as plain lists of cards. Slow but simple, for writing and checking solutions.
/// </summary>
internal sealed class Piles
{
    private const int Stock = 11, Waste = 12;

    private readonly List<int>[] _piles = [.. Enumerable.Range(0, 13).Select(_ => new List<int>())];
    /// <summary>
    /// The number of face-down cards at the bottom of each column.
    /// </summary>
    private readonly int[] _hidden = new int[Table.Columns];

    public Piles(Layout layout)
    {
        for (var column = 0; column < Table.Columns; column++)
        {
            for (var i = 0; i < layout.Height(column); i++)
                _piles[column].Add(layout.Hidden(column, i));
            _hidden[column] = Math.Max(0, layout.Height(column) - 1);
        }
        // Added backwards, so that the card drawn first ends up on top.
        for (var place = layout.StockCount - 1; place >= 0; place--)
            _piles[Stock].Add(layout.Stock(place));
    }

    public IReadOnlyList<int> this[int pile] => _piles[pile];

    public bool IsWon => _piles[7..11].All(pile => pile.Count == 13);

    public void Move(int from, int to, int count)
    {
        var cards = _piles[from].GetRange(_piles[from].Count - count, count);
        _piles[from].RemoveRange(_piles[from].Count - count, count);
        // Cards turn over one by one, so the last one drawn lies on top of the waste. A recycle
        // reverses them back.
        if (from == Stock || to == Stock)
            cards.Reverse();
        _piles[to].AddRange(cards);
        // Turns up a bared card: with three hidden cards and one open, moving the open one leaves
        // min(3, 2) = 2 hidden.
        if (from < Table.Columns)
            _hidden[from] = Math.Min(_hidden[from], Math.Max(0, _piles[from].Count - 1));
    }

    /// <summary>Whether the rules allow a move, and its count is right.</summary>
    public bool Allows(int from, int to, int count, int draw)
    {
        // The last draw may be short: with draw three and two cards left, the count must be 2.
        if (from == Stock)
            return to == Waste && count > 0 && count == Math.Min(draw, _piles[Stock].Count);
        if (to == Stock)
            return from == Waste && _piles[Stock].Count == 0 && count > 0 && count == _piles[Waste].Count;
        if (to == Waste || from == to || count < 1 || count > _piles[from].Count || (count > 1 && (from >= 7 || to >= 7)))
            return false;

        var start = _piles[from].Count - count;
        var card = _piles[from][start];
        // Testing the lowest moved card is enough, since open cards above it were placed by Fits.
        if (from < Table.Columns && start < _hidden[from])
            return false;
        var target = _piles[to];
        if (to < Table.Columns)
            return target.Count == 0 ? Card.Rank(card) == 12 : Card.Fits(card, target[^1]);
        // The rank test keeps suits apart: after the king of hearts, 12, comes 13, the ace of the
        // next suit.
        return target.Count == 0 ? Card.Rank(card) == 0 : card == target[^1] + 1 && Card.Rank(card) > 0;
    }
}
