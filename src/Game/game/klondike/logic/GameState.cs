using KRT.Common;

namespace Wendrel;

/// <summary>The saved Klondike table.</summary>
public sealed class GameState : KRTGameState
{
    /// <summary>The table as it is; none while there is nothing to save.</summary>
    public static GameState? GenerateFromCurrGame(WendrelDeal? deal, Stack<KRTMoveData>? undoStack, Stack<KRTMoveData> totalMoves)
    {
        if (GameLogic.gameInstance is not { deck: { } deck, playfield: { } playfield } || deal is null || undoStack is null ||
            playfield.currLayoutId == NO_LAYOUT)
            return null;
        var state = new GameState { layoutId = playfield.currLayoutId };
        state.PopulateFromCurrentGame(deck, undoStack, totalMoves);
        return state;
    }

    /// <summary>Puts every card back into its pile. On an error nothing is placed.</summary>
    public void LoadCardsIntoStacks(GameLogic gameLogic)
    {
        gameLogic.playfield?.ChangeLayout(layoutId);
        int piles = gameLogic.allStacks.Count;
        if (!movesStack.Concat(totalMovesStack).All(move => IsOnTable(move, piles)))
        {
            KRTLogger.LogError("Error loading saved game moves");
            loadingError = true;
            return;
        }
        var placed = new List<(KRTCard Card, KRTCardStack Pile, GameStateCard Saved)>(cards.Length);
        foreach (GameStateCard saved in cards)
        {
            KRTCard? card = gameLogic.deck?.GetCard((KRTCard.Rank)saved.rank, (KRTCard.Suit)saved.suit);
            if (card is null || saved.stackIndex < 0 || saved.stackIndex >= piles)
            {
                KRTLogger.LogError("Error loading saved game cards into stacks");
                loadingError = true;
                return;
            }
            placed.Add((card, gameLogic.allStacks[saved.stackIndex], saved));
        }
        foreach (var (card, pile, saved) in placed.OrderBy(static entry => entry.Saved.indexInStack))
        {
            card.FlipToSide(saved.sideShowing == SIDE_SHOWING_FRONT ? KRTCard.Side.Front : KRTCard.Side.Back, false);
            pile.AddAlways(card);
        }
    }

    private static bool IsOnTable(KRTMoveData? move, int piles) =>
        move is { fromStackIdx: >= 0, toStackIdx: >= 0, numCards: >= 0 and <= KRTDeck.NUM_CARDS_IN_STANDARD_DECK } &&
        move.fromStackIdx < piles && move.toStackIdx < piles;
}
