namespace KRT.Common;

/// <summary>The end of the chain: loading yields an empty store, and saving logs an error and fails.</summary>
public sealed class KRTSaveLoadFailed() : KRTSaveLoadChain(null)
{
    protected override bool AttemptLoad(KRTPlayerPrefs store)
    {
        if (KRTPlayerPrefsSaveLoad.DoesPlayerPrefsSaveDataExist())
            KRTPlayerPrefs.LogFailure("FailedToLoadAll", "No file was loaded, and player prefs could not be loaded either.");
        return true;
    }

    protected override bool AttemptSave(ReadOnlySpan<byte> text)
    {
        KRTLogger.LogError("All attempts to save has failed!");
        return false;
    }
}
