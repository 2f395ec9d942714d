namespace KRT.Common;

/// <summary>
/// The save store: all values of the game, written as one enciphered text. Two files take turns, and the preferences keep
/// a copy, so that one damaged file never costs more than the last save.
/// </summary>
public partial class KRTPlayerPrefs(string defaultDirectory) : KRTDictionaryStorage
{
    /// <summary>The preference that tells whether the files or the preferences hold the last save.</summary>
    public const string LAST_SAVE_METHOD_KEY = "KRT_LastSaveMethod";

    private readonly string defaultDirectory = defaultDirectory;

    /// <summary>Whether anything was set or removed since the last save that reached the disk.</summary>
    public bool dictionaryChanged { get; private set; }

    public override bool SetValue(string key, object? value)
    {
        bool stored = base.SetValue(key, value);
        dictionaryChanged |= stored;
        return stored;
    }

    public override void DeleteKey(string key)
    {
        dictionaryChanged |= GetDictionary().ContainsKey(key);
        base.DeleteKey(key);
    }

    public override void DeleteAll()
    {
        dictionaryChanged |= GetDictionary().Count > 0;
        base.DeleteAll();
    }

    /// <summary>Reads the newest save that can be read; without one the store is empty.</summary>
    public void LoadPrefs()
    {
        foreach (KRTSaveLoadChain link in GetLoadChain().Links())
        {
            DeleteAll();
            try
            {
                if (link.Load(this))
                    return;
            }
            catch (Exception e)
            {
                KRTLogger.LogError("Exception raised during loading process! Moving to next chain!\n" + e);
            }
        }
    }

    /// <summary>Writes what changed. When nothing can be written, the change stays marked for the next time.</summary>
    public void SavePrefs()
    {
        if (!dictionaryChanged)
            return;
        if (GetDictionary().Count == 0)
            DeleteAllFilesOnDisk(defaultDirectory);
        string text;
        try
        {
            text = SerializeAndEncrypt();
        }
        catch (Exception e)
        {
            LogFailure("SaveSerializationException", "Exception thrown when serializing data", e);
            return;
        }
        foreach (KRTSaveLoadChain link in GetSaveChain().Links())
        {
            try
            {
                if (!link.Save(text))
                    continue;
                dictionaryChanged = false;
                return;
            }
            catch (Exception e)
            {
                KRTLogger.LogError("Failed to save data! Moving to next chain!\n" + e);
            }
        }
    }

    /// <summary>The file written last comes first, unless the last save only reached the preferences.</summary>
    public KRTSaveLoadChain GetLoadChain()
    {
        bool useFileAFirst = KRTFileSaveLoad.IsFileANewest(defaultDirectory);
        var last = new KRTSaveLoadFailed();
        return Preferences.Get(LAST_SAVE_METHOD_KEY, "") == KRTPlayerPrefsSaveLoad.PLAYER_PREFS_METHOD_VALUE
            ? new KRTPlayerPrefsSaveLoad(new KRTFileSaveLoad(defaultDirectory, useFileAFirst, last))
            : new KRTFileSaveLoad(defaultDirectory, useFileAFirst, new KRTPlayerPrefsSaveLoad(last));
    }

    /// <summary>The older file is written, so that the newest save stays whole.</summary>
    public KRTSaveLoadChain GetSaveChain() => new KRTFileSaveLoad(
        defaultDirectory,
        useFileAFirst: !KRTFileSaveLoad.IsFileANewest(defaultDirectory) || !KRTFileSaveLoad.DoPlayerPrefsFilesExist(defaultDirectory),
        new KRTPlayerPrefsSaveLoad(new KRTSaveLoadFailed()));

    public static void LogFailure(string type, string description, Exception? error = null)
    {
        if (error is null)
            KRTLogger.LogException(type, description, "");
        else
            KRTLogger.LogException(type, description, error);
    }

    public static bool DoesPlayerPrefsDataExist(string directory) =>
        KRTFileSaveLoad.DoPlayerPrefsFilesExist(directory) || KRTPlayerPrefsSaveLoad.DoesPlayerPrefsSaveDataExist();

    public static void DeleteAllFilesOnDisk(string directory) => KRTFileSaveLoad.DeleteAllFilesOnDisk(directory);

    public static void ClearAllPlayerPrefsSaveData(string directory)
    {
        DeleteAllFilesOnDisk(directory);
        KRTPlayerPrefsSaveLoad.DeleteKnownPlayerDataFromPlayerPrefs();
    }
}
