namespace VMC.Leagues;

/// <summary>The game logic that suspends and resumes leagues games.</summary>
public interface VMCILeaguesSuspendGameLogic
{
    void ResumeSuspendedLeaguesGame();

    /// <summary>Discards the current game, because the player's tier is about to change.</summary>
    void CleanGameLogicBeforeResumingSuspendedLeaguesGame();
}
