using KRT.SpecialEvents;

namespace Wendrel;

/// <summary>The tableau piles have other sizes; what is left over goes to the stock.</summary>
public sealed class SpecialEventRuleLayout : KRTSpecialEventRuleBase
{
    public override Type type => Type.Layout;

    /// <summary>One count for each tableau pile.</summary>
    public IReadOnlyList<int> cardsInStacks { get; init; } = [];
}
