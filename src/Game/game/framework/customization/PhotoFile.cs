using KRT.Assets;

namespace KRT.Common;

/// <summary>Reads the player's own photo files, which are in the data folder and may be deleted at any time.</summary>
internal static class PhotoFile
{
    public static KRTAsset<T>? Load<T>(string file) where T : class
    {
        KRTFileLoadAsset<Texture> photo = KRTFileAssetLoader.LoadTexture(file);
        if (photo is KRTAsset<T> wanted)
            return wanted;
        // The sprite's asset handle takes over the reference to the cached texture.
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
            Log.Warning($"The photo {file} cannot be read: {e.Message}");
            return null;
        }
    }
}
