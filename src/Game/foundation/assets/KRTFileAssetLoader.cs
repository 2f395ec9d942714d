using System.Globalization;

namespace KRT.Assets;

/// <summary>Loads textures from files in the data folder, such as the player's own photos.</summary>
public static class KRTFileAssetLoader
{
    private static readonly Static<KRTAssetReferenceCounter> fileAssetRefCounter =
        new(static () => new KRTAssetReferenceCounter(static kept => ((Texture)kept.asset).Dispose()));

    /// <summary>The handle's asset is null if the file is missing or cannot be decoded.</summary>
    public static KRTFileLoadAsset<Texture> LoadTexture(string filePath)
    {
        if (!Files.Exists(filePath))
            return new KRTFileLoadAsset<Texture>(asset: null, "");
        string key = GetFileAssetPathKey(filePath);
        Texture? texture = fileAssetRefCounter.Value!.Take(key, () => Read(filePath));
        return new KRTFileLoadAsset<Texture>(texture, texture is null ? "" : key);
    }

    public static void UnloadAsset(string key) => fileAssetRefCounter.Value!.DecrementReferenceForKey(key);

    /// <summary>The cache key includes the file's write time, so that a replaced file is not mistaken for the cached one.</summary>
    public static string GetFileAssetPathKey(string filePath) =>
        filePath + Files.Written(filePath).Ticks.ToString(CultureInfo.InvariantCulture);

    public static string DebugOutputLoadedAssets() => "KRTFileAssetLoader - " + fileAssetRefCounter.Value;

    private static Texture? Read(string filePath)
    {
        try
        {
            using Bitmap? picture = Bitmap.Decode(Files.Read(filePath));
            return picture is null ? null : new Texture(picture);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The picture {filePath} cannot be read: {e.Message}");
            return null;
        }
    }
}
