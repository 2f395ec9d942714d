namespace KRT.Common;

/// <summary>The pictures of empty spots: tableau, foundation, stock, and a stock that is used up.</summary>
public class KRTCardStackBackgroundDefinition : KRTResourceDefinition
{
    public IReadOnlyList<string> backgroundAssetNames { get; set; } = [];
}
