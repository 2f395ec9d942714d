using System.Text;
using KRT.Core;

namespace KRT.Common;

/// <summary>
/// The storage manager owns the save store and loads and saves its parts, so that a part that throws loses only its own values. Directories
/// are relative to the data folder; "" is the data folder itself.
/// </summary>
public sealed class KRTStorageManager : KRTSingletonManagerBehaviour<KRTStorageManager>
{
    public const string UNREADABLE_COPY = "KRTPlayerPrefs.unreadable.txt";

    private KRTPlayerPrefs? thePlayerPrefs;

    public KRTLoadResult loadResult => thePlayerPrefs?.loadResult ?? KRTLoadResult.Undamaged;

    public bool hasLastSaveFailed => thePlayerPrefs is { hasLastSaveFailed: true };

    /// <summary>Rebuilds the store and writes it. A part that throws keeps its last good values.</summary>
    public void Save(string directory, KRTSaveParts parts)
    {
        KRTPlayerPrefs store = Store(directory);
        store.BeginAnew();
        bool allSaved = true;
        int longest = 0;
        foreach (KRTSaveParts.Part part in parts.All)
        {
            int start = store.GetDictionary().Count;
            allSaved &= SavePart(part, store);
            // The longest part (the daily challenge archive) is serialized first, because the cipher skips an unchanged prefix.
            int length = store.GetDictionary().Count - start;
            if (length > longest)
                (longest, store.leadingEntry) = (length, start);
        }
        if (!allSaved)
            store.RestoreMissingEntries();
        WriteStorageValues(directory);
    }

    /// <summary>Loads every part. A part that throws keeps what it has read so far, and the others still load.</summary>
    public void Load(KRTIStorageReader reader, KRTSaveParts parts)
    {
        bool allLoaded = true;
        foreach (KRTSaveParts.Part part in parts.All)
        {
            try
            {
                part.Load(reader);
            }
            catch (Exception e)
            {
                allLoaded = false;
                KRTLogger.LogException("LoadMyDataFailed", part.Load.Target?.GetType().Name, e);
            }
        }
        if (!allLoaded)
            KeepUnreadableCopy();
    }

    public void Initialize(string directory) => thePlayerPrefs ??= new KRTPlayerPrefs(directory);

    /// <summary>Returns the store emptied, so that the save holds only what is written next.</summary>
    public KRTIStorageWriter GetAndResetStorageWriter(string directory)
    {
        KRTPlayerPrefs store = Store(directory);
        store.DeleteAll();
        return store;
    }

    public void WriteStorageValues(string directory) => Store(directory).SavePrefs();

    /// <summary>Returns the store reloaded from the last good save.</summary>
    public KRTIStorageReader GetAndReloadStorageReader(string directory)
    {
        KRTPlayerPrefs store = Store(directory);
        store.LoadPrefs();
        return store;
    }

    public KRTIStorageWriter GetStorageWriter(string directory) => Store(directory);

    public KRTIStorageReader GetStorageReader(string directory) => Store(directory);

    public void ClearAndDeleteCurrPlayerPrefs()
    {
        thePlayerPrefs?.DeleteAll();
        thePlayerPrefs = null;
    }

    /// <summary>
    /// Copies the loaded values to a separate file after a part has failed to load. The game continues with defaults, and later saves would
    /// overwrite the only copy of that part's data.
    /// </summary>
    private void KeepUnreadableCopy()
    {
        if (thePlayerPrefs is null)
            return;
        try
        {
            Files.Write(UNREADABLE_COPY, Encoding.UTF8.GetBytes(thePlayerPrefs.SerializeAndEncrypt()));
        }
        catch (Exception e)
        {
            KRTLogger.LogException(e);
        }
    }

    public override void DoFirstUpdate() { }

    public override void DoUpdate(KRTTimeVals argTimeVals) { }

    public override void LoadMyData(KRTIStorageReader argReader) { }

    public override void SaveMyData(KRTIStorageWriter argWriter) { }

    private static bool SavePart(KRTSaveParts.Part part, KRTPlayerPrefs store)
    {
        int start = store.GetDictionary().Count;
        try
        {
            part.Save(store);
            return true;
        }
        catch (Exception e)
        {
            KRTLogger.LogException("SaveMyDataFailed", part.Save.Target?.GetType().Name, e);
            // Discards this part's partial output, so that it does not mix with its earlier values.
            KeyValuePair<string, object>[] ofOtherParts = [.. store.GetDictionary().Take(start)];
            store.GetDictionary().Clear();
            foreach (var (key, value) in ofOtherParts)
                store.SetValue(key, value);
            return false;
        }
    }

    private KRTPlayerPrefs Store(string directory)
    {
        Initialize(directory);
        return thePlayerPrefs!;
    }
}
