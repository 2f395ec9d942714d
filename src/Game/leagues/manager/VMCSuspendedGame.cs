using KRT.Common;

namespace VMC.Leagues;

/// <summary>A game of the leagues that was put aside for another one. The game itself says what belongs to it.</summary>
public abstract class VMCSuspendedGame : KRTISaveable
{
    public const string HAS_SUSPENDED_GAME_KEY = "HasSuspendedGame";

    /// <summary>Everything a game needs to go on. It writes and reads keys of its own.</summary>
    public interface VMCISuspendedGameData
    {
        void SaveSuspendedGameVariables(KRTIStorageWriter argWriter);

        void RetrieveSuspendedGameVariables(KRTIStorageReader argReader);
    }

    protected bool hasSuspendedGame { get; private set; }

    protected KRTDictionaryStorage suspendedGamesDictionaryStorage { get; } = new();

    public bool HasSuspendedGameSaved() => hasSuspendedGame;

    public void SuspendCurrentGame(VMCISuspendedGameData argData)
    {
        hasSuspendedGame = true;
        suspendedGamesDictionaryStorage.DeleteAll();
        argData.SaveSuspendedGameVariables(suspendedGamesDictionaryStorage);
        UpdateSuspendedGameData(argData);
    }

    /// <summary>Gives the game back and forgets it.</summary>
    public VMCISuspendedGameData? ResumeCurrentGame()
    {
        if (!hasSuspendedGame)
            return null;
        VMCISuspendedGameData data = GetSuspendedGameData();
        data.RetrieveSuspendedGameVariables(suspendedGamesDictionaryStorage);
        DeleteData();
        return GetSuspendedGameData();
    }

    public void DeleteData()
    {
        hasSuspendedGame = false;
        suspendedGamesDictionaryStorage.DeleteAll();
    }

    public virtual void SaveMyData(KRTIStorageWriter argWriter)
    {
        argWriter.SetBool(HAS_SUSPENDED_GAME_KEY, hasSuspendedGame);
        if (hasSuspendedGame)
            Copy(suspendedGamesDictionaryStorage, argWriter);
    }

    public virtual void LoadMyData(KRTIStorageReader argReader)
    {
        hasSuspendedGame = argReader.GetBool(HAS_SUSPENDED_GAME_KEY, false);
        if (hasSuspendedGame)
            Copy(argReader, suspendedGamesDictionaryStorage);
    }

    public abstract VMCISuspendedGameData GetSuspendedGameData();

    public abstract void UpdateSuspendedGameData(VMCISuspendedGameData argData);

    // Only the game knows its keys.
    private void Copy(KRTIStorageReader from, KRTIStorageWriter to)
    {
        VMCISuspendedGameData data = GetSuspendedGameData();
        data.RetrieveSuspendedGameVariables(from);
        data.SaveSuspendedGameVariables(to);
    }
}
