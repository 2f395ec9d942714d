namespace KRT.Assets;

/// <summary>Something made while the game runs, which its handle destroys.</summary>
public sealed class KRTRuntimeAsset<T>(T asset) : KRTAsset<T>(asset) where T : class, IDisposable
{
    public override string ToString() => $"[KRTRuntimeAsset-Asset:{asset}-Type:{typeof(T).Name}-Loaded:{isLoaded}";

    protected override void PerformMemoryCleanup() => asset!.Dispose();
}
