namespace KRT.Assets;

/// <summary>A texture referenced by its path.</summary>
public sealed class KRTStringBackedTextureAsset(string assetPath = "") : KRTStringBackedAsset(assetPath)
{
    public static new KRTStringBackedTextureAsset Parse(string path) => new(path);
}
