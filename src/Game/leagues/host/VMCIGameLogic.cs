using KRT.Common;
using VMC.Leagues;

namespace VMC;

/// <summary>What the leagues ask about the game that is played.</summary>
public interface VMCIGameLogic
{
    KRTDealBase? GetCurrentDealBase();

    bool IsTutorialDeal();

    bool IsGameInProgress();

    /// <summary>The results of one round are shown, and the game goes on after them.</summary>
    bool IsRoundResultsShowing();

    bool IsUndoAvailableForCurrentState();

    bool IsGameCompleted();

    VMCIBotDefinition? GetPlayerBotDefinition();
}
