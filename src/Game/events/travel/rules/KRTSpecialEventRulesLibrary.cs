namespace KRT.SpecialEvents;

/// <summary>All special event rules that a deal can refer to.</summary>
public sealed class KRTSpecialEventRulesLibrary(params KRTSpecialEventRuleBase[] allEventRules)
{
    public IReadOnlyList<KRTSpecialEventRuleBase> allEventRules { get; } = allEventRules;

    public KRTSpecialEventRuleBase? GetRuleWithName(string name) =>
        allEventRules.FirstOrDefault(rule => string.Equals(rule.name, name, StringComparison.Ordinal));
}
