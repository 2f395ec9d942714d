/*
 * Converts the table into a storable snapshot and back. GenerateFromCurrGame captures the deck and
 * the move stacks; LoadCardsIntoStacks later checks the moves, sorts the cards by stack and
 * position, and places them. In storage each card is a run of five numbers, and a loaded set is
 * accepted only if it forms a complete deck without gaps. Failures while placing are reported
 * through loadingError.
 */
using System.Globalization;
using KRT.Common;

namespace Wendrel;

/// <summary>The saved snapshot of a Klondike game.</summary>
public sealed class GameState : KRTGameState
{
    private const string UNDOS_KEY = "GameStateUndos";
    /// <summary>
    /// Rank, suit, stack index, index in stack and side showing, in the order that
    /// CreateSaveDataCardsString writes them.
    /// </summary>
    private const int TOKENS_PER_CARD = 5;

    /// <summary>A snapshot of the current game; null while there is nothing to save.</summary>
    public static GameState? GenerateFromCurrGame(WendrelDeal? deal, Stack<KRTMoveData>? undoStack, Stack<KRTMoveData> totalMoves)
    {
        if (GameLogic.gameInstance is not { deck: { } deck, playfield: { } playfield } || deal is null || undoStack is null ||
            playfield.currLayoutId == NO_LAYOUT)
            return null;
        var state = new GameState { layoutId = playfield.currLayoutId };
        state.PopulateFromCurrentGame(deck, undoStack, totalMoves);
        return state;
    }

    /// <summary>Puts every card back into its stack. On an error, no card is placed.</summary>
    public void LoadCardsIntoStacks(GameLogic gameLogic)
    {
        // The layout comes first, because the stacks are counted, checked against and filled
        // afterwards.
        gameLogic.playfield.ChangeLayout(layoutId);
        int piles = gameLogic.allStacks.Count;
        if (!movesStack.Concat(totalMovesStack).All(move => IsValidMove(move, piles)))
        {
            KRTLogger.LogError("Error loading saved game moves");
            loadingError = true;
            return;
        }
        // Cards are collected per stack before any is placed, so a bad card found halfway leaves
        // the stacks untouched.
        var lists = gameLogic.allStacks.Select(static _ => new List<(KRTCard Card, GameStateCard Saved)>()).ToArray();
        foreach (GameStateCard saved in cards)
        {
            KRTCard? card = gameLogic.deck?.GetCard((KRTCard.Rank)saved.rank, (KRTCard.Suit)saved.suit);
            if (card is null || saved.stackIndex < 0 || saved.stackIndex >= piles)
            {
                KRTLogger.LogError("Error loading saved game cards into stacks");
                loadingError = true;
                return;
            }
            lists[saved.stackIndex].Add((card, saved));
        }
        for (int i = 0; i < piles; i++)
        {
            // Saved cards may come in any order: indexes 2, 0, 1 are added as 0, 1, 2.
            SortListByCardIndex(lists[i]);
            AddCardsToStackFromSortedList(lists[i], gameLogic.allStacks[i]);
        }
    }

    private static void SortListByCardIndex(List<(KRTCard Card, GameStateCard Saved)> list) =>
        list.Sort(static (a, b) => a.Saved.indexInStack.CompareTo(b.Saved.indexInStack));

    private static void AddCardsToStackFromSortedList(List<(KRTCard Card, GameStateCard Saved)> list, KRTCardStack pile)
    {
        foreach (var (card, saved) in list)
        {
            // Any value other than the front constant counts as face down.
            card.FlipToSide(saved.sideShowing == SIDE_SHOWING_FRONT ? KRTCard.Side.Front : KRTCard.Side.Back, animate: false);
            pile.AddAlways(card);
        }
    }

    /// <summary>
    /// The space after each card's last number keeps it apart from the next card's rank once the
    /// pieces are joined.
    /// </summary>
    public static string CreateSaveDataCardsString(IEnumerable<GameStateCard> cards) => string.Concat(cards.Select(static card =>
        string.Create(CultureInfo.InvariantCulture, $"{card.rank} {card.suit} {card.stackIndex} {card.indexInStack} {card.sideShowing} ")));

    protected override string CreateSaveDataCardsString() => CreateSaveDataCardsString(cards);

    protected override bool LoadCardsFromCardTokens(int[] tokens)
    {
        // A full deck of 52 cards gives 260 tokens; 258 would leave a remainder of 3 and is
        // refused.
        if (tokens.Length % TOKENS_PER_CARD != 0)
            return false;
        cards = [.. tokens.Chunk(TOKENS_PER_CARD).Select(static c => new GameStateCard(c[0], c[1], c[2], c[3], c[4]))];
        // The cards are already assigned when this check fails, so the result has to be looked at
        // before they are used.
        return IsWholeTable();
    }

    protected override void SaveUndoStack(KRTIStorageWriter writer) => writer.SetString(UNDOS_KEY, MovesList.Serialize(movesStack));

    protected override void LoadUndoStack(KRTIStorageReader reader) => movesStack = MovesList.Deserialize(reader.GetString(UNDOS_KEY, ""));

    // A card that is missing, duplicated or leaves a gap in its stack would make the game unplayable.
    private bool IsWholeTable() =>
        cards.Length == KRTDeck.NUM_CARDS_IN_STANDARD_DECK &&
        cards.DistinctBy(static card => (card.rank, card.suit)).Count() == cards.Length &&
        cards.GroupBy(static card => card.stackIndex).All(static pile => pile.Key >= 0 &&
            pile.Select(static card => card.indexInStack).Order().SequenceEqual(Enumerable.Range(0, pile.Count())));

    /// <summary>
    /// A null move fails the pattern. With the 13 Klondike stacks, indexes 0 to 12 pass and 13 does
    /// not; a move of zero cards is allowed.
    /// </summary>
    private static bool IsValidMove(KRTMoveData? move, int piles) =>
        move is { fromStackIdx: >= 0, toStackIdx: >= 0, numCards: >= 0 and <= KRTDeck.NUM_CARDS_IN_STANDARD_DECK } &&
        move.fromStackIdx < piles && move.toStackIdx < piles;
}
