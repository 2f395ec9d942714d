namespace KRT.Assets;

/// <summary>A handle to an asset created at runtime. Unloading disposes the asset.</summary>
public sealed class KRTRuntimeAsset<T>(T asset) : KRTAsset<T>(asset) where T : class, IDisposable
{
    public override string ToString() => $"[KRTRuntimeAsset-Asset:{asset}-Type:{typeof(T).Name}-Loaded:{isLoaded}";

    protected override void PerformMemoryCleanup() => asset!.Dispose();
}
