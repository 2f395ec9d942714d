using KRT.UI;

namespace KRT.Common;

/// <summary>The sprites of empty stacks (card spots): tableau, foundation, a stock that can be recycled, and one that cannot.</summary>
public class KRTCardStackBackgroundDefinition : KRTLayoutResourceDefinition<KRTResourceDimensionDefinition>
{
    public IReadOnlyList<string> backgroundAssetNames { get; set; } = [];

    public override IReadOnlyList<string> GetResourceFileNames() => backgroundAssetNames;

    public override IReadOnlyList<string> GetCustomizationUIAssetNames(KRTLayout.LayoutOrientations orientation) => backgroundAssetNames;
}
