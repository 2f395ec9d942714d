using System.Runtime.CompilerServices;

namespace Wendrel.Tools.Deals;

/// <summary>
/// A position on the table, small enough to keep hundreds of thousands. Face-down cards never change, so only their number is stored; the
/// face-up cards of a column always form a run.
/// </summary>
internal struct Table
{
    public const int Columns = 7;

    /// <summary>One bit for each card left in stock or waste, by its index in the deal's stock.</summary>
    public uint Talon;

    /// <summary>How many of them lie on the waste.</summary>
    public byte Waste;

    public byte Recycles;

    /// <summary>The next rank that each suit's foundation takes.</summary>
    public Four Next;

    public Seven Hidden;

    public Seven Height;

    private Runs _runs;

    [InlineArray(4)]
    public struct Four
    {
        private byte _first;
    }

    [InlineArray(Columns)]
    public struct Seven
    {
        private byte _first;
    }

    [InlineArray(Columns * 13)]
    private struct Runs
    {
        private byte _first;
    }

    public readonly int At(int column, int index) => _runs[column * 13 + index];

    public readonly int Top(int column) => _runs[column * 13 + Height[column] - 1];

    public readonly bool IsEmpty(int column) => Height[column] == 0;

    public readonly bool IsWon => Next[0] + Next[1] + Next[2] + Next[3] == 52;

    public void Push(int column, int card) => _runs[column * 13 + Height[column]++] = (byte)card;

    /// <summary>Takes cards off a column and turns over what they uncover.</summary>
    public void Pop(int column, int count, Layout layout)
    {
        Height[column] -= (byte)count;
        if (Height[column] == 0 && Hidden[column] > 0)
            Push(column, layout.Hidden(column, --Hidden[column]));
    }

    public void Move(int from, int to, int count, Layout layout)
    {
        var start = Height[from] - count;
        for (var i = 0; i < count; i++)
            Push(to, At(from, start + i));
        Pop(from, count, layout);
    }

    /// <summary>A hash that is equal for positions that differ only in the order of their columns.</summary>
    public readonly ulong Key(bool countRecycles)
    {
        var key = Mix(Talon | (ulong)Waste << 24 | (ulong)(countRecycles ? Recycles : 0) << 32);
        for (var column = 0; column < Columns; column++)
        {
            var pile = Hidden[column] > 0 ? (ulong)(column * 8 + Hidden[column]) : 0;
            for (var i = 0; i < Height[column]; i++)
                pile = pile * 59 + _runs[column * 13 + i] + 1;
            if (pile != 0)
                key += Mix(pile + 0x9E3779B97F4A7C15);
        }
        return key;
    }

    private static ulong Mix(ulong x)
    {
        x = (x ^ (x >> 30)) * 0xBF58476D1CE4E5B9;
        x = (x ^ (x >> 27)) * 0x94D049BB133111EB;
        return x ^ (x >> 31);
    }
}
