namespace KRT.Assets;

/// <summary>A handle from <see cref="KRTResourcesAssetLoader"/>.</summary>
public sealed class KRTResourcesAsset<T>(T asset, string resourcesPath) : KRTAsset<T>(asset) where T : class
{
    public override string ToString() => $"[KRTResourcesAsset-ResourcePath:{resourcesPath}-Type:{typeof(T).Name}-Loaded:{isLoaded}";

    protected override void PerformMemoryCleanup() => KRTResourcesAssetLoader.UnloadAsset<T>(resourcesPath);
}
