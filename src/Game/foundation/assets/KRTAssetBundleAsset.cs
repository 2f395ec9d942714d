namespace KRT.Assets;

/// <summary>A handle from <see cref="KRTAssetBundleAssetLoader"/>.</summary>
public sealed class KRTAssetBundleAsset<T>(T asset, string srcAssetBundlePath, string srcAssetPath) : KRTAsset<T>(asset) where T : class
{
    public override string ToString() =>
        $"[KRTAssetBundleAsset-BundlePath:{srcAssetBundlePath}-AssetPath:{srcAssetPath}-Type:{typeof(T).Name}-Loaded:{isLoaded}";

    protected override void PerformMemoryCleanup() => KRTAssetBundleAssetLoader.UnloadAsset<T>(srcAssetBundlePath, srcAssetPath);
}
