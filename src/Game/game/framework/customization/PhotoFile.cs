using KRT.Assets;

namespace KRT.Common;

/// <summary>The player's own pictures, which lie in the data folder and may vanish from it at any time.</summary>
internal static class PhotoFile
{
    public static KRTAsset<T>? Load<T>(string file) where T : class
    {
        KRTFileLoadAsset<Texture> photo = KRTFileAssetLoader.LoadTexture(file);
        if (photo is KRTAsset<T> wanted)
            return wanted;
        // The sprite's handle takes over the share of the texture.
        if (photo.asset is { } texture && new Sprite(texture) is T sprite)
            return new KRTFileLoadAsset<T>(sprite, photo.filePathCacheKey);
        photo.Unload();
        return null;
    }

    public static byte[]? Read(string file)
    {
        try
        {
            return Files.Exists(file) ? Files.Read(file) : null;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            KRTLogger.LogWarning(e);
            return null;
        }
    }
}
