using System.Text;
using KRT.Core;

namespace KRT.Common;

/// <summary>
/// Owns the one save store, and lets the parts of the game read and write it so that one that fails costs only its own values.
/// Folders are paths below the data folder; "" is the data folder itself.
/// </summary>
public sealed class KRTStorageManager : KRTSingletonManagerBehaviour<KRTStorageManager>
{
    public const string UNREADABLE_COPY = "KRTPlayerPrefs.unreadable.txt";

    private KRTPlayerPrefs? thePlayerPrefs;

    public KRTLoadResult loadResult => thePlayerPrefs?.loadResult ?? KRTLoadResult.Undamaged;

    public bool hasLastSaveFailed => thePlayerPrefs is { hasLastSaveFailed: true };

    /// <summary>Builds the store anew and has it written. A part that fails keeps its last good values.</summary>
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
            // The longest part, the archive of the years, leads the text: the cipher skips a beginning that has not changed.
            int length = store.GetDictionary().Count - start;
            if (length > longest)
                (longest, store.leadingEntry) = (length, start);
        }
        if (!allSaved)
            store.RestoreMissingEntries();
        WriteStorageValues(directory);
    }

    /// <summary>Lets the parts read. One that fails goes on with what it has, and so do the others.</summary>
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

    /// <summary>The emptied store: a save holds exactly what the components write now.</summary>
    public KRTIStorageWriter GetAndResetStorageWriter(string directory)
    {
        KRTPlayerPrefs store = Store(directory);
        store.DeleteAll();
        return store;
    }

    public void WriteStorageValues(string directory) => Store(directory).SavePrefs();

    /// <summary>The store as the last good save left it.</summary>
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
    /// Puts the loaded values aside in a file of their own. For a component that cannot read its values: the game goes on with
    /// defaults, and the next saves would overwrite the only trace of what was there.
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
            // Half of the new values must not mix with the earlier ones.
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
