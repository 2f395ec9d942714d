using KRT.Timer;

namespace KRT.Assets;

/// <summary>
/// Keeps what was loaded as long as somebody uses it, and a moment longer: a screen that closes and opens again finds its
/// pictures still there.
/// </summary>
/// <param name="doDestroyDelegate">Frees one thing.</param>
/// <param name="timeBeforeReferenceDestruction">In seconds after the last user has gone.</param>
public sealed class KRTAssetReferenceCounter(Action<object> doDestroyDelegate, float timeBeforeReferenceDestruction = 0.1f)
{
    private sealed class Reference(object asset)
    {
        public readonly object Asset = asset;
        public int Count = 1, Releases;
    }

    private readonly Dictionary<string, Reference> assetReferences = new(StringComparer.Ordinal);

    public int Count => assetReferences.Count;

    /// <summary>What is kept under the key, else what the loader gives; null when that is nothing.</summary>
    public T? Take<T>(string key, Func<T?> load) where T : class
    {
        if (assetReferences.TryGetValue(key, out Reference? kept))
        {
            kept.Count++;
            return (T)kept.Asset;
        }
        T? asset = load();
        if (asset is not null)
            assetReferences.Add(key, new Reference(asset));
        return asset;
    }

    public void DecrementReferenceForKey(string key)
    {
        if (!assetReferences.TryGetValue(key, out Reference? reference) || --reference.Count > 0)
            return;
        int release = ++reference.Releases;
        if (KRTTimerManager.instance is { } timers)
            timers.StartCountdownTimer(timeBeforeReferenceDestruction, _ => DestroyIfUnused(key, reference, release));
        else
            DestroyIfUnused(key, reference, release);
    }

    /// <summary>A line for each thing kept, with the number of its users.</summary>
    public override string ToString() => string.Join('\n', assetReferences.Select(
        static entry => $"Asset: {entry.Key} Type: {entry.Value.Asset.GetType().Name} RefCount: {entry.Value.Count}"));

    // Somebody may have come in the meantime, and even gone again: then a later call decides.
    private void DestroyIfUnused(string key, Reference reference, int release)
    {
        if (reference.Count > 0 || reference.Releases != release)
            return;
        assetReferences.Remove(key);
        doDestroyDelegate(reference.Asset);
    }
}
