namespace KRT.Common;

/// <summary>
/// The save store: all the game's values, written as one encrypted text. Two files alternate and the preferences keep a copy, so that one
/// damaged file loses at most the last save.
/// </summary>
public partial class KRTPlayerPrefs(string defaultDirectory) : KRTDictionaryStorage
{
    /// <summary>The preference that tells whether the files or the preferences hold the last save.</summary>
    public const string LAST_SAVE_METHOD_KEY = "KRT_LastSaveMethod";

    private readonly string defaultDirectory = defaultDirectory;
    private readonly List<DamagedFile> _damagedSources = [];

    /// <summary>Whether anything was set or removed since the last save, or that save did not reach the disk.</summary>
    public bool dictionaryChanged { get; private set; }

    public KRTLoadResult loadResult { get; private set; }

    public bool hasLastSaveFailed { get; private set; }

    public override bool SetValue(string key, object? value)
    {
        bool stored = base.SetValue(key, value);
        dictionaryChanged |= stored;
        return stored;
    }

    public override void BeginAnew()
    {
        dictionaryChanged |= GetDictionary().Count > 0;
        base.BeginAnew();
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

    /// <summary>Loads the newest intact save, or else the newest partly readable one. If there is neither, the store is empty.</summary>
    public void LoadPrefs()
    {
        _damagedSources.Clear();
        KeyValuePair<string, object>[]? inPart = null;
        foreach (KRTSaveLoadChain link in GetLoadChain().Links())
        {
            bool loaded = LoadFrom(link);
            if (loaded && isWhole)
                break;
            if (loaded)
                inPart ??= [.. GetDictionary()];
        }
        bool foundWhole = GetDictionary().Count > 0, metDamage = _damagedSources.Count > 0 || Preferences.WereDamaged;
        loadResult = !metDamage ? KRTLoadResult.Undamaged : foundWhole ? KRTLoadResult.Recovered : KRTLoadResult.Lost;
        if (foundWhole || inPart is null)
            return;
        foreach (var (key, value) in inPart)
            SetValue(key, value);
    }

    /// <summary>Records a damaged source. Nothing is saved until it has been put aside.</summary>
    public void NoteDamagedSource(DamagedFile source) => _damagedSources.Add(source);

    /// <summary>Writes the values if anything has changed. If writing fails, they stay marked as changed.</summary>
    public void SavePrefs()
    {
        if (!dictionaryChanged)
            return;
        bool saved = WriteThroughChain();
        hasLastSaveFailed = !saved;
        dictionaryChanged = !saved;
    }

    /// <summary>The three sources, newest first.</summary>
    public KRTSaveLoadChain GetLoadChain()
    {
        bool isANewest = KRTFileSaveLoad.IsFileANewest(defaultDirectory);
        string[] files = KRTFileSaveLoad.GetPossibleFilePaths(defaultDirectory, isANewest);
        bool copyIsLastSave = Preferences.Get(LAST_SAVE_METHOD_KEY, "") == KRTPlayerPrefsSaveLoad.PLAYER_PREFS_METHOD_VALUE;
        var last = new KRTSaveLoadFailed();
        // While the preferences cannot be written, their copy is stale and both files receive every save.
        if (files.All(static file => Files.Exists(file) && Files.Written(file) > Preferences.Written))
            return Newest(Older(new KRTPlayerPrefsSaveLoad(last)));
        return copyIsLastSave ? new KRTPlayerPrefsSaveLoad(Newest(Older(last))) : Newest(new KRTPlayerPrefsSaveLoad(Older(last)));

        KRTSaveLoadChain Newest(KRTSaveLoadChain next) => new KRTFileSaveLoad(defaultDirectory, useFileAFirst: isANewest, next);

        KRTSaveLoadChain Older(KRTSaveLoadChain next) => new KRTFileSaveLoad(defaultDirectory, useFileAFirst: !isANewest, next);
    }

    /// <summary>Overwrites the older file, so that the newest save stays intact.</summary>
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

    private bool LoadFrom(KRTSaveLoadChain link)
    {
        DeleteAll();
        isWhole = true;
        try
        {
            return link.Load(this);
        }
        catch (Exception e)
        {
            KRTLogger.LogError("Exception raised during loading process! Moving to next chain!\n" + e);
            return false;
        }
    }

    private bool WriteThroughChain()
    {
        try
        {
            foreach (DamagedFile source in _damagedSources)
                source.PutAside();
        }
        catch (Exception e)
        {
            LogFailure("DamagedSaveNotKept", "Nothing is saved until the save that could not be loaded has been put aside.", e);
            return false;
        }
        if (GetDictionary().Count == 0)
            DeleteAllFilesOnDisk(defaultDirectory);
        ReadOnlySpan<byte> text;
        try
        {
            text = EncryptWithChecksum();
        }
        catch (Exception e)
        {
            LogFailure("SaveSerializationException", "Exception thrown when serializing data", e);
            return false;
        }
        foreach (KRTSaveLoadChain link in GetSaveChain().Links())
        {
            try
            {
                bool saved = link.Save(text);
                if (saved)
                    return true;
            }
            catch (Exception e)
            {
                KRTLogger.LogError("Failed to save data! Moving to next chain!\n" + e);
            }
        }
        return false;
    }
}
