namespace KRT.Assets;

public static class KRTAssetExtensions
{
    /// <summary>Unloads the asset unless it is null.</summary>
    public static void UnloadSafely(this KRTIAsset? asset) => asset?.Unload();
}
