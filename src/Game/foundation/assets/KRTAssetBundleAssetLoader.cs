namespace KRT.Assets;

/// <summary>Loads from bundles: a bundle is a folder below "content", its assets are the files in it.</summary>
public static class KRTAssetBundleAssetLoader
{
    /// <summary>Null, and an error in the log, when the bundle has no such asset.</summary>
    public static KRTAsset<T>? LoadAsset<T>(string bundlePath, string assetPath) where T : class =>
        KRTResourcesAssetLoader.LoadAsset<T>(GenerateAssetLookupPath(bundlePath, assetPath));

    /// <summary>Everything in the bundle that can be loaded as this type, or null when there is nothing.</summary>
    public static KRTAssetBundleAllAssets<T>? LoadAllAssetsFromBundle<T>(string bundlePath) where T : class
    {
        var handles = new List<KRTAsset<T>>();
        var assets = new List<(string Name, T Asset)>();
        foreach (string path in Content.List(bundlePath))
        {
            if (KRTResourcesAssetLoader.Find<T>(path) is not { asset: { } asset } handle)
                continue;
            handles.Add(handle);
            assets.Add((Path.GetFileName(path), asset));
        }
        if (assets.Count > 0)
            return new KRTAssetBundleAllAssets<T>(assets, () => handles.ForEach(static handle => handle.Unload()));
        Log.Error($"AssetBundleLoader.Load() - Unable to load asset bundle from path: {bundlePath}");
        return null;
    }

    public static string GenerateAssetLookupPath(string bundlePath, string assetName) => $"{bundlePath}/{assetName}";
}
