namespace Wendrel.Tools.Deals;

/// <summary>A deal with the moves that win it, as one line of a list: "id cards solution".</summary>
internal sealed record Deal(int Id, int[] Cards, string Solution)
{
    public int Moves => Solution.Length / 3;

    public static Deal Read(string line)
    {
        var parts = line.Split(' ');
        var cards = new int[52];
        for (var i = 0; i < 52; i++)
            cards[i] = Card.Read(parts[1][i * 2], parts[1][i * 2 + 1]);
        return new Deal(int.Parse(parts[0]), cards, parts[2]);
    }

    public override string ToString() => $"{Id} {string.Concat(Cards.Select(Card.Write))} {Solution}";
}
