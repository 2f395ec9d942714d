using KRT.UI;

namespace KRT.Common;

/// <summary>The pictures of empty spots: tableau, foundation, a stock that can be turned over, one that cannot.</summary>
public class KRTCardStackBackgroundDefinition : KRTLayoutResourceDefinition<KRTResourceDimensionDefinition>
{
    public IReadOnlyList<string> backgroundAssetNames { get; set; } = [];

    public override IReadOnlyList<string> GetResourceFileNames() => backgroundAssetNames;

    public override IReadOnlyList<string> GetCustomizationUIAssetNames(KRTLayout.LayoutOrientations orientation) => backgroundAssetNames;
}
