namespace KRT.Assets;

/// <summary>A scene object template referenced by its path.</summary>
public sealed class KRTStringBackedSceneObjectAsset(string assetPath = "") : KRTStringBackedAsset(assetPath)
{
    public static new KRTStringBackedSceneObjectAsset Parse(string path) => new(path);

    public Template? LoadFromResources() => LoadFromResources<Template>();
}
