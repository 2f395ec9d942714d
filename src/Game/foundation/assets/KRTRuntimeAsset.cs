namespace KRT.Assets;

/// <summary>Something made while the game runs, which its handle destroys.</summary>
public sealed class KRTRuntimeAsset<T>(T asset) : KRTAsset<T>(asset, asset.Dispose) where T : class, IDisposable;
