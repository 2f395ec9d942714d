using System.Numerics;

namespace Wendrel.Tools.Deals;

/// <summary>
/// The solver looks for a short solution, knowing all cards. It is a beam search: it expands the positions reached in one move, then those
/// reached in two, and so on, and keeps only the most promising of each level.
/// </summary>
/// <param name="draw">Cards drawn at a time.</param>
/// <param name="recycles">How often the waste may be recycled.</param>
/// <param name="width">How many positions are kept per level.</param>
internal sealed class Solver(int draw, int recycles, int width)
{
    /// <summary>Longer solutions are not searched for: they would be too long to watch.</summary>
    private const int MostMoves = 150;

    /// <summary>A face-down card counts as this many moves when positions are compared.</summary>
    private const int HiddenWeight = 2;

    private readonly List<Node> _nodes = [];
    private readonly Dictionary<ulong, short> _seen = [];
    private readonly List<int>[] _levels = [.. Enumerable.Range(0, MostMoves).Select(_ => new List<int>())];
    private readonly List<Step> _options = [];
    private Layout _layout = null!;

    private readonly record struct Node(Table Table, ulong Key, int Parent, Step Step, short Moves, short Rest);

    public List<Step>? Solve(Layout layout)
    {
        _layout = layout;
        _nodes.Clear();
        _seen.Clear();
        foreach (var level in _levels)
            level.Clear();

        Add(layout.Start(), -1, default, 0);
        foreach (var level in _levels)
        {
            if (level.Count > width)
            {
                level.Sort((a, b) => _nodes[a].Rest != _nodes[b].Rest ? _nodes[a].Rest - _nodes[b].Rest : a - b);
                level.RemoveRange(width, level.Count - width);
            }
            foreach (var index in level)
            {
                var node = _nodes[index];
                if (node.Table.IsWon)
                    return Trace(index);
                if (_seen[node.Key] < node.Moves)
                    continue;
                FindSteps(node.Table);
                foreach (var step in _options)
                {
                    var table = node.Table;
                    Apply(ref table, step);
                    Add(table, index, step, node.Moves + step.Cost);
                }
            }
        }
        return null;
    }

    private List<Step> Trace(int index)
    {
        var steps = new List<Step>();
        for (; _nodes[index].Parent >= 0; index = _nodes[index].Parent)
            steps.Add(_nodes[index].Step);
        steps.Reverse();
        return steps;
    }

    private void Add(in Table table, int parent, Step step, int moves)
    {
        var rest = Rest(table);
        if (moves + rest >= MostMoves)
            return;
        var key = table.Key(countRecycles: recycles < MostMoves);
        if (_seen.TryGetValue(key, out var best) && best <= moves)
            return;
        _seen[key] = (short)moves;
        var hidden = 0;
        foreach (var count in table.Hidden)
            hidden += count;
        _levels[moves].Add(_nodes.Count);
        _nodes.Add(new Node(table, key, parent, step, (short)moves, (short)(rest + HiddenWeight * hidden)));
    }

    /// <summary>
    /// A lower bound for the remaining moves: every card must reach its foundation, every stock card must be drawn, and a card that covers
    /// a lower one of its suit must first be moved away.
    /// </summary>
    private int Rest(in Table table)
    {
        var left = 52 - table.Next[0] - table.Next[1] - table.Next[2] - table.Next[3];
        var talon = BitOperations.PopCount(table.Talon);
        var rest = left + (talon - table.Waste + draw - 1) / draw;
        Span<int> lowest = stackalloc int[4];
        for (var column = 0; column < Table.Columns; column++)
        {
            if (table.Hidden[column] == 0)
                continue;
            lowest.Fill(99);
            for (var i = 0; i < table.Hidden[column]; i++)
            {
                var card = _layout.Hidden(column, i);
                if (Card.Rank(card) > lowest[Card.Suit(card)])
                    rest++;
                else
                    lowest[Card.Suit(card)] = Card.Rank(card);
            }
            // A run moves as a whole, so it counts once.
            for (var i = 0; i < table.Height[column]; i++)
            {
                var card = table.At(column, i);
                if (Card.Rank(card) > lowest[Card.Suit(card)])
                {
                    rest++;
                    break;
                }
            }
        }
        return rest;
    }

    private void Apply(ref Table table, Step step)
    {
        if (step.From == Step.Waste)
        {
            var talon = BitOperations.PopCount(table.Talon);
            int place = table.Waste, deals = step.Deals;
            if (step.Recycles)
            {
                // Subtract the deals that finish the current pass through the stock.
                deals -= (talon - place + draw - 1) / draw;
                place = 0;
                table.Recycles++;
            }
            place = Math.Min(talon, place + deals * draw);
            var bit = Bit(table.Talon, place - 1);
            var card = _layout.Stock(bit);
            table.Talon &= ~(1u << bit);
            table.Waste = (byte)(place - 1);
            if (step.To == Step.Foundation)
                table.Next[Card.Suit(card)]++;
            else
                table.Push(step.To, card);
        }
        else if (step.To == Step.Foundation)
        {
            table.Next[Card.Suit(table.Top(step.From))]++;
            table.Pop(step.From, 1, _layout);
        }
        else if (step.From == Step.Foundation)
        {
            // For a move from a foundation, Count holds the suit.
            table.Push(step.To, step.Count * 13 + --table.Next[step.Count]);
        }
        else
        {
            table.Move(step.From, step.To, step.Count, _layout);
        }
    }

    /// <summary>The bit index of the n-th remaining talon card.</summary>
    private static int Bit(uint talon, int n)
    {
        for (; n > 0; n--)
            talon &= talon - 1;
        return BitOperations.TrailingZeroCount(talon);
    }

    private void FindSteps(in Table table)
    {
        _options.Clear();
        for (byte column = 0; column < Table.Columns; column++)
        {
            if (table.IsEmpty(column) || !GoesUp(table, table.Top(column)))
                continue;
            var step = new Step(column, Step.Foundation, 1, 0, Recycles: false);
            if (IsSafe(table, table.Top(column)))
            {
                _options.Clear();
                _options.Add(step);
                return;
            }
            _options.Add(step);
        }
        FindColumnSteps(table);
        FindTalonSteps(table);
        FindStepsDown(table);
    }

    private static bool GoesUp(in Table table, int card) => table.Next[Card.Suit(card)] == Card.Rank(card);

    /// <summary>Whether the card can safely go to its foundation, because no other card can ever need to be placed on it.</summary>
    private static bool IsSafe(in Table table, int card)
    {
        var suit = Card.Suit(card);
        var others = Math.Min(table.Next[(suit + 1) & 3], table.Next[(suit + 3) & 3]);
        return Card.Rank(card) <= others + 1 && (Card.Rank(card) <= others || Card.Rank(card) <= table.Next[(suit + 2) & 3] + 2);
    }

    private void FindColumnSteps(in Table table)
    {
        for (byte from = 0; from < Table.Columns; from++)
        {
            int height = table.Height[from];
            for (var start = 0; start < height; start++)
            {
                var card = table.At(from, start);
                // Part of a run is only moved to uncover a card that can go to its foundation.
                if (start > 0 && !GoesUp(table, table.At(from, start - 1)))
                    continue;
                var triedEmpty = false;
                for (byte to = 0; to < Table.Columns; to++)
                {
                    if (to == from)
                        continue;
                    if (table.IsEmpty(to))
                    {
                        if (triedEmpty || Card.Rank(card) != 12 || start > 0 || table.Hidden[from] == 0)
                            continue;
                        triedEmpty = true;
                    }
                    else if (!Card.Fits(card, table.Top(to)))
                    {
                        continue;
                    }
                    _options.Add(new Step(from, to, (byte)(height - start), 0, Recycles: false));
                }
            }
        }
    }

    private void FindTalonSteps(in Table table)
    {
        var talon = BitOperations.PopCount(table.Talon);
        if (talon == 0)
            return;
        // Bits of the places that were tried: after a recycle the same cards come up again.
        var tried = 0u;
        if (table.Waste > 0)
            Try(table, table.Waste, 0, recycles: false, ref tried);
        var deals = 0;
        for (int place = table.Waste; place < talon;)
        {
            place = Math.Min(talon, place + draw);
            Try(table, place, ++deals, recycles: false, ref tried);
        }
        if (table.Recycles >= recycles)
            return;
        for (var place = 0; place < talon;)
        {
            place = Math.Min(talon, place + draw);
            Try(table, place, ++deals, recycles: true, ref tried);
        }
    }

    private void Try(in Table table, int place, int deals, bool recycles, ref uint tried)
    {
        if ((tried & (1u << place)) != 0)
            return;
        tried |= 1u << place;
        var card = _layout.Stock(Bit(table.Talon, place - 1));
        if (GoesUp(table, card))
            _options.Add(new Step(Step.Waste, Step.Foundation, 1, (byte)deals, recycles));
        var triedEmpty = false;
        for (byte to = 0; to < Table.Columns; to++)
        {
            if (table.IsEmpty(to))
            {
                if (triedEmpty || Card.Rank(card) != 12)
                    continue;
                triedEmpty = true;
            }
            else if (!Card.Fits(card, table.Top(to)))
            {
                continue;
            }
            _options.Add(new Step(Step.Waste, to, 1, (byte)deals, recycles));
        }
    }

    /// <summary>A card is moved back from its foundation only if another card could then be placed on it.</summary>
    private void FindStepsDown(in Table table)
    {
        for (byte suit = 0; suit < 4; suit++)
        {
            if (table.Next[suit] < 3)
                continue;
            var card = suit * 13 + table.Next[suit] - 1;
            for (byte to = 0; to < Table.Columns; to++)
            {
                if (!table.IsEmpty(to) && Card.Fits(card, table.Top(to)) && IsWanted(table, card))
                    _options.Add(new Step(Step.Foundation, to, suit, 0, Recycles: false));
            }
        }
    }

    private bool IsWanted(in Table table, int card)
    {
        for (var column = 0; column < Table.Columns; column++)
        {
            if (table.Height[column] > 0 && Card.Fits(table.At(column, 0), card))
                return true;
        }
        for (var talon = table.Talon; talon != 0; talon &= talon - 1)
        {
            if (Card.Fits(_layout.Stock(BitOperations.TrailingZeroCount(talon)), card))
                return true;
        }
        return false;
    }
}
