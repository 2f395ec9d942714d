namespace Wendrel.Tools.Deals;

/// <summary>Cards as numbers from 0 to 51: suits in the order of a new deck, ranks from the ace.</summary>
internal static class Card
{
    /// <summary>Hearts, clubs, diamonds, spades: the order of a new deck, with red and black alternating.</summary>
    private const string SuitDigits = "4321";

    private const string Ranks = "123456789TJQK";

    public static int Rank(int card) => card % 13;

    public static int Suit(int card) => card / 13;

    /// <summary>Whether a card may lie on another in a column.</summary>
    public static bool Fits(int card, int on) => Rank(card) + 1 == Rank(on) && ((Suit(card) ^ Suit(on)) & 1) == 1;

    public static string Write(int card) => $"{Ranks[Rank(card)]}{SuitDigits[Suit(card)]}";

    public static int Read(char rank, char suit) =>
        SuitDigits.IndexOf(suit, StringComparison.Ordinal) * 13 + Ranks.IndexOf(rank, StringComparison.Ordinal);

    /// <summary>The same shuffle as in the game, where a seed identifies a deal.</summary>
    public static int[] Shuffle(int seed)
    {
        int[] cards = [.. Enumerable.Range(0, 52)];
        for (var i = 0; i < cards.Length; i++)
        {
            seed = unchecked(seed * 214013 + 2531011);
            var j = i + ((seed >> 16) & 32767) % (cards.Length - i);
            (cards[i], cards[j]) = (cards[j], cards[i]);
        }
        return cards;
    }
}
