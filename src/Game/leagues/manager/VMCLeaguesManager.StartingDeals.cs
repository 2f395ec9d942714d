using KRT.Common;
using KRT.Extensions;

namespace VMC.Leagues;

// The starting deals of a new player, and the suspended game.
public partial class VMCLeaguesManager
{
    private int StartingDealCount => leaguesStartingDeals?.Length ?? 0;

    public bool ShouldGiveStartingDeal() =>
        leaguesStartingDeals?.GetIndexOrDefault(nextLeaguesStartingDealsIndex) is not null && !HasSuspendedLeaguesGameSaved();

    /// <summary>Returns the next starting deal in the game's own encoding, or an empty string when all have been played.</summary>
    public string GetNextLeaguesStartingDealsData() =>
        leaguesStartingDeals?.GetIndexOrDefault(nextLeaguesStartingDealsIndex)?.GetEncodedStringForDeal() ?? "";

    public void LeaguesStartingDealDealt() => nextLeaguesStartingDealsIndex++;

    /// <summary>Returns the starting deal that was dealt last.</summary>
    public T? GetCurrentLeaguesStartingDealsParams<T>() where T : VMCDealAsset
    {
        int index = nextLeaguesStartingDealsIndex - 1;
        if (index < 0 || index >= StartingDealCount)
        {
            KRTLogger.LogError(
                "Attempting to use nextLeaguesStartingDealsIndex while out of range, value: " + nextLeaguesStartingDealsIndex);
            index = Math.Max(0, Math.Min(index, StartingDealCount - 1));
        }
        return leaguesStartingDeals?.GetIndexOrDefault(index) as T;
    }

    public bool AreAllFTUEDealsCompleted() => nextLeaguesStartingDealsIndex >= StartingDealCount;

    public VMCIBotDefinition[] GetLeaguesFTUEBotDefinitions() =>
        leaguesStartingDeals?.GetIndexOrDefault(0)?.GetOrderedBotDefinitions() ?? [];

    public void InitSuspendedGame(VMCSuspendedGame? argSuspendedGame) => suspendedGame = argSuspendedGame;

    public void SuspendCurrentLeaguesGame(VMCSuspendedGame.VMCISuspendedGameData argData) => suspendedGame?.SuspendCurrentGame(argData);

    public VMCSuspendedGame.VMCISuspendedGameData? ResumeCurrentLeaguesGame() => suspendedGame?.ResumeCurrentGame();

    public bool HasSuspendedLeaguesGameSaved() => suspendedGame?.HasSuspendedGameSaved() == true;
}
