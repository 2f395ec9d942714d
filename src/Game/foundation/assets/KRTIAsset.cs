namespace KRT.Assets;

/// <summary>A <see cref="KRTAsset{T}"/> of any type.</summary>
public interface KRTIAsset
{
    bool isLoaded { get; }

    void Unload();
}
