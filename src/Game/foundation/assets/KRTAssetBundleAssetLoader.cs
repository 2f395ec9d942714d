namespace KRT.Assets;

/// <summary>
/// Loads from bundles: a bundle is a folder below "content", its assets are the files in it. A folder needs no opening, so only
/// its assets are counted, together with all others of "content".
/// </summary>
public static class KRTAssetBundleAssetLoader
{
    /// <summary>Null, and an error in the log, when the bundle has no such asset.</summary>
    public static KRTAssetBundleAsset<T>? LoadAsset<T>(string bundlePath, string assetPath) where T : class =>
        KRTResourcesAssetLoader.LoadAsset<T>(GenerateAssetLookupPath(bundlePath, assetPath)) is { asset: { } asset }
            ? new KRTAssetBundleAsset<T>(asset, bundlePath, assetPath) : null;

    /// <summary>Everything in the bundle that can be loaded as this type, or null when there is nothing.</summary>
    public static KRTAssetBundleAllAssets<T>? LoadAllAssetsFromBundle<T>(string bundlePath) where T : class
    {
        var assets = new List<(string Name, T Asset)>();
        foreach (string path in Content.List(bundlePath))
        {
            T? asset = KRTResourcesAssetLoader.Take<T>(path);
            if (asset is not null)
                assets.Add((Path.GetFileName(path), asset));
        }
        if (assets.Count > 0)
            return new KRTAssetBundleAllAssets<T>(assets, bundlePath);
        Log.Error($"AssetBundleLoader.Load() - Unable to load asset bundle from path: {bundlePath}");
        return null;
    }

    public static void UnloadAsset<T>(string bundlePath, string assetPath) =>
        KRTResourcesAssetLoader.UnloadAsset<T>(KRTResourcesAssetLoader.PathOf(GenerateAssetLookupPath(bundlePath, assetPath)));

    public static void UnloadAllAssetsFromBundle<T>(string bundlePath, IEnumerable<(string Name, T Asset)> assets)
    {
        foreach ((string name, _) in assets)
            KRTResourcesAssetLoader.UnloadAsset<T>(GenerateAssetLookupPath(bundlePath, name));
    }

    public static string GenerateAssetLookupPath(string bundlePath, string assetName) => $"{bundlePath}/{assetName}";
}
