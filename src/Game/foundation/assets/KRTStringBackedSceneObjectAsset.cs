namespace KRT.Assets;

/// <summary>The path of a template.</summary>
public sealed class KRTStringBackedSceneObjectAsset(string assetPath = "") : KRTStringBackedAsset(assetPath)
{
    public static new KRTStringBackedSceneObjectAsset Parse(string path) => new(path);

    public Template? LoadFromResources() => LoadFromResources<Template>();
}
