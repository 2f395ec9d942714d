using KRT.Common;

namespace Wendrel;

// The rules: which moves are legal, and how the stock is drawn and recycled.
public sealed partial class GameLogic
{
    private const int VEGAS_RECYCLES_IN_DRAW_3 = 2;

    public override bool HasGameBeenWon()
    {
        if (foundations.Length == 0)
            return false;
        foreach (WenFoundationStack foundation in foundations)
        {
            if (foundation.cards.Count < KRTCard.allRanks.Count)
                return false;
        }
        return true;
    }

    /// <summary>
    /// Validates a move by its lowest card alone: the cards above it move with it and already form a run. The caller must pass a correct
    /// card count.
    /// </summary>
    public override bool CanMoveBeMade(KRTMoveData move)
    {
        if (!hasStacks || move.fromStack is not { } from || move.toStack is not { } to)
            return false;
        if (to == stock)
            return from == waste && stock.IsEmpty && CanStockBeRecycled();
        if (from == stock)
            return true;
        if (from.type is not (KRTCardStack.StackType.TABLEAU or KRTCardStack.StackType.WASTE or KRTCardStack.StackType.FOUNDATION))
            return false;
        KRTCard? card = from.cards.Count >= move.numCards ? from[from.cards.Count - move.numCards] : from.GetTopCard();
        return card is not null && from.CanRemove(card) && to.CanAdd(card);
    }

    /// <summary>Vegas rules allow one pass through the stock in draw one and three in draw three.</summary>
    public bool CanStockBeRecycled()
    {
        if (currDeal is not { scoringOption: ScoringOption.Vegas } deal)
            return true;
        return logicState.timesThroughDeck < (deal.currDrawOption == DrawOption.DrawThree ? VEGAS_RECYCLES_IN_DRAW_3 : 0);
    }

    /// <summary>Draws one or three cards from the stock.</summary>
    public void PerformStockFlip()
    {
        if (!hasStacks || stock.IsEmpty)
            return;
        int cards = currDeal?.currDrawOption == DrawOption.DrawThree ? 3 : 1;
        HandleMoveMade(NewMove(stock, waste, Math.Min(cards, stock.cards.Count)));
    }

    /// <summary>Recycles the waste into the empty stock.</summary>
    public void PerformStockRecycle()
    {
        if (hasStacks)
            HandleMoveMade(NewMove(waste, stock, waste.cards.Count));
    }

    /// <summary>Shows the red X on an empty stock that cannot be recycled. Returns whether it is visible.</summary>
    public bool UpdateStockSpotIcon(bool forceHideX)
    {
        bool visible = hasStacks && stock.IsEmpty && !forceHideX && !CanStockBeRecycled();
        playfield.SetStockRedXVisible(visible);
        return visible;
    }
}
