namespace VMC.Leagues;

/// <summary>Deals the games of the leagues.</summary>
public interface VMCILeaguesGameLogic
{
    /// <summary>Whether the current deal is one.</summary>
    bool IsLeaguesDeal();

    /// <summary>
    /// Begins a game against <see cref="VMCLeaguesManager.activeLeaguesPlayers"/>, who play as strong as
    /// <see cref="VMCLeaguesManager.GetBotsForNewGame"/> says. While <see cref="VMCLeaguesManager.ShouldGiveStartingDeal"/> holds it is
    /// the prepared one.
    /// </summary>
    void DealNewLeaguesGame();

    /// <summary>Goes on with the next round, or with the next game.</summary>
    void DealNewLeaguesRound();
}
