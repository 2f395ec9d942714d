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
            WriteEntries(argWriter);
    }

    public virtual void LoadMyData(KRTIStorageReader argReader)
    {
        hasSuspendedGame = argReader.GetBool(HAS_SUSPENDED_GAME_KEY, defaultValue: false);
        if (!hasSuspendedGame)
            return;
        // Only the game knows which keys are its own.
        VMCISuspendedGameData data = GetSuspendedGameData();
        data.RetrieveSuspendedGameVariables(argReader);
        data.SaveSuspendedGameVariables(suspendedGamesDictionaryStorage);
    }

    public abstract VMCISuspendedGameData GetSuspendedGameData();

    public abstract void UpdateSuspendedGameData(VMCISuspendedGameData argData);

    // Not through the game's data object: that may hold the game being played now.
    private void WriteEntries(KRTIStorageWriter writer)
    {
        foreach ((string key, object value) in suspendedGamesDictionaryStorage.GetDictionary())
        {
            switch (value)
            {
                case bool flag:
                    writer.SetBool(key, flag);
                    break;
                case float number:
                    writer.SetFloat(key, number);
                    break;
                case int number:
                    writer.SetInt(key, number);
                    break;
                case uint number:
                    writer.SetUInt(key, number);
                    break;
                case long number:
                    writer.SetLong(key, number);
                    break;
                case ulong number:
                    writer.SetULong(key, number);
                    break;
                default:
                    writer.SetString(key, (string)value);
                    break;
            }
        }
    }
}
