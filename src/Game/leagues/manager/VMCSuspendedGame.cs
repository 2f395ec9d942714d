using KRT.Common;

namespace VMC.Leagues;

/// <summary>A leagues game that was suspended to play another game. The game's subclass defines its data.</summary>
public abstract class VMCSuspendedGame : KRTISaveable
{
    public const string HAS_SUSPENDED_GAME_KEY = "HasSuspendedGame";

    /// <summary>The data needed to resume a game. It saves and loads its own keys.</summary>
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

    /// <summary>Returns the suspended game's data and clears the suspension. Returns null if there is none.</summary>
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
        // Only the game's data object knows its keys, so they are copied through it.
        VMCISuspendedGameData data = GetSuspendedGameData();
        data.RetrieveSuspendedGameVariables(argReader);
        data.SaveSuspendedGameVariables(suspendedGamesDictionaryStorage);
    }

    public abstract VMCISuspendedGameData GetSuspendedGameData();

    public abstract void UpdateSuspendedGameData(VMCISuspendedGameData argData);

    // Writes from the dictionary, not through the game's data object, which may hold the current game.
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
