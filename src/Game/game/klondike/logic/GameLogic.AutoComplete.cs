/*
 * Finishes a game by itself once no hidden tableau card is left. Each call of AdvanceAutoComplete
 * chooses one move and sends it through HandleMoveMade like a player's move; when no move is left,
 * it stops. The toolbar buttons are turned off at the start and on again at the stop.
 */
using KRT.Common;
using KRT.Loading;

namespace Wendrel;

public sealed partial class GameLogic
{
    /// <summary>
    /// Ready when no tableau card is face down. In draw three or Vegas, the stock must also be empty and the waste hold at most one card.
    /// </summary>
    public override bool IsGameReadyForAutoComplete()
    {
        if (!IsGameInProgress || !hasStacks || multiplayerReplayer?.HasMatchEnded() == true)
            return false;
        foreach (WenTableauStack tableau in tableaus)
        {
            // The bottom card speaks for the whole stack, since face-down cards lie beneath
            // face-up ones. An empty stack passes.
            if (tableau.GetBottomCard() is { sideShown: KRTCard.Side.Back })
                return false;
        }
        bool mustBePlayedOut = settings.drawOption == DrawOption.DrawThree || currDeal is { scoringOption: ScoringOption.Vegas };
        // In other games cards may remain in the stock, because ChooseAutoCompleteMove draws and
        // recycles them.
        return !mustBePlayedOut || (waste.cards.Count <= 1 && stock.IsEmpty);
    }

    public override void OnAutoCompleteReady()
    {
        if (settings.quickPlayEnabled)
            StartAutoComplete();
        else
            base.OnAutoCompleteReady();
    }

    public override void StartAutoComplete()
    {
        // Read before the base call, so that only a real change from stopped to running turns off
        // the buttons and pushes the entry below.
        bool wasRunning = isAutoCompleteRunning;
        base.StartAutoComplete();
        if (wasRunning || !isAutoCompleteRunning)
            return;
        presenter.AllowButtons(false);
        // This entry moves no card; its type marks in the move history where auto-complete began.
        logicState.totalMovesDataStack.Push(new KRTMoveData(0, 0, 0, gameplayTime, (int)MoveType.AutoComplete, isUndo: false));
    }

    public override void StopAutoComplete()
    {
        base.StopAutoComplete();
        presenter.UpdateAutoCompleteButton();
        // The buttons stay off while a win animation is pending and in multiplayer matches.
        if (!gameWonPendingAnim && !IsPlayingMultiplayerMatch)
            presenter.AllowButtons(true);
    }

    public override void SetDeclinedAutoComplete(bool declined)
    {
        base.SetDeclinedAutoComplete(declined);
        presenter.UpdateAutoCompleteButton();
    }

    public override void AdvanceAutoComplete()
    {
        base.AdvanceAutoComplete();
        // A resumed game auto-completes only once the loading screen is gone.
        if (!isAutoCompleteRunning || KRTLoadingScreenController.isCoveringGame)
            return;
        if (ChooseAutoCompleteMove() is { } move)
            HandleMoveMade(move);
        else
            StopAutoComplete();
    }

    private KRTMoveData? ChooseAutoCompleteMove()
    {
        // The order is waste to foundation, tableau to foundation, waste to tableau, draw,
        // recycle. Drawing comes late, so that a playable waste card is not buried.
        KRTCard? wasteCard = waste.GetTopCard();
        if (wasteCard is not null && Array.Find(foundations, f => f.CanAdd(wasteCard)) is { } home)
            return NewMove(waste, home, 1);
        foreach (WenTableauStack tableau in tableaus)
        {
            if (tableau.GetTopCard() is { } card && Array.Find(foundations, f => f.CanAdd(card)) is { } foundation)
                return NewMove(tableau, foundation, 1);
        }
        if (wasteCard is not null && Array.Find(tableaus, t => t.CanAdd(wasteCard)) is { } place)
            return NewMove(waste, place, 1);
        if (!stock.IsEmpty)
            return NewMove(stock, waste, 1);
        // Null, with stock and waste both empty, is what ends the run.
        return waste.IsEmpty ? null : NewMove(waste, stock, waste.cards.Count);
    }
}
