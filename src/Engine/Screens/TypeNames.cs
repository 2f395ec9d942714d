using System.Reflection;

namespace Felt;

/// <summary>Finds the classes that <c>is</c> names: those of the engine and of the assemblies given to <see cref="Screens.Use"/>.</summary>
internal sealed class TypeNames
{
    private readonly Dictionary<string, Type?> _types = new(StringComparer.Ordinal);
    private readonly HashSet<Assembly> _assemblies = [];

    public TypeNames() => Add(typeof(TypeNames).Assembly);

    /// <summary>
    /// Registers an assembly's classes. A nested class is named "Outer.Inner"; a name that two namespaces share must be written in full.
    /// </summary>
    public void Add(Assembly assembly)
    {
        if (_assemblies.Contains(assembly))
            return;
        foreach (Type type in assembly.GetTypes())
        {
            if (!type.IsClass || type.IsAbstract || type.IsGenericTypeDefinition || type.Name.Contains('<', StringComparison.Ordinal))
                continue;
            string name = type.Name;
            for (Type? outer = type.DeclaringType; outer is not null; outer = outer.DeclaringType)
                name = $"{outer.Name}.{name}";
            if (!_types.TryAdd(name, type) && _types[name] != type)
                _types[name] = null;
            _types.TryAdd($"{type.Namespace}.{name}", type);
        }
        _assemblies.Add(assembly);
    }

    public Type? Find(string name) => _types.GetValueOrDefault(name);
}
