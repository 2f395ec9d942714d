namespace KRT.Assets;

/// <summary>An asset referenced by its path and loaded on first use. It is not reference-counted: what it loads stays loaded.</summary>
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
