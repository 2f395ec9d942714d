namespace KRT.Common;

/// <summary>What has values in the save, in the order of reading and writing.</summary>
public sealed class KRTSaveParts
{
    private readonly List<Part> _parts = [];

    public readonly record struct Part(Action<KRTIStorageWriter> Save, Action<KRTIStorageReader> Load);

    public IReadOnlyList<Part> All => _parts;

    /// <summary>Those that this game does not have are left out.</summary>
    public void Add(params ReadOnlySpan<KRTISaveable?> saveables)
    {
        foreach (KRTISaveable? saveable in saveables)
        {
            if (saveable.Live() is { } present)
                Add(present.SaveMyData, present.LoadMyData);
        }
    }

    /// <summary>Refuses a second entry: what is loaded twice may be counted twice.</summary>
    public void Add(Action<KRTIStorageWriter> save, Action<KRTIStorageReader> load)
    {
        var part = new Part(save, load);
        if (_parts.Contains(part))
            KRTLogger.LogError($"{save.Target?.GetType().Name ?? save.Method.Name} is among the parts of the save twice.");
        else
            _parts.Add(part);
    }
}
