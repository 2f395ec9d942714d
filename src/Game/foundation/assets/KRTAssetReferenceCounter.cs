using KRT.Timer;

namespace KRT.Assets;

/// <summary>
/// Keeps what was loaded as long as somebody uses it, and a moment longer: a screen that closes and opens again finds its
/// pictures still there.
/// </summary>
/// <param name="doDestroyDelegate">Frees one thing.</param>
/// <param name="timeBeforeReferenceDestruction">In seconds after the last user has gone.</param>
public sealed class KRTAssetReferenceCounter(
    Action<KRTAssetReferenceCounter.KRTAssetReferenceBase> doDestroyDelegate,
    float timeBeforeReferenceDestruction = KRTAssetReferenceCounter.DEFAULT_FRAME_BEFORE_DESTRUCTION)
{
    /// <summary>In seconds.</summary>
    public const float DEFAULT_FRAME_BEFORE_DESTRUCTION = 0.1f;

    private readonly Dictionary<string, KRTAssetReferenceBase> assetReferences = new(StringComparer.Ordinal);

    public int Count => assetReferences.Count;

    /// <summary>What is kept under the key, else what the loader gives; null when that is nothing.</summary>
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

    /// <summary>A key that is known keeps its record.</summary>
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

    /// <summary>The number of things kept, and a line for each with the number of its users.</summary>
    public override string ToString()
    {
        List<string> lines = [$"Assets: {Count}"];
        ExecuteForEachReference(kept => lines.Add(kept.ToString()));
        return string.Join('\n', lines);
    }

    // Somebody may have come in the meantime, and even gone again: then a later call decides.
    private void DestructionTimerHandler(KRTAssetReferenceBase reference, int release)
    {
        if (reference.refCount > 0 || reference.releases != release)
            return;
        assetReferences.Remove(reference.refKey);
        doDestroyDelegate(reference);
    }

    /// <summary>One thing that is kept.</summary>
    public class KRTAssetReferenceBase(object asset)
    {
        public object asset { get; } = asset;

        public string refKey { get; internal set; } = "";

        public int refCount { get; internal set; }

        /// <summary>How often its last user has gone.</summary>
        internal int releases { get; set; }

        public override string ToString() => $"Asset: {refKey} Type: {asset.GetType().Name} RefCount: {refCount}";
    }
}
