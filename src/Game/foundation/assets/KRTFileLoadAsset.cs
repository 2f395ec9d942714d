namespace KRT.Assets;

/// <summary>A handle from <see cref="KRTFileAssetLoader"/>.</summary>
public sealed class KRTFileLoadAsset<T>(T? asset, string filePathCacheKey) : KRTAsset<T>(asset) where T : class
{
    /// <summary>Empty if the handle has no asset.</summary>
    public string filePathCacheKey { get; } = filePathCacheKey;

    public override string ToString() => $"[KRTFileLoadedAsset-FilePath:{filePathCacheKey}-Type:{typeof(T).Name}-Loaded:{isLoaded}";

    protected override void PerformMemoryCleanup() => KRTFileAssetLoader.UnloadAsset(filePathCacheKey);
}
