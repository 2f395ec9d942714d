namespace KRT.Assets;

/// <summary>A path in authored data that is loaded on first need. It counts no users: what it loads stays.</summary>
public class KRTStringBackedAsset(string assetPath = "")
{
    private string _assetPath = assetPath;

    public Action<string>? assetPathChanged { get; set; }

    public string assetPath
    {
        get => _assetPath;
        set
        {
            if (value == _assetPath)
                return;
            _assetPath = value;
            assetPathChanged?.Invoke(value);
        }
    }

    public bool IsSet => assetPath.Length > 0;

    public static KRTStringBackedAsset Parse(string path) => new(path);

    public T? LoadFromResources<T>() where T : class => IsSet ? Content.Load<T>(KRTResourcesAssetLoader.PathOf(assetPath)) : null;
}
