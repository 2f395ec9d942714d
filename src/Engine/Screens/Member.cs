using System.Collections;
using System.Reflection;

namespace Felt;

/// <summary>A member that templates can set: a public field or property of a class.</summary>
internal sealed class Member
{
    private readonly FieldInfo? _field;
    private readonly PropertyInfo? _property;

    private Member(FieldInfo? field, PropertyInfo? property) => (_field, _property) = (field, property);

    public string Name => _field?.Name ?? _property!.Name;

    public Type Type => _field?.FieldType ?? _property!.PropertyType;

    /// <summary>The element type of an array or list, otherwise null.</summary>
    public Type? EntryType =>
        Type.IsArray ? Type.GetElementType() :
        Type.IsGenericType && Type.GetGenericTypeDefinition() == typeof(List<>) ? Type.GetGenericArguments()[0] : null;

    /// <summary>Finds a member by name; the first letter may be written in lower case.</summary>
    public static Member? Find(Type type, string name)
    {
        const BindingFlags Which = BindingFlags.Public | BindingFlags.Instance;
        foreach (string spelled in (ReadOnlySpan<string>)[name, char.ToUpperInvariant(name[0]) + name[1..]])
        {
            // Searches from the derived class upwards, since a member may hide one of its base class.
            for (Type? at = type; at is not null; at = at.BaseType)
            {
                if (at.GetField(spelled, Which | BindingFlags.DeclaredOnly) is { IsInitOnly: false } field)
                    return new Member(field, null);
                if (at.GetProperty(spelled, Which | BindingFlags.DeclaredOnly) is { SetMethod.IsPublic: true } property)
                    return new Member(null, property);
            }
        }
        return null;
    }

    public object? Get(object target) => _field is not null ? _field.GetValue(target) : _property!.GetValue(target);

    public void Set(object target, object? value)
    {
        if (_field is not null)
            _field.SetValue(target, value);
        else
            _property!.SetValue(target, value);
    }

    /// <summary>Adds an entry to the array or list.</summary>
    public void Append(object target, object value)
    {
        if (!Type.IsArray)
        {
            var list = (IList?)Get(target);
            if (list is null)
                Set(target, list = (IList)Activator.CreateInstance(Type)!);
            list.Add(value);
            return;
        }
        var before = (Array?)Get(target);
        int count = before?.Length ?? 0;
        Array after = Array.CreateInstance(EntryType!, count + 1);
        before?.CopyTo(after, 0);
        after.SetValue(value, count);
        Set(target, after);
    }
}
