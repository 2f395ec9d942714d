namespace Wendrel.Tools.Deals;

/// <summary>Where the cards of a deal lie at its beginning.</summary>
internal sealed class Layout
{
    private readonly int[][] _columns = [.. Enumerable.Range(1, Table.Columns).Select(height => new int[height])];
    private readonly int[] _stock = new int[24];

    public Layout(int[] cards)
    {
        // Row by row: the first row starts all columns, the second begins at the second column ..
        var next = 0;
        for (var row = 0; row < Table.Columns; row++)
        {
            for (var column = row; column < Table.Columns; column++)
                _columns[column][row] = cards[next++];
        }
        for (var i = 0; i < 24; i++)
            _stock[i] = cards[51 - i];
    }

    public int Hidden(int column, int index) => _columns[column][index];

    /// <summary>The stock's cards in the order in which they are drawn.</summary>
    public int Stock(int place) => _stock[place];

    public Table Start()
    {
        var table = new Table { Talon = (1u << 24) - 1 };
        for (var column = 0; column < Table.Columns; column++)
        {
            table.Hidden[column] = (byte)column;
            table.Push(column, _columns[column][column]);
        }
        return table;
    }
}
