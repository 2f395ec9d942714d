namespace KRT.Assets;

/// <summary>A handle to all assets of one type in a bundle, with their names, sorted by name.</summary>
public sealed class KRTAssetBundleAllAssets<T>(IReadOnlyList<(string Name, T Asset)> assets, string srcAssetBundlePath)
    : KRTAsset<T>(assets[0].Asset) where T : class
{
    public IReadOnlyList<(string Name, T Asset)> allAssets { get; private set; } = assets;

    public override string ToString() =>
        $"[KRTAssetBundleAllAssets-BundlePath:{srcAssetBundlePath}-Type:{typeof(T).Name}-Loaded:{isLoaded}";

    protected override void PerformMemoryCleanup()
    {
        KRTAssetBundleAssetLoader.UnloadAllAssetsFromBundle(srcAssetBundlePath, allAssets);
        allAssets = [];
    }
}
