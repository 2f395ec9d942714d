namespace KRT.Assets;

/// <summary>
/// Somebody's share of something loaded. Give it back with <see cref="Unload"/>; the thing itself goes when nobody holds a share
/// any more.
/// </summary>
/// <param name="asset">What was loaded, or null when there was nothing.</param>
/// <param name="giveBack">Runs once, at the first <see cref="Unload"/>.</param>
public class KRTAsset<T>(T? asset, Action? giveBack) : KRTIAsset where T : class
{
    public bool isLoaded { get; private set; } = true;

    public T? asset { get; private set; } = asset;

    public virtual void Unload()
    {
        if (!isLoaded)
            return;
        isLoaded = false;
        asset = null;
        giveBack?.Invoke();
    }

    public override string ToString() => $"{typeof(T).Name} {asset} ({(isLoaded ? "loaded" : "unloaded")})";
}
