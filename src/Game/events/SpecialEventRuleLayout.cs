namespace KRT.SpecialEvents;

/// <summary>The tableau piles have other sizes.</summary>
public class SpecialEventRuleLayout : KRTSpecialEventRuleBase
{
    public override Type type => Type.Layout;

    /// <summary>One count for each tableau pile.</summary>
    public IReadOnlyList<int> cardsInStacks { get; set; } = [];
}
