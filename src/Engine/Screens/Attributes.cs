using System.Diagnostics.CodeAnalysis;
using System.Text.RegularExpressions;

namespace Felt;

/// <summary>
/// The scope in which a file's names are resolved: the parameters and children passed to the block, the file's ids, and the object whose
/// fields its binds fill.
/// </summary>
internal sealed class Scope(Scope? use, Dictionary<string, Value> parameters)
{
    /// <summary>The scope that uses this block; null for a screen.</summary>
    public Scope? Use => use;

    public Dictionary<string, Value> Parameters => parameters;

    public Dictionary<string, PlanNode> Ids { get; } = new(StringComparer.Ordinal);

    /// <summary>The children of the element that uses the block; a <c>Slot</c> element inserts them.</summary>
    public IReadOnlyList<Markup> Slot { get; init; } = [];

    /// <summary>The owner whose fields the binds in <see cref="Slot"/> fill.</summary>
    public Owner? SlotOwner { get; set; }
}

/// <summary>An owner: an object created by <c>is</c>. The binds inside its element name its fields.</summary>
internal sealed record Owner(PlanItem Item, Plan Plan);

/// <summary>An attribute's value, with the place where it was written.</summary>
internal sealed record Value(string Text, Place Place, Scope Scope, Owner? Owner);

/// <summary>A layer: the attributes that one place gives an element. It is a style, a block's root or a block's use.</summary>
internal sealed record Layer(IReadOnlyList<MarkupAttribute> Attributes, Place Place, Scope Scope, Owner? Owner)
{
    /// <summary>The scope of the block that the element with these attributes opened.</summary>
    public Scope? Opened { get; init; }
}

/// <summary>The merged attributes of one element; the outermost use wins. Those not taken remain in <see cref="Rest"/>.</summary>
internal sealed partial class Attributes
{
    private readonly Dictionary<string, (Value Value, Layer Layer)> _values = new(StringComparer.Ordinal);

    /// <summary>The fields to bind, from the element and from every use of it.</summary>
    public List<(string Name, Value From)> Binds { get; } = [];

    /// <summary>The element's ids, each with the scope that it was written in.</summary>
    public List<(string Id, Value From)> Ids { get; } = [];

    /// <summary>Whether "when" and "if" of every layer keep the element.</summary>
    public bool Keep { get; private set; } = true;

    public Layer? LayerOf(string name) => _values.TryGetValue(name, out var found) ? found.Layer : null;

    public bool TryTake(string name, [NotNullWhen(true)] out Value? value)
    {
        bool has = _values.Remove(name, out var found);
        value = found.Value;
        return has;
    }

    public bool Has(string name) => _values.ContainsKey(name);

    public IEnumerable<(string Name, Value Value)> Rest => _values.Select(v => (v.Key, v.Value.Value));

    public static Attributes Of(IReadOnlyList<Layer> layers, Conditions given, ThemeData theme, Report report)
    {
        var all = new Attributes();
        // The innermost layer comes first, so that outer ones override it.
        for (int i = 0; i < layers.Count; i++)
            all.Add(layers[i], given, theme, report);
        return all;
    }

    /// <summary>For each name, chooses the attribute with the most conditions among those whose conditions hold.</summary>
    public static Dictionary<string, MarkupAttribute> Choose(
        IReadOnlyList<MarkupAttribute> attributes, Conditions given, Place place, Report report)
    {
        var chosen = new Dictionary<string, MarkupAttribute>(StringComparer.Ordinal);
        foreach (MarkupAttribute attribute in attributes)
        {
            if (!attribute.When.Hold(given))
                continue;
            if (!chosen.TryGetValue(attribute.Name, out MarkupAttribute? before) || attribute.When.Count() > before.When.Count())
                chosen[attribute.Name] = attribute;
            else if (attribute.When.Count() == before.When.Count())
                report.Add(
                    place, $"two values of '{attribute.Name}' hold at once: .{before.When.Written()} and .{attribute.When.Written()}");
        }
        return chosen;
    }

    /// <summary>Substitutes parameter values for their names. Returns null when one is empty, which drops the attribute.</summary>
    public static Value? Fill(string text, Layer layer, Report report)
    {
        if (!text.Contains('$', StringComparison.Ordinal))
            return new Value(text, layer.Place, layer.Scope, layer.Owner);
        Match whole = ParameterName().Match(text);
        if (whole.Success && whole.Length == text.Length)
            return Parameter(whole.Groups[1].Value, layer, report) is { Text.Length: > 0 } handed ? handed : null;
        bool empty = false;
        string filled = ParameterName().Replace(text, m =>
        {
            string part = Parameter(m.Groups[1].Value, layer, report)?.Text ?? "";
            empty |= part.Length == 0;
            return part;
        });
        return empty ? null : new Value(filled, layer.Place, layer.Scope, layer.Owner);
    }

    private void Add(Layer layer, Conditions given, ThemeData theme, Report report)
    {
        Dictionary<string, MarkupAttribute> chosen = Choose(layer.Attributes, given, layer.Place, report);
        if (chosen.Remove("style", out MarkupAttribute? style) && Fill(style.Value, layer, report) is { } names)
        {
            foreach (string name in names.Text.Split(' ', StringSplitOptions.RemoveEmptyEntries))
            {
                if (theme.Styles.TryGetValue(name, out Markup? found))
                    Add(layer with { Attributes = found.Attributes, Opened = null }, given, theme, report);
                else
                    report.Add(names.Place, $"unknown style '{name}'");
            }
        }
        foreach (MarkupAttribute attribute in chosen.Values)
        {
            if (attribute.Name == "bind")
                AddBinds(attribute.Value, layer, report);
            else if (attribute.Name == "when")
                Keep &= ConditionsExtensions.Parse(attribute.Value) is { } when ? when.Hold(given) : Unknown(attribute, layer, report);
            else if (attribute.Name == "if")
                Keep &= Fill(attribute.Value, layer, report) is not null;
            else if (Fill(attribute.Value, layer, report) is not { } value)
                continue;
            else if (attribute.Name == "id")
                Ids.Add((value.Text, value));
            else
                _values[attribute.Name] = (value, layer);
        }
    }

    private void AddBinds(string text, Layer layer, Report report)
    {
        foreach (string token in text.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            // A name passed as a parameter binds to the owner at the place where it was written.
            if (Fill(token, layer, report) is not { } value)
                continue;
            foreach (string name in value.Text.Split(' ', StringSplitOptions.RemoveEmptyEntries))
                Binds.Add((name, value));
        }
    }

    private static bool Unknown(MarkupAttribute attribute, Layer layer, Report report)
    {
        report.Add(layer.Place, $"unknown condition '{attribute.Value}'");
        return true;
    }

    private static Value? Parameter(string name, Layer layer, Report report)
    {
        if (layer.Scope.Parameters.TryGetValue(name, out Value? value))
            return value;
        report.Add(layer.Place, $"'${name}' is no parameter of this block");
        return null;
    }

    [GeneratedRegex(@"\$([A-Za-z][A-Za-z0-9]*)")]
    private static partial Regex ParameterName();
}
