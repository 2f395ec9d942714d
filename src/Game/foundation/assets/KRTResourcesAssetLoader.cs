namespace KRT.Assets;

/// <summary>Loads authored things by their path below "content", with or without extension. They live as long as their handles.</summary>
public static class KRTResourcesAssetLoader
{
    private const string RESOURCES_PREFIX = "Resources/";

    private static readonly Static<KRTAssetReferenceCounter> resourcesRefCounter =
        new(static () => new KRTAssetReferenceCounter(static kept => (kept.asset as IDisposable)?.Dispose()));

    /// <summary>Null, and an error in the log, when there is no such thing; null alone for an empty path.</summary>
    public static KRTResourcesAsset<T>? LoadAsset<T>(string? path) where T : class
    {
        string resource = PathOf(path);
        if (resource.Length == 0)
            return null;
        T? asset = resourcesRefCounter.Value!.Take(KeyOf<T>(resource), () => Content.Read<T>(resource));
        if (asset is not null)
            return new KRTResourcesAsset<T>(asset, resource);
        Log.Error($"KRTResourcesAssetLoader - Unable to load asset from Resources path: {resource}");
        return null;
    }

    public static void UnloadAsset<T>(string resourcesPath) =>
        resourcesRefCounter.Value!.DecrementReferenceForKey(KeyOf<T>(resourcesPath));

    public static string DebugOutputLoadedAssets() => "KRTResourcesAssetLoader - " + resourcesRefCounter.Value;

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

    // The same file may be wanted as several types.
    internal static string KeyOf<T>(string resource) => $"{typeof(T).Name}:{resource}";
}
