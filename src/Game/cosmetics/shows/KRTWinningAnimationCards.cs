using System.Globalization;

namespace KRT.Common;

/// <summary>Finds the cards that drawings and models name by rank and suit, as in "12s" for the queen of spades.</summary>
internal static class KRTWinningAnimationCards
{
    private const string Suits = "sdch";

    /// <exception cref="FormatException">There is no such card.</exception>
    public static KRTCard Find(IReadOnlyList<KRTCard?> model, ReadOnlySpan<char> rank, char suit)
    {
        int row = Suits.IndexOf(suit);
        if (row < 0 || !int.TryParse(rank, NumberStyles.None, CultureInfo.InvariantCulture, out int number) || number is < 1 or > 13)
            throw new FormatException($"There is no card '{rank}{suit}'.");
        return model[row * 13 + number - 1] ?? throw new FormatException($"The deck has no card '{rank}{suit}'.");
    }
}
