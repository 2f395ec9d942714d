namespace KRT.Assets;

/// <summary>Everything of one type in a bundle, with its names, in the order of the names.</summary>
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
