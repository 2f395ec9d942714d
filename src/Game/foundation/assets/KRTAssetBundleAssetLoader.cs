using static KRT.Assets.KRTAssetReferenceCounter;

namespace KRT.Assets;

/// <summary>
/// Loads assets from bundles. A bundle is a folder below "content" and its assets are the files in it. It counts as open while one of its
/// assets is loaded.
/// </summary>
public static class KRTAssetBundleAssetLoader
{
    private const string MISSING_BUNDLE = "AssetBundleLoader.Load() - Unable to load asset bundle from path: ";

    private static readonly Static<KRTAssetReferenceCounter> assetRefCounts = new(static () => new KRTAssetReferenceCounter(Destroy));

    // A bundle is only a folder, so there is nothing to destroy.
    private static readonly Static<KRTAssetReferenceCounter> bundleRefCounts = new(static () => new KRTAssetReferenceCounter(_ => { }));

    /// <summary>Logs an error and returns null if the bundle has no such asset.</summary>
    public static KRTAssetBundleAsset<T>? LoadAsset<T>(string bundlePath, string assetPath) where T : class
    {
        T? asset = Take<T>(bundlePath, assetPath);
        if (asset is not null)
            return new KRTAssetBundleAsset<T>(asset, bundlePath, assetPath);
        if (Content.List(bundlePath).Count == 0)
            Log.Error(MISSING_BUNDLE + bundlePath);
        else
            Log.Error($"AssetBundleLoader.Load() - Unable to load asset from path: {GenerateAssetLookupPath(bundlePath, assetPath)}");
        return null;
    }

    /// <summary>Loads every asset of this type in the bundle; null if there are none.</summary>
    public static KRTAssetBundleAllAssets<T>? LoadAllAssetsFromBundle<T>(string bundlePath) where T : class
    {
        IReadOnlyList<string> paths = Content.List(bundlePath);
        if (paths.Count == 0)
            Log.Error(MISSING_BUNDLE + bundlePath);
        var assets = new List<(string Name, T Asset)>();
        foreach (string path in paths)
        {
            string name = Path.GetFileName(path);
            T? asset = Take<T>(bundlePath, name);
            if (asset is not null)
                assets.Add((name, asset));
        }
        return assets.Count > 0 ? new KRTAssetBundleAllAssets<T>(assets, bundlePath) : null;
    }

    public static void UnloadAsset<T>(string bundlePath, string assetPath) =>
        assetRefCounts.Value!.DecrementReferenceForKey(KRTResourcesAssetLoader.KeyOf<T>(ContentPath(bundlePath, assetPath)));

    public static void UnloadAllAssetsFromBundle<T>(string bundlePath, IEnumerable<(string Name, T Asset)> assets)
    {
        foreach ((string name, _) in assets)
            UnloadAsset<T>(bundlePath, name);
    }

    public static string GenerateAssetLookupPath(string bundlePath, string assetName) => $"{bundlePath}/{assetName}";

    /// <summary>Logs the loaded assets and their reference counts, and returns the same text.</summary>
    public static string DebugOutputLoadedAssets()
    {
        KRTAssetReferenceCounter assets = assetRefCounts.Value!, bundles = bundleRefCounts.Value!;
        List<string> lines = [$"KRTAssetBundleAssetLoader - OpenAssets: {assets.Count} OpenAssetBundles: {bundles.Count}"];
        lines.Add($"Open Assets ({assets.Count}):");
        assets.ExecuteForEachReference(kept => lines.Add(kept.ToString()));
        lines.Add($"Open AssetBundles ({bundles.Count}):");
        bundles.ExecuteForEachReference(kept => lines.Add($"AssetBundle: {kept.refKey} RefCount: {kept.refCount}"));
        string listing = string.Join('\n', lines);
        Log.Info(listing);
        return listing;
    }

    private static T? Take<T>(string bundlePath, string assetPath) where T : class
    {
        string path = ContentPath(bundlePath, assetPath), key = KRTResourcesAssetLoader.KeyOf<T>(path);
        KRTAssetReferenceBase? kept = assetRefCounts.Value!.GetReferenceAndIncrementForKey(key);
        if (kept is not null)
            return (T)kept.asset;
        T? asset = Content.Read<T>(path);
        if (asset is null)
            return null;
        bundleRefCounts.Value!.Take(bundlePath, () => bundlePath);
        assetRefCounts.Value!.AddReferenceForKey(key, new AssetBundleAssetRefCounter(asset, bundlePath));
        return asset;
    }

    private static string ContentPath(string bundlePath, string assetPath) =>
        KRTResourcesAssetLoader.PathOf(GenerateAssetLookupPath(bundlePath, assetPath));

    private static void Destroy(KRTAssetReferenceBase kept)
    {
        (kept.asset as IDisposable)?.Dispose();
        bundleRefCounts.Value!.DecrementReferenceForKey(((AssetBundleAssetRefCounter)kept).srcAssetBundlePath);
    }

    private sealed class AssetBundleAssetRefCounter(object asset, string bundlePath) : KRTAssetReferenceBase(asset)
    {
        public string srcAssetBundlePath { get; } = bundlePath;
    }
}
