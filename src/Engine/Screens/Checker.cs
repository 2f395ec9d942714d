using System.Reflection;

namespace Felt;

/// <summary>Reads every screen for every device and lists what is wrong, forgotten fields included.</summary>
internal static class Checker
{
    private static readonly NullabilityInfoContext s_nullability = new();

    public static IReadOnlyList<string> Run()
    {
        ThemeData theme = Theme.Data;
        var report = new Report();
        var library = new Library(static path => Content.Load<string>(path), theme, report);
        foreach (string path in Content.List("screens"))
        {
            foreach (Conditions device in (ReadOnlySpan<Conditions>)[Conditions.Tablet, Conditions.Phone])
            {
                new Compiler(library, Screens.Current, device)
                {
                    OwnerDone = (item, place, filled) => FindForgotten(item, place, filled, report),
                }.Compile(path);
            }
        }
        return [.. theme.Report.Faults, .. report.Faults];
    }

    /// <summary>A public field that cannot be null, starts as null and got nothing was meant to be bound.</summary>
    private static void FindForgotten(PlanItem item, Place place, IReadOnlySet<string> filled, Report report)
    {
        object? fresh = null;
        foreach (FieldInfo field in item.Type.GetFields(BindingFlags.Public | BindingFlags.Instance))
        {
            if (filled.Contains(field.Name) || !IsBindable(field.FieldType) || s_nullability.Create(field).WriteState != NullabilityState.NotNull)
                continue;
            fresh ??= Activator.CreateInstance(item.Type)!;
            if (field.GetValue(fresh) is null)
                report.Add(place, $"{item.Type.Name}.{field.Name} is not bound");
        }
    }

    private static bool IsBindable(Type type) => type.IsClass && type != typeof(string) && !typeof(Delegate).IsAssignableFrom(type);
}
