namespace KRT.SpecialEvents;

/// <summary>Every rule that a deal can name.</summary>
public sealed class KRTSpecialEventRulesLibrary(params KRTSpecialEventRuleBase[] allEventRules)
{
    public IReadOnlyList<KRTSpecialEventRuleBase> allEventRules { get; } = allEventRules;

    public KRTSpecialEventRuleBase? GetRuleWithName(string name) =>
        allEventRules.FirstOrDefault(rule => string.Equals(rule.name, name, StringComparison.Ordinal));
}
