using System.Globalization;
using KRT.Common;

namespace Wendrel.Tests;

/// <summary>A headless table on which a test lays out the position it needs.</summary>
internal static class TableFixture
{
    public const int Foundation = 7, Stock = GameLogic.STOCK_STACK_INDEX, Waste = GameLogic.WASTE_STACK_INDEX;

    /// <summary>
    /// Stacks as "index: cards from the bottom", a card face down in small letters: "0: 9s KH". What is not named goes to the stock.
    /// </summary>
    public static HeadlessTable Lay(WendrelUserSettings settings, params string[] piles)
    {
        var table = new HeadlessTable(settings);
        table.Deal(WendrelDeal.CreateRandomDeal(1));
        Lay(table.Logic, piles);
        return table;
    }

    /// <summary>The king of clubs is the last card to go up, from the first column.</summary>
    public static void LayAlmostWon(GameLogic logic) =>
        Lay(logic, Suit(7, 'H', 13), Suit(8, 'S', 13), Suit(9, 'D', 13), Suit(10, 'C', 12), "0: KC");

    public static string Suit(int pile, char suit, int count) =>
        $"{pile}: " + string.Join(" ", "A23456789TJQK"[..count].Select(rank => $"{rank}{suit}"));

    public static void Lay(GameLogic logic, params string[] piles)
    {
        foreach (KRTCardStack pile in logic.allStacks)
            pile.RemoveAllCards();
        foreach (string line in piles)
        {
            string[] words = line.Split([':', ' '], StringSplitOptions.RemoveEmptyEntries);
            foreach (string word in words.Skip(1))
                Put(logic, Card(logic, word), int.Parse(words[0], CultureInfo.InvariantCulture), char.IsUpper(word[^1]));
        }
        foreach (KRTCard card in logic.deck!.myCards.Where(card => card.myStack is null))
            Put(logic, card, Stock, faceUp: false);
    }

    public static KRTCard Card(GameLogic logic, string name)
    {
        string encoded = KRTDealDataAsset.GetEncodedStringForDeal(name.ToUpperInvariant());
        var card = new KRTDealBase.CardRankSuit(encoded);
        return logic.deck!.GetCard(card.rank, card.suit)!;
    }

    public static KRTMoveData Move(int from, int to, int count = 1) =>
        new(from, to, count, 0, (int)GameLogic.MoveType.Normal, isUndo: false);

    /// <summary>Every stack with its cards and their sides, for comparing tables.</summary>
    public static string Describe(GameLogic logic) => string.Join("\n", logic.allStacks.Select(pile =>
        $"{pile.stackIndex}: "
            + string.Join(" ", pile.cards.Select(c => c.ToSimpleString() + (c.sideShown == KRTCard.Side.Front ? "" : "-")))));

    private static void Put(GameLogic logic, KRTCard card, int pile, bool faceUp)
    {
        card.FlipToSide(faceUp ? KRTCard.Side.Front : KRTCard.Side.Back, animate: false);
        logic.allStacks[pile].AddAlways(card);
    }
}
