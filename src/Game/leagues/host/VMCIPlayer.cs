namespace VMC;

/// <summary>A player at the table, human or bot.</summary>
public interface VMCIPlayer
{
    int GetTotalScore();

    bool IsHumanPlayer();

    /// <summary>Returns the player's seat.</summary>
    int GetPlayerIndex();
}
