using KRT.Common;

namespace Wendrel.Tools.Deals;

/// <summary>Finds tutorial deals for new players: following the hints wins them, with both draw one and draw three.</summary>
internal static class Tutorials
{
    private const int MostMoves = 250;

    /// <summary>
    /// Returns each deal as readable text ("AH 2S TD .."), with its seed and the larger move count of the two draw options.
    /// </summary>
    public static IEnumerable<(string Text, int Seed, int Moves)> Find(int seeds)
    {
        for (var seed = 1; seed <= seeds; seed++)
        {
            var text = Write(Card.Shuffle(seed));
            if (FollowHints(text, DrawOption.DrawOne) is { } one && FollowHints(text, DrawOption.DrawThree) is { } three)
                yield return (text, seed, Math.Max(one, three));
        }
    }

    /// <summary>The number of moves in which always playing the first hint wins, or null if it does not.</summary>
    public static int? FollowHints(string text, DrawOption draw)
    {
        using var table = new HeadlessTable(new WendrelUserSettings { drawOption = draw, isReducedAnimationsEnabled = true });
        if (!table.Deal(WendrelDeal.CreateTutorialDeal(KRTDealDataAsset.GetEncodedStringForDeal(text))))
            return null;
        for (var moves = 0; moves < MostMoves; moves++)
        {
            if (table.Logic.HasGameBeenWon())
                return moves;
            if (table.Logic.hintManager.GetUsefulMovesList() is not [var hint, ..] || !table.Play(hint))
                return null;
        }
        return null;
    }

    private static string Write(int[] cards) =>
        string.Join(' ', cards.Select(card => $"{"A23456789TJQK"[Card.Rank(card)]}{"HCDS"[Card.Suit(card)]}"));
}
