namespace KRT.Common;

/// <summary>A link in the save or load chain: one storage location, and the next link to try if it fails.</summary>
public abstract class KRTSaveLoadChain(KRTSaveLoadChain? nextChain)
{
    public KRTSaveLoadChain? nextChain { get; } = nextChain;

    /// <param name="text">UTF-8 bytes: as a string, a save with years of data would allocate megabytes each time.</param>
    public bool Save(ReadOnlySpan<byte> text)
    {
        if (AttemptSave(text))
            return true;
        SaveFailed();
        return false;
    }

    public bool Load(KRTPlayerPrefs store)
    {
        if (AttemptLoad(store))
            return true;
        LoadFailed();
        return false;
    }

    /// <summary>This link and all that follow it.</summary>
    public IEnumerable<KRTSaveLoadChain> Links()
    {
        for (KRTSaveLoadChain? link = this; link is not null; link = link.nextChain)
            yield return link;
    }

    protected virtual void LoadFailed() { }

    protected abstract bool AttemptLoad(KRTPlayerPrefs store);

    protected abstract bool AttemptSave(ReadOnlySpan<byte> text);

    protected virtual void SaveFailed() { }
}
