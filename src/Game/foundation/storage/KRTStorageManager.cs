using System.Text;
using KRT.Core;

namespace KRT.Common;

/// <summary>
/// Owns the one save store. A save is <see cref="GetAndResetStorageWriter"/>, every component's SaveMyData, then
/// <see cref="WriteStorageValues"/>. Folders are paths below the data folder; "" is the data folder itself.
/// </summary>
public sealed class KRTStorageManager : KRTSingletonManagerBehaviour<KRTStorageManager>
{
    public const string UNREADABLE_COPY = "KRTPlayerPrefs.unreadable.txt";

    private KRTPlayerPrefs? thePlayerPrefs;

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
    public void KeepUnreadableCopy()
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

    private KRTPlayerPrefs Store(string directory)
    {
        Initialize(directory);
        return thePlayerPrefs!;
    }
}
