using KRT.Timer;

namespace KRT.Assets;

/// <summary>
/// Counts references to loaded assets and destroys each shortly after its last release, so that a view that closes and reopens does not
/// reload its textures.
/// </summary>
/// <param name="doDestroyDelegate">Destroys one asset.</param>
/// <param name="timeBeforeReferenceDestruction">Seconds from the last release to the destruction.</param>
public sealed class KRTAssetReferenceCounter(
    Action<KRTAssetReferenceCounter.KRTAssetReferenceBase> doDestroyDelegate,
    float timeBeforeReferenceDestruction = KRTAssetReferenceCounter.DEFAULT_FRAME_BEFORE_DESTRUCTION)
{
    /// <summary>In seconds.</summary>
    public const float DEFAULT_FRAME_BEFORE_DESTRUCTION = 0.1f;

    private readonly Dictionary<string, KRTAssetReferenceBase> assetReferences = new(StringComparer.Ordinal);

    public int Count => assetReferences.Count;

    /// <summary>Takes a reference to the asset under the key, loading it if needed. Returns null if the loader does.</summary>
    public T? Take<T>(string key, Func<T?> load) where T : class
    {
        KRTAssetReferenceBase? kept = GetReferenceAndIncrementForKey(key);
        if (kept is not null)
            return (T)kept.asset;
        T? asset = load();
        if (asset is not null)
            AddReferenceForKey(key, new KRTAssetReferenceBase(asset));
        return asset;
    }

    public KRTAssetReferenceBase? GetReferenceAndIncrementForKey(string key)
    {
        if (assetReferences.TryGetValue(key, out KRTAssetReferenceBase? reference))
            reference.refCount++;
        return reference;
    }

    /// <summary>Does nothing if the key is already registered.</summary>
    public void AddReferenceForKey(string key, KRTAssetReferenceBase reference)
    {
        if (assetReferences.ContainsKey(key))
            return;
        reference.refKey = key;
        reference.refCount = 1;
        assetReferences.Add(key, reference);
    }

    public void DecrementReferenceForKey(string key)
    {
        if (!assetReferences.TryGetValue(key, out KRTAssetReferenceBase? reference))
            return;
        reference.refCount--;
        if (reference.refCount > 0)
            return;
        int release = ++reference.releases;
        if (KRTTimerManager.instance is { } timers)
            timers.StartCountdownTimer(timeBeforeReferenceDestruction, _ => DestructionTimerHandler(reference, release));
        else
            DestructionTimerHandler(reference, release);
    }

    public void ExecuteForEachReference(Action<KRTAssetReferenceBase> action)
    {
        foreach (KRTAssetReferenceBase reference in assetReferences.Values)
            action(reference);
    }

    /// <summary>The number of assets, and a line for each with its reference count.</summary>
    public override string ToString()
    {
        List<string> lines = [$"Assets: {Count}"];
        ExecuteForEachReference(kept => lines.Add(kept.ToString()));
        return string.Join('\n', lines);
    }

    // The asset may have been taken again meanwhile. If it was also released again, the later timer decides.
    private void DestructionTimerHandler(KRTAssetReferenceBase reference, int release)
    {
        if (reference.refCount > 0 || reference.releases != release)
            return;
        assetReferences.Remove(reference.refKey);
        doDestroyDelegate(reference);
    }

    /// <summary>A loaded asset and its reference count.</summary>
    public class KRTAssetReferenceBase(object asset)
    {
        public object asset { get; } = asset;

        public string refKey { get; internal set; } = "";

        public int refCount { get; internal set; }

        /// <summary>How often the reference count has dropped to zero.</summary>
        internal int releases { get; set; }

        public override string ToString() => $"Asset: {refKey} Type: {asset.GetType().Name} RefCount: {refCount}";
    }
}
