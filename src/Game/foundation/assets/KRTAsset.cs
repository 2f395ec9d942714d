namespace KRT.Assets;

/// <summary>
/// A handle to a loaded asset. Release it with <see cref="Unload"/>; the asset is destroyed when its last handle is released.
/// </summary>
/// <param name="asset">The loaded asset, or null if none was found.</param>
public abstract class KRTAsset<T>(T? asset) : KRTIAsset where T : class
{
    public bool isLoaded { get; private set; } = true;

    public T? asset { get; private set; } = asset;

    public void Unload()
    {
        if (!isLoaded)
            return;
        PerformMemoryCleanup();
        isLoaded = false;
        asset = null;
    }

    /// <summary>Releases the reference. Runs once, at the first <see cref="Unload"/>.</summary>
    protected abstract void PerformMemoryCleanup();
}
