namespace KRT.Common;

/// <summary>One place to save to and load from, with the next one to try.</summary>
public abstract class KRTSaveLoadChain(KRTSaveLoadChain? nextChain)
{
    public KRTSaveLoadChain? nextChain { get; } = nextChain;

    /// <param name="text">In UTF-8: as a string, the save of many years would be megabytes of garbage each time.</param>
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

    /// <summary>This link and those behind it.</summary>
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
