namespace KRT.Assets;

/// <summary>Loads authored things by their path below "content", with or without extension. They live as long as their handles.</summary>
public static class KRTResourcesAssetLoader
{
    private const string RESOURCES_PREFIX = "Resources/";

    private static readonly Static<KRTAssetReferenceCounter> resourcesRefCounter =
        new(static () => new KRTAssetReferenceCounter(static asset => (asset as IDisposable)?.Dispose()));

    /// <summary>Null, and an error in the log, when there is no such thing; null alone for an empty path.</summary>
    public static KRTAsset<T>? LoadAsset<T>(string? path) where T : class
    {
        string resource = PathOf(path);
        if (resource.Length == 0)
            return null;
        KRTAsset<T>? asset = Find<T>(resource);
        if (asset is null)
            Log.Error($"KRTResourcesAssetLoader - Unable to load asset from Resources path: {resource}");
        return asset;
    }

    internal static KRTAsset<T>? Find<T>(string resource) where T : class
    {
        // One thing has one key, however its path is written; the same file may be wanted as several types.
        string key = $"{typeof(T).Name}:{resource}";
        return resourcesRefCounter.Value!.Take(key, () => Content.Read<T>(resource)) is { } asset
            ? new KRTAsset<T>(asset, () => resourcesRefCounter.Value!.DecrementReferenceForKey(key)) : null;
    }

    public static string DebugOutputLoadedAssets() => resourcesRefCounter.Value!.ToString();

    /// <summary>The path as <see cref="Content"/> takes it: what follows "Resources/", without extension.</summary>
    internal static string PathOf(string? path)
    {
        if (string.IsNullOrEmpty(path))
            return "";
        int prefix = path.IndexOf(RESOURCES_PREFIX, StringComparison.Ordinal);
        if (prefix >= 0)
            path = path[(prefix + RESOURCES_PREFIX.Length)..];
        return path[..^Path.GetExtension(path).Length];
    }
}
