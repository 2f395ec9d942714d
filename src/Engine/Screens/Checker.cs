using System.Collections;
using System.Reflection;

namespace Felt;

/// <summary>Reads every screen for every device and lists what is wrong, forgotten fields included.</summary>
internal sealed class Checker
{
    private readonly NullabilityInfoContext _nullability = new();
    private readonly Report _report = new();

    // Fields by the class that declares them: one template that fills an optional field is enough.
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

    /// <summary>A public field that cannot be null, starts as null and got nothing was meant to be bound.</summary>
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

    /// <summary>Code skips an optional field that is empty, so a part that nobody authored would go unnoticed.</summary>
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
