using KRT.SpecialEvents;

namespace Wendrel;

/// <summary>A special event rule that changes the sizes of the tableau stacks. The remaining cards go to the stock.</summary>
public sealed class SpecialEventRuleLayout : KRTSpecialEventRuleBase
{
    public override Type type => Type.Layout;

    /// <summary>One card count per tableau stack.</summary>
    public IReadOnlyList<int> cardsInStacks { get; init; } = [];
}
