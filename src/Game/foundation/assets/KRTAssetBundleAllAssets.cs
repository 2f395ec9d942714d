namespace KRT.Assets;

/// <summary>Everything of one type in a bundle, with its names, in the order of the names.</summary>
public sealed class KRTAssetBundleAllAssets<T>(IReadOnlyList<(string Name, T Asset)> assets, Action giveBack)
    : KRTAsset<T>(assets[0].Asset, giveBack) where T : class
{
    public IReadOnlyList<(string Name, T Asset)> allAssets { get; private set; } = assets;

    public override void Unload()
    {
        base.Unload();
        allAssets = [];
    }
}
