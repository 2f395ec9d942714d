namespace KRT.Assets;

/// <summary>A path in authored data that is loaded on first need. It counts no users: what it loads stays.</summary>
public class KRTStringBackedAsset(string assetPath = "")
{
    public string assetPath { get; set; } = assetPath;

    public bool IsSet => assetPath.Length > 0;

    public static KRTStringBackedAsset Parse(string path) => new(path);

    public T? LoadFromResources<T>() where T : class => IsSet ? Content.Load<T>(KRTResourcesAssetLoader.PathOf(assetPath)) : null;
}
