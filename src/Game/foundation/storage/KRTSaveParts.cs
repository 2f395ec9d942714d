namespace KRT.Common;

/// <summary>The parts of the save, in the order in which they are loaded and saved.</summary>
public sealed class KRTSaveParts
{
    private readonly List<Part> _parts = [];

    public readonly record struct Part(Action<KRTIStorageWriter> Save, Action<KRTIStorageReader> Load);

    public IReadOnlyList<Part> All => _parts;

    /// <summary>Skips null and destroyed entries, such as managers that this game does not have.</summary>
    public void Add(params ReadOnlySpan<KRTISaveable?> saveables)
    {
        foreach (KRTISaveable? saveable in saveables)
        {
            if (saveable.Live() is { } present)
                Add(present.SaveMyData, present.LoadMyData);
        }
    }

    /// <summary>Rejects a duplicate: data that is loaded twice may be counted twice.</summary>
    public void Add(Action<KRTIStorageWriter> save, Action<KRTIStorageReader> load)
    {
        var part = new Part(save, load);
        if (_parts.Contains(part))
            KRTLogger.LogError($"{save.Target?.GetType().Name ?? save.Method.Name} is among the parts of the save twice.");
        else
            _parts.Add(part);
    }
}
