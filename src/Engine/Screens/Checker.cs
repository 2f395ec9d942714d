using System.Collections;
using System.Reflection;

namespace Felt;

/// <summary>The screen checker: compiles every screen for every device and lists the faults, including unbound fields.</summary>
internal sealed class Checker
{
    private readonly NullabilityInfoContext _nullability = new();
    private readonly Report _report = new();

    // Fields are keyed by their declaring class: one template that binds an optional field is enough.
    private readonly Dictionary<(Type, string), (FieldInfo Field, Place FirstUse)> _optional = [];
    private readonly HashSet<(Type, string)> _filled = [];

    public static IReadOnlyList<string> Run()
    {
        var checker = new Checker();
        checker.CompileScreens();
        checker.FindNeverFilled();
        return [.. Theme.Data.Report.Faults, .. checker._report.Faults];
    }

    private void CompileScreens()
    {
        var library = new Library(static path => Content.Load<string>(path), Theme.Data, _report);
        foreach (string path in Content.List("screens"))
        {
            foreach (Conditions device in (ReadOnlySpan<Conditions>)[Conditions.Tablet, Conditions.Phone])
                new Compiler(library, Screens.Current, device) { OwnerDone = FindForgotten }.Compile(path);
        }
    }

    /// <summary>Reports public fields that are not nullable, start as null and were not bound.</summary>
    private void FindForgotten(PlanItem item, Place place, IReadOnlySet<string> filled)
    {
        object? fresh = null;
        foreach (FieldInfo field in item.Type.GetFields(BindingFlags.Public | BindingFlags.Instance))
        {
            if (!IsBindable(field.FieldType))
                continue;
            if (filled.Contains(field.Name))
            {
                _filled.Add(KeyOf(field));
                continue;
            }
            fresh ??= Activator.CreateInstance(item.Type)!;
            object? start = field.GetValue(fresh);
            if (start is null && _nullability.Create(field).WriteState == NullabilityState.NotNull)
                _report.Add(place, $"{item.Type.Name}.{field.Name} is not bound");
            else if (start is null || (start is IList list && list.Cast<object?>().All(static entry => entry is null)))
                _optional.TryAdd(KeyOf(field), (field, place));
        }
    }

    /// <summary>
    /// Reports optional fields that no template binds: code skips them when null, so a missing element would go unnoticed.
    /// </summary>
    private void FindNeverFilled()
    {
        foreach ((FieldInfo field, Place firstUse) in _optional.Values)
        {
            if (!_filled.Contains(KeyOf(field)) && !field.IsDefined(typeof(UnboundAttribute)))
                _report.Add(firstUse, $"no template binds {field.DeclaringType!.Name}.{field.Name}: bind it, or mark it [Unbound]");
        }
    }

    private static (Type, string) KeyOf(FieldInfo field) => (field.DeclaringType!, field.Name);

    private static bool IsBindable(Type type) => type.IsClass && type != typeof(string) && !typeof(Delegate).IsAssignableFrom(type);
}
