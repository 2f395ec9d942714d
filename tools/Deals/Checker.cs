namespace Wendrel.Tools.Deals;

/// <summary>Checks a written solution by playing it move by move, independently of the solver.</summary>
internal static class Checker
{
    /// <summary>Describes a deal's fault, or returns null when its solution wins.</summary>
    public static string? FindFault(Deal deal, int draw, int recycles = int.MaxValue)
    {
        if (deal.Cards.Distinct().Count() != 52)
            return "not every card is there once";
        var piles = new Piles(new Layout(deal.Cards));
        for (var i = 0; i < deal.Solution.Length; i += 3)
        {
            int from = Place(deal.Solution[i]), to = Place(deal.Solution[i + 1]), count = Place(deal.Solution[i + 2]);
            // The count of a recycle is ignored, since it may be too large for one character.
            if (to == 11)
                count = piles[12].Count;
            if (!piles.Allows(from, to, count, draw))
                return $"move {i / 3 + 1} is not allowed";
            if (to == 11 && --recycles < 0)
                return "the stock is turned over too often";
            piles.Move(from, to, count);
        }
        return piles.IsWon ? null : "it does not win";
    }

    private static int Place(char c) => "0123456789ABCD".IndexOf(c, StringComparison.Ordinal);
}
