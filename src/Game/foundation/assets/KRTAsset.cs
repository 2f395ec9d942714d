namespace KRT.Assets;

/// <summary>
/// Somebody's share of something loaded. Give it back with <see cref="Unload"/>; the thing itself goes when nobody holds a share
/// any more.
/// </summary>
/// <param name="asset">What was loaded, or null when there was nothing.</param>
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

    /// <summary>Gives the share back. Runs once, at the first <see cref="Unload"/>.</summary>
    protected abstract void PerformMemoryCleanup();
}
