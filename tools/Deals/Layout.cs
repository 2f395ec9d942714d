namespace Wendrel.Tools.Deals;

/// <summary>The layout of a deal's cards before the first move.</summary>
internal sealed class Layout
{
    private readonly int[][] _columns;
    private readonly int[] _stock;

    public Layout(int[] cards)
    {
        // Dealt row by row: the first row covers all columns, the second starts at the second column, and so on.
        _columns = [.. Enumerable.Range(1, Table.Columns).Select(height => new int[height])];
        var next = 0;
        for (var row = 0; row < Table.Columns; row++)
        {
            for (var column = row; column < Table.Columns; column++)
                _columns[column][row] = cards[next++];
        }
        _stock = [.. cards[next..].Reverse()];
    }

    /// <summary>Columns of other heights, dealt one after the other. At most 24 cards may be left for the stock.</summary>
    public Layout(int[] cards, int[] heights)
    {
        _columns = new int[Table.Columns][];
        var next = 0;
        for (var column = 0; column < Table.Columns; next += heights[column++])
            _columns[column] = cards[next..(next + heights[column])];
        _stock = [.. cards[next..].Reverse()];
    }

    public int StockCount => _stock.Length;

    public int Height(int column) => _columns[column].Length;

    public int Hidden(int column, int index) => _columns[column][index];

    /// <summary>The stock's cards in the order in which they are drawn.</summary>
    public int Stock(int place) => _stock[place];

    public Table Start()
    {
        var table = new Table { Talon = (1u << _stock.Length) - 1 };
        for (var column = 0; column < Table.Columns; column++)
        {
            if (_columns[column] is not [.., var top])
                continue;
            table.Hidden[column] = (byte)(_columns[column].Length - 1);
            table.Push(column, top);
        }
        return table;
    }
}
