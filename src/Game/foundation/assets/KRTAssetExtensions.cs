namespace KRT.Assets;

public static class KRTAssetExtensions
{
    /// <summary>Unloads what may not be there.</summary>
    public static void UnloadSafely(this KRTIAsset? asset) => asset?.Unload();
}
