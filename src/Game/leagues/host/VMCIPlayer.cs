namespace VMC;

/// <summary>Somebody at the table.</summary>
public interface VMCIPlayer
{
    int GetTotalScore();

    bool IsHumanPlayer();

    /// <summary>The seat.</summary>
    int GetPlayerIndex();
}
