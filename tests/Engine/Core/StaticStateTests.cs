/*
 * Searches the assemblies of Engine and Startup by reflection for static fields that could carry
 * state from one run into the next. One test looks for fields that can be assigned again, the
 * other for collections that can change even when readonly. Both pass over what the compiler made,
 * and a failure lists the fields by their full names.
 */
using System.Reflection;
using System.Runtime.CompilerServices;

namespace Wendrel.Tests;

public class StaticStateTests
{
    /// <summary>Static state outside the slots would outlive <see cref="Engine.Reset"/> and leak from one run into the next.</summary>
    [Fact]
    public void Static_state_lives_in_slots()
    {
        const BindingFlags all = BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        var found =
            from assembly in new[] { typeof(Engine).Assembly, typeof(Startup).Assembly }
            from type in assembly.GetTypes()
            where !IsMadeByCompiler(type) && type != typeof(RunningProgram)
            from field in type.GetFields(all)
            where !field.IsLiteral && !field.IsInitOnly && !IsMadeByCompiler(field)
            select $"{type.FullName}.{field.Name}";
        Assert.Empty(found);
    }

    /// <summary>A readonly list or set can change all the same. Tables that never do are arrays, frozen, or named here.</summary>
    [Fact]
    public void Static_collections_do_not_change()
    {
        const BindingFlags all = BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        // These are compared with a field's generic definition. Signal without a type argument has
        // none, so the query tests for it apart.
        Type[] changing = [typeof(List<>), typeof(HashSet<>), typeof(Queue<>), typeof(Stack<>), typeof(Signal<>)];
        var found =
            from assembly in new[] { typeof(Engine).Assembly, typeof(Startup).Assembly }
            from type in assembly.GetTypes()
            where !IsMadeByCompiler(type)
            from field in type.GetFields(all)
            where !field.IsLiteral && !IsMadeByCompiler(field)
            where field.FieldType == typeof(Signal) ||
                (field.FieldType.IsGenericType && changing.Contains(field.FieldType.GetGenericTypeDefinition()))
            select $"{type.FullName}.{field.Name}";
        Assert.Empty(found);
    }

    /// <summary>
    /// Cached lambdas sit in nested classes made by the compiler, so the declaring types are asked
    /// as well. Backing fields do not count as compiler-made, or the state of a static
    /// auto-property would escape the search.
    /// </summary>
    private static bool IsMadeByCompiler(MemberInfo? member) =>
        member is not null && !member.Name.EndsWith("k__BackingField", StringComparison.Ordinal) &&
        (member.IsDefined(typeof(CompilerGeneratedAttribute)) || member.Name.StartsWith('<') || IsMadeByCompiler(member.DeclaringType));
}
