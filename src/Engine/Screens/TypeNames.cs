using System.Reflection;
using System.Reflection.Metadata;
using System.Reflection.Metadata.Ecma335;

namespace Felt;

/// <summary>Finds the classes that <c>is</c> names: those of the engine and of the assemblies given to <see cref="Screens.Use"/>.</summary>
internal sealed class TypeNames
{
    private readonly Dictionary<Assembly, Dictionary<string, List<int>>> _tokensByName = [];

    public TypeNames() => Add(typeof(TypeNames).Assembly);

    /// <summary>Reads only the names from the assembly's metadata: loading all of its types would delay the first frame.</summary>
    public unsafe void Add(Assembly assembly)
    {
        if (_tokensByName.ContainsKey(assembly))
            return;
        if (!assembly.TryGetRawMetadata(out byte* metadata, out int length))
            throw new ArgumentException($"{assembly.FullName} has no metadata.", nameof(assembly));
        var reader = new MetadataReader(metadata, length);
        var tokens = new Dictionary<string, List<int>>(StringComparer.Ordinal);
        foreach (TypeDefinitionHandle type in reader.TypeDefinitions)
        {
            string name = reader.GetString(reader.GetTypeDefinition(type).Name);
            if (!tokens.TryGetValue(name, out List<int>? sameName))
                tokens[name] = sameName = [];
            sameName.Add(MetadataTokens.GetToken(type));
        }
        _tokensByName[assembly] = tokens;
    }

    /// <summary>A nested class is named "Outer.Inner"; a name that two namespaces share must be written in full.</summary>
    public Type? Find(string name)
    {
        string ownName = name[(name.LastIndexOf('.') + 1)..];
        List<Type> found = [];
        foreach (var (assembly, tokens) in _tokensByName)
        {
            foreach (int token in tokens.GetValueOrDefault(ownName) ?? [])
            {
                Type type = assembly.ManifestModule.ResolveType(token);
                if (type is { IsClass: true, IsAbstract: false, IsGenericTypeDefinition: false } && HasName(type, name))
                    found.Add(type);
            }
        }
        return found is [Type only] ? only : null;
    }

    private static bool HasName(Type type, string name)
    {
        string nested = type.Name;
        for (Type? outer = type.DeclaringType; outer is not null; outer = outer.DeclaringType)
            nested = $"{outer.Name}.{nested}";
        return name == nested || name == $"{type.Namespace}.{nested}";
    }
}
