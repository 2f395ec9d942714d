using System.Numerics;

namespace Felt;

/// <summary>The conditions under which an attribute, an element or a template variant applies. With no flag it always applies.</summary>
[Flags]
public enum Conditions
{
    None = 0,
    Phone = 1,
    Tablet = 2,
    Portrait = 4,
    Landscape = 8,

    /// <summary>4:3 or squarer.</summary>
    Square = 16,
    Wide = 32,
}

internal static class ConditionsExtensions
{
    private const Conditions Device = Conditions.Phone | Conditions.Tablet;
    private const Conditions Orientation = Conditions.Portrait | Conditions.Landscape;
    private const Conditions Shape = Conditions.Square | Conditions.Wide;

    /// <summary>Parses "phone.portrait"; returns null when a word is not a condition.</summary>
    public static Conditions? Parse(ReadOnlySpan<char> text)
    {
        Conditions all = Conditions.None;
        foreach (Range range in text.Split('.'))
        {
            Conditions one = text[range] switch
            {
                "phone" => Conditions.Phone,
                "tablet" => Conditions.Tablet,
                "portrait" => Conditions.Portrait,
                "landscape" => Conditions.Landscape,
                "square" => Conditions.Square,
                "wide" => Conditions.Wide,
                _ => Conditions.None,
            };
            if (one == Conditions.None)
                return null;
            all |= one;
        }
        return all;
    }

    /// <summary>Formats the conditions as they are written in a file: "phone.portrait".</summary>
    public static string Written(this Conditions conditions) =>
        conditions.ToString().ToLowerInvariant().Replace(", ", ".", StringComparison.Ordinal);

    public static int Count(this Conditions conditions) => BitOperations.PopCount((uint)conditions);

    /// <summary>Whether all of the conditions are among the given ones.</summary>
    public static bool Hold(this Conditions conditions, Conditions given) => (conditions & ~given) == 0;

    /// <summary>Whether the conditions can hold in a case of this kind: each must be decided there, and none may exclude another.</summary>
    public static bool CanHold(this Conditions conditions, Conditions given) =>
        Possible(conditions, given, Device) && Possible(conditions, given, Orientation) && Possible(conditions, given, Shape);

    private static bool Possible(Conditions conditions, Conditions given, Conditions group)
    {
        Conditions asked = conditions & group;
        return asked == 0 || (asked != group && (given & group) != 0);
    }
}
