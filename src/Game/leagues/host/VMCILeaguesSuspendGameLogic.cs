namespace VMC.Leagues;

/// <summary>Puts a game of the leagues aside and takes it up again.</summary>
public interface VMCILeaguesSuspendGameLogic
{
    void ResumeSuspendedLeaguesGame();

    /// <summary>Drops the current game; its league is about to change.</summary>
    void CleanGameLogicBeforeResumingSuspendedLeaguesGame();
}
