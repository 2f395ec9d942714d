namespace KRT.Assets;

/// <summary>The path of a picture.</summary>
public sealed class KRTStringBackedTextureAsset(string assetPath = "") : KRTStringBackedAsset(assetPath)
{
    public static new KRTStringBackedTextureAsset Parse(string path) => new(path);
}
