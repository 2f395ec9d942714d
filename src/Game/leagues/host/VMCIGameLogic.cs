using KRT.Common;
using VMC.Leagues;

namespace VMC;

/// <summary>The queries that the leagues make to the game logic.</summary>
public interface VMCIGameLogic
{
    KRTDealBase? GetCurrentDealBase();

    bool IsTutorialDeal();

    bool IsGameInProgress();

    /// <summary>Whether the results of a round are showing, with more rounds to follow.</summary>
    bool IsRoundResultsShowing();

    bool IsUndoAvailableForCurrentState();

    bool IsGameCompleted();

    VMCIBotDefinition? GetPlayerBotDefinition();
}
