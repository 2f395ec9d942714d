/*
 * Collects hint moves in a fixed order: tableau tops to foundations, runs between tableau stacks,
 * the waste card, foundation cards back to the tableau, and a stock move if nothing else was
 * found. The steps append to one shared list, so their order is the order of the hints. The first
 * step also fills an array of flags that the second one reads, so it has to run first. No card is
 * moved here; the moves are only described.
 */
using KRT.Common;

namespace Wendrel;

// The search for useful moves.
public partial class WendrelHintManager
{
    private readonly List<KRTMoveData> reusableUsefulMoves = [];
    /// <summary>
    /// Indexed like the tableau stacks and rewritten for every stack in each search, so no flag
    /// survives from an earlier position.
    /// </summary>
    private readonly bool[] topCardCanMoveToFoundation = new bool[GameLogic.NUM_TABLEAUSTACKS];

    public override List<KRTMoveData> GetUsefulMovesList() => GetUsefulMovesList(true);

    /// <summary>
    /// The useful moves, in the order in which they are shown. Every call reuses the same list instance, so copy it to keep it.
    /// </summary>
    public List<KRTMoveData> GetUsefulMovesList(bool includeStockMoves)
    {
        reusableUsefulMoves.Clear();
        // Without a running game or a complete playfield the result is an empty list, not null.
        if (!gameLogic.IsGameInProgress ||
            gameLogic.playfield is not { tableauStacks: { } tableaus, foundations: { } foundations, stock: { } stock, waste: { } waste })
            return reusableUsefulMoves;
        // Emptying a tableau stack is worth a hint only while some king still lacks a place.
        bool isColumnWanted = CountKingsWithoutColumn(tableaus) > 0;
        AddTableauTopsToFoundations(tableaus, foundations);
        for (int i = 0; i < tableaus.Length; i++)
            AddTableauToTableau(i, tableaus, foundations, isColumnWanted);
        AddWasteMoves(waste, tableaus, foundations);
        AddFoundationsToTableau(foundations, tableaus, waste, isColumnWanted);
        // The count must be checked after all other steps, because drawing is the last resort.
        if (includeStockMoves && reusableUsefulMoves.Count == 0 && !gameLogic.logicState.detectedNoUsefulMoves)
            AddStockMove(stock, waste);
        PutReversalOfLastMoveAtEnd();
        return reusableUsefulMoves;
    }

    // Offered first, it would lead a player who follows the hints in a circle.
    private void PutReversalOfLastMoveAtEnd()
    {
        if (!gameLogic.logicState.moveDataStack.TryPeek(out KRTMoveData? last))
            return;
        // After two cards went from stack 3 to stack 5, this finds the move of two cards from 5 to
        // 3. It stays in the list, since it may be the only move left.
        int index = reusableUsefulMoves.FindIndex(move =>
            move.fromStackIdx == last.toStackIdx && move.toStackIdx == last.fromStackIdx && move.numCards == last.numCards);
        if (index < 0)
            return;
        KRTMoveData reversal = reusableUsefulMoves[index];
        reusableUsefulMoves.RemoveAt(index);
        reusableUsefulMoves.Add(reversal);
    }

    /// <summary>Counts the kings that are neither face up at the bottom of a tableau stack nor have an empty one to move to.</summary>
    private static int CountKingsWithoutColumn(WenTableauStack[] tableaus)
    {
        // Starts with one king per suit and subtracts one for each stack that is empty or already
        // built on a king. One empty stack and one king in place leave 4 - 2 = 2.
        int kings = GameLogic.NUM_SUITS;
        foreach (WenTableauStack tableau in tableaus)
        {
            // The lowest movable card must also be the bottom card; otherwise the king still lies
            // on other cards.
            if (tableau.IsEmpty ||
                (tableau.GetBottomMostMovableCard() is { rank: KRTCard.Rank.King } king && king == tableau.GetBottomCard()))
                kings--;
        }
        // There can be more such stacks than kings: five empty ones and one king in place would
        // give -2.
        return Math.Max(0, kings);
    }

    private void AddTableauTopsToFoundations(WenTableauStack[] tableaus, WenFoundationStack[] foundations)
    {
        for (int i = 0; i < tableaus.Length; i++)
        {
            // AddFirst comes last in the condition because it adds the move as well as reporting
            // success.
            topCardCanMoveToFoundation[i] = tableaus[i].GetTopCard() is { } card && tableaus[i].CanRemove(card) &&
                AddFirst(tableaus[i], foundations, card);
        }
    }

    // Moving a whole run is useful if it uncovers a card or frees a stack for a king. Moving part of a run is useful only if the uncovered
    // card can go to a foundation.
    private void AddTableauToTableau(int index, WenTableauStack[] tableaus, WenFoundationStack[] foundations, bool isColumnWanted)
    {
        WenTableauStack source = tableaus[index];
        // Without a movable card the start equals the card count, and the loop does not run.
        int first = source.GetBottomMostMovableCard() is { } lowest ? source.GetCardIndex(lowest) : source.cards.Count;
        for (int at = first; at < source.cards.Count; at++)
        {
            KRTCard card = source.cards[at];
            int run = source.cards.Count - at;
            // An ace or two that can go to a foundation gets no tableau hint as well.
            if (run == 1 && topCardCanMoveToFoundation[index] && card.rank < KRTCard.Rank.Three)
                return;
            foreach (WenTableauStack target in tableaus)
            {
                if (target.IsEmpty)
                {
                    // With index 0 the whole stack would move to an empty one, which gains
                    // nothing. Otherwise the first fitting empty stack is enough, and the break
                    // ends the search for targets.
                    if (at == 0 || !target.CanAdd(card))
                        continue;
                    Add(source, target, run);
                    break;
                }
                if (target == source || !target.CanAdd(card))
                    continue;
                // Past the first movable card the run would be split. In a run of 8, 7, 6, moving
                // the 6 is offered only if a foundation accepts the 7 below it.
                if (at > first)
                {
                    foreach (WenFoundationStack foundation in foundations)
                    {
                        if (foundation.CanAdd(source.cards[at - 1]))
                            Add(source, target, run);
                    }
                }
                else if (isColumnWanted || at > 0)
                {
                    // Above index 0 the move uncovers a card. At index 0 it empties the stack,
                    // which counts only if a king needs it.
                    Add(source, target, run);
                }
            }
        }
    }

    private void AddWasteMoves(WasteCardStack waste, WenTableauStack[] tableaus, WenFoundationStack[] foundations)
    {
        if (waste.GetTopCard() is not { } card)
            return;
        // The result is ignored on purpose: a card that fits a foundation may also be offered to
        // the tableau, but after it.
        AddFirst(waste, foundations, card);
        if (card.rank == KRTCard.Rank.Ace)
            return;
        foreach (WenTableauStack tableau in tableaus)
        {
            if (!tableau.CanAdd(card))
                continue;
            Add(waste, tableau, 1);
            // Further empty stacks would only repeat the same hint.
            if (tableau.IsEmpty)
                return;
        }
    }

    // Moving a card back from a foundation is useful if another card can then be placed on it, and it is more than two ranks above the
    // lowest other foundation.
    private void AddFoundationsToTableau(
        WenFoundationStack[] foundations, WenTableauStack[] tableaus, WasteCardStack waste, bool isColumnWanted)
    {
        foreach (WenFoundationStack foundation in foundations)
        {
            if (foundation.GetTopCard() is not { } card)
                continue;
            // An empty foundation counts as rank None, the lowest value. If the other foundations
            // show 3, 5 and 6, the lowest is 3: a 5 stays where it is, and a 6 may come back.
            KRTCard.Rank lowest = foundations
                .Where(other => other != foundation)
                .Min(static other => other.GetTopCard()?.rank ?? KRTCard.Rank.None);
            if (card.rank <= lowest + 2)
                continue;
            foreach (WenTableauStack tableau in tableaus)
            {
                if (tableau.CanAdd(card) && (IsWantedByWaste(card, waste) || IsWantedByTableau(card, tableau, tableaus, isColumnWanted)))
                    Add(foundation, tableau, 1);
            }
        }
    }

    /// <summary>
    /// A red 7 on the waste wants a black 8. A two on the waste is a reason only when drawing
    /// three.
    /// </summary>
    private bool IsWantedByWaste(KRTCard card, WasteCardStack waste) =>
        waste.GetTopCard() is { } other && other.suitColor != card.suitColor && other.rank == card.rank - 1 &&
        (gameLogic.currDeal?.currDrawOption == DrawOption.DrawThree || other.rank != KRTCard.Rank.Two);

    /// <summary>
    /// Looks at whole runs in the other stacks. A run that starts at the bottom of its stack counts
    /// only if a king needs the space it would free.
    /// </summary>
    private static bool IsWantedByTableau(KRTCard card, WenTableauStack target, WenTableauStack[] tableaus, bool isColumnWanted)
    {
        foreach (WenTableauStack tableau in tableaus)
        {
            if (tableau != target && tableau.GetBottomMostMovableCard() is { } head && head.suitColor != card.suitColor &&
                head.rank == card.rank - 1 && (isColumnWanted || head != tableau.GetBottomCard()))
                return true;
        }
        return false;
    }

    private void AddStockMove(StockCardStack stock, WasteCardStack waste)
    {
        // The draw is capped by what is left: with two cards in the stock, draw three gives a move
        // of 2. An empty stock is refilled with the entire waste, but only if recycling is allowed
        // and a move was made or found since the last time, so the hints do not cycle through the
        // stock forever.
        if (!stock.IsEmpty)
            Add(stock, waste, Math.Min(gameLogic.currDeal?.currDrawOption == DrawOption.DrawThree ? 3 : 1, stock.cards.Count));
        else if (gameLogic.CanStockBeRecycled() && !waste.IsEmpty && gameLogic.logicState.moveMadeOrFoundSinceLastRecycle)
            Add(waste, stock, waste.cards.Count);
    }

    /// <summary>
    /// Takes the first foundation that accepts the card, so a card that fits several is offered
    /// once.
    /// </summary>
    private bool AddFirst(KRTCardStack from, WenFoundationStack[] foundations, KRTCard card)
    {
        if (Array.Find(foundations, foundation => foundation.CanAdd(card)) is not { } target)
            return false;
        Add(from, target, 1);
        return true;
    }

    private void Add(KRTCardStack from, KRTCardStack to, int count) => reusableUsefulMoves.Add(
        new KRTMoveData(from, to, count, KRTMoveData.NEVER_PLAYED, (int)GameLogic.MoveType.Normal, isUndo: false));
}
