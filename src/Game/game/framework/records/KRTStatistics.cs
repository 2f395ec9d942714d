namespace KRT.Common;

/// <summary>What the player has achieved so far.</summary>
public abstract class KRTStatistics : KRTISaveable
{
    public int numGamesEverStarted { get; protected set; }

    public int numGamesEverWon { get; protected set; }

    public virtual int GetNumGamesEverWon() => numGamesEverWon;

    public virtual void UpdateGameStartedStatistics(KRTDealBase deal, bool isReplay) => numGamesEverStarted++;

    public virtual void UpdateGameLostStatistics(KRTDealBase deal, KRTGameLogicState state) { }

    public virtual void SaveMyData(KRTIStorageWriter writer)
    {
        writer.SetInt("NumGamesEverPlayed", numGamesEverStarted);
        writer.SetInt("NumGamesEverWon", numGamesEverWon);
    }

    public virtual void LoadMyData(KRTIStorageReader reader)
    {
        numGamesEverStarted = reader.GetInt("NumGamesEverPlayed", 0);
        numGamesEverWon = reader.GetInt("NumGamesEverWon", 0);
    }
}
