namespace VMC.Leagues;

/// <summary>The game logic that deals leagues games.</summary>
public interface VMCILeaguesGameLogic
{
    /// <summary>Whether the current deal is a leagues deal.</summary>
    bool IsLeaguesDeal();

    /// <summary>
    /// Starts a game against <see cref="VMCLeaguesManager.activeLeaguesPlayers"/>, with the bot parameters from <see
    /// cref="VMCLeaguesManager.GetBotsForNewGame"/>. While <see cref="VMCLeaguesManager.ShouldGiveStartingDeal"/> is true, it deals the
    /// next starting deal.
    /// </summary>
    void DealNewLeaguesGame();

    /// <summary>Deals the next round, or the next game.</summary>
    void DealNewLeaguesRound();
}
