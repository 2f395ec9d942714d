namespace KRT.Assets;

/// <summary>
/// Loads assets by their path below "content", with or without the extension. They stay loaded as long as their handles do.
/// </summary>
public static class KRTResourcesAssetLoader
{
    private const string RESOURCES_PREFIX = "Resources/";

    private static readonly Static<KRTAssetReferenceCounter> resourcesRefCounter =
        new(static () => new KRTAssetReferenceCounter(static kept => (kept.asset as IDisposable)?.Dispose()));

    /// <summary>Returns null if the path is empty or the asset is missing; a missing asset also logs an error.</summary>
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

    /// <summary>Converts a path for <see cref="Content"/>: the part after "Resources/", without the extension.</summary>
    internal static string PathOf(string? path)
    {
        if (string.IsNullOrEmpty(path))
            return "";
        int prefix = path.IndexOf(RESOURCES_PREFIX, StringComparison.Ordinal);
        if (prefix >= 0)
            path = path[(prefix + RESOURCES_PREFIX.Length)..];
        return path[..^Path.GetExtension(path).Length];
    }

    // The key includes the type, because one file can be loaded as several types.
    internal static string KeyOf<T>(string resource) => $"{typeof(T).Name}:{resource}";
}
