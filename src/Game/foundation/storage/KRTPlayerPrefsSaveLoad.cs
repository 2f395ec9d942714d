/*
 * Keeps the whole encrypted save as one text in the preferences, beside a marker that says the
 * last save went there. KRTPlayerPrefs walks its chain of links, and Load and Save reach
 * AttemptLoad and AttemptSave here. A false result, or a load that is not whole, sends it on to
 * the next link.
 */
using System.Text;

namespace KRT.Common;

/// <summary>The copy of the save in the preferences, for when no file can be written or read.</summary>
public sealed class KRTPlayerPrefsSaveLoad(KRTSaveLoadChain? nextChain) : KRTSaveLoadChain(nextChain)
{
    public const string PLAYER_PREFS_SAVE_KEY = "PlayerPrefsStorage";
    public const string PLAYER_PREFS_METHOD_VALUE = "EnginePlayerPrefsSave";

    /// <summary>A damaged copy is put aside as if it had been a file of this name.</summary>
    private const string AS_FILE = PLAYER_PREFS_SAVE_KEY + ".txt";

    private const string LOAD_FAILURE = "PlayerPrefsLoadException";
    private const string LOAD_FAILURE_REASON = "Unknown exception thrown when loading from PlayerPrefs";

    public static bool DoesPlayerPrefsSaveDataExist() => Preferences.Get(PLAYER_PREFS_SAVE_KEY, "").Length > 0;

    public static void DeleteKnownPlayerDataFromPlayerPrefs()
    {
        try
        {
            Preferences.DeleteAll();
            Preferences.Save();
        }
        catch (Exception e)
        {
            KRTLogger.LogException(e);
        }
    }

    protected override bool AttemptLoad(KRTPlayerPrefs store)
    {
        if (!DoesPlayerPrefsSaveDataExist())
            return false;
        string text = Preferences.Get(PLAYER_PREFS_SAVE_KEY, "");
        bool loaded = false;
        try
        {
            loaded = store.DecryptAndDeserialize(text);
        }
        catch (Exception e)
        {
            KRTPlayerPrefs.LogFailure(LOAD_FAILURE, LOAD_FAILURE_REASON, e);
        }
        // A partly readable copy still returns true below, but with isWhole false, so LoadPrefs
        // keeps its values as a fallback and tries the next source.
        if (loaded && store.isWhole)
            return true;
        // The raw text is kept because the next save first puts noted sources aside, and writes
        // nothing if that fails.
        store.NoteDamagedSource(new DamagedFile(AS_FILE, Encoding.UTF8.GetBytes(text)));
        KRTPlayerPrefs.LogFailure(LOAD_FAILURE, LOAD_FAILURE_REASON);
        return loaded;
    }

    protected override bool AttemptSave(ReadOnlySpan<byte> text)
    {
        Preferences.Set(PLAYER_PREFS_SAVE_KEY, text);
        // GetLoadChain reads this marker to decide whether the preferences are tried before the
        // newest file.
        Preferences.Set(KRTPlayerPrefs.LAST_SAVE_METHOD_KEY, PLAYER_PREFS_METHOD_VALUE);
        try
        {
            Preferences.Save();
            return true;
        }
        catch (Exception e)
        {
            KRTPlayerPrefs.LogFailure("PlayerPrefsSaveException", "The save could not be stored in the preferences.", e);
            return false;
        }
    }
}
