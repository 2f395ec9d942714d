using System.Globalization;
using System.Xml.Linq;
using KRT.Common;
using KRT.Localization;

namespace KRT.Goals;

/// <summary>
/// Reads goal templates from XML. An attribute sets the member of that name on the goal or stat. A child element of a goal is a stat, named
/// like its class without the prefix up to "GoalStat". Targets are written as "atLeast", "atMost", "below", "above" or "exactly".
/// </summary>
public static class KRTGoalReader
{
    private const string CLASS_PREFIX = "GoalStat";

    private static readonly Dictionary<string, KRTLogicOperatorInt.LogicalOperators> s_targets = new()
    {
        ["below"] = KRTLogicOperatorInt.LogicalOperators.LessThan,
        ["atMost"] = KRTLogicOperatorInt.LogicalOperators.LessThanOrEqual,
        ["exactly"] = KRTLogicOperatorInt.LogicalOperators.Equal,
        ["atLeast"] = KRTLogicOperatorInt.LogicalOperators.GreaterThanOrEqual,
        ["above"] = KRTLogicOperatorInt.LogicalOperators.GreaterThan,
    };

    private static readonly Dictionary<string, Type> s_conditions = typeof(KRTGoalStatBase).Assembly.GetTypes()
        .Where(static type => type.IsSubclassOf(typeof(KRTGoalStatBase)) && !type.IsAbstract)
        .ToDictionary(static type => type.Name[(type.Name.IndexOf(CLASS_PREFIX, StringComparison.Ordinal) + CLASS_PREFIX.Length)..]);

    /// <summary>Reads a file's goals, which are grouped under "Easy", "Medium" or "Hard" elements.</summary>
    public static KRTGoal[] Read<T>(string path) where T : KRTGoal, new()
    {
        string text = Content.Load<string>(path) ?? throw new FileNotFoundException($"There are no goals in {path}.");
        return [.. XDocument.Parse(text).Root!.Elements()
            .SelectMany(static group => group.Elements().Select(goal => ReadGoal<T>(goal, group.Name.LocalName)))];
    }

    private static T ReadGoal<T>(XElement element, string difficulty) where T : KRTGoal, new()
    {
        var goal = new T { difficulty = Enum.Parse<KRTGoal.GoalDifficulty>(difficulty) };
        foreach (XAttribute attribute in element.Attributes())
            Set(goal, attribute);
        foreach (XElement condition in element.Elements())
            goal.stats.Add(ReadCondition(condition)!);
        return goal;
    }

    // An unknown stat becomes null, which the goal logs when its runtime instance is created.
    private static KRTGoalStatBase? ReadCondition(XElement element)
    {
        if (!s_conditions.TryGetValue(element.Name.LocalName, out Type? type))
            return null;
        var condition = (KRTGoalStatBase)Activator.CreateInstance(type)!;
        foreach (XAttribute attribute in element.Attributes())
        {
            if (condition is KRTGoalStatInt number &&
                s_targets.TryGetValue(attribute.Name.LocalName, out KRTLogicOperatorInt.LogicalOperators comparison))
            {
                int target = int.Parse(attribute.Value, CultureInfo.InvariantCulture);
                number.backingLogicalOp = new KRTLogicOperatorInt { logicOp = comparison, storedRhs = target };
            }
            else
            {
                Set(condition, attribute);
            }
        }
        return condition;
    }

    private static void Set(object target, XAttribute attribute)
    {
        string name = attribute.Name.LocalName;
        if (target.GetType().GetField(name) is { } field)
            field.SetValue(target, Parse(attribute.Value, field.FieldType));
        else if (target.GetType().GetProperty(name) is { CanWrite: true } property)
            property.SetValue(target, Parse(attribute.Value, property.PropertyType));
        else
            throw new FormatException($"A {target.GetType().Name} has no {name}.");
    }

    private static object Parse(string text, Type type) =>
        type == typeof(LocString) ? LocString.Parse(text)
        : type.IsEnum ? Enum.Parse(type, text)
        : Convert.ChangeType(text, type, CultureInfo.InvariantCulture);
}
