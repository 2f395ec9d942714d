/*
 * Sets component members from attribute texts by reflection. FillRest picks the component that has
 * the member, and SetMember decides whether the text is a theme colour, a reference, a list or a
 * single value. Convert makes the object while compiling, and the step only assigns it, so faults
 * are reported with their place. References are collected instead of converted, because the walk
 * may not have reached their target yet. A value that cannot be converted leaves its member
 * untouched.
 */
using System.Globalization;
using System.Numerics;
using System.Reflection;

namespace Felt;

internal sealed partial class Compiler
{
    /// <summary>
    /// The keys are bare type names, which is why Convert also checks the assembly before it loads
    /// from a folder.
    /// </summary>
    private static readonly Dictionary<string, string> s_folders = new(StringComparer.Ordinal)
    {
        ["Sprite"] = "art/",
        ["Texture"] = "art/",
        ["Sound"] = "sounds/",
        ["Clip"] = "clips/",
        ["Effect"] = "effects/",
        ["Template"] = "screens/",
    };

    /// <summary>The remaining attributes name members: of the class in "is", or else of the element's other components.</summary>
    private void FillRest(PlanNode node, Attributes attributes, Owner? owner)
    {
        foreach ((string name, Value value) in attributes.Rest)
        {
            PlanItem? item = owner?.Item;
            // The owner's class comes first. Otherwise the last matching item wins, so the own
            // component is preferred to the picture added before it.
            if (item is null || Member.Find(item.Type, name) is null)
                item = node.Items.FindLast(i => i != owner?.Item && Member.Find(i.Type, name) is not null);
            // A LayoutElement is added only when an attribute needs it; the next such attribute
            // then finds it through the search above.
            if (item is null && Member.Find(typeof(LayoutElement), name) is not null)
                item = AddItem(node, typeof(LayoutElement));
            if (item is null)
                _report.Add(value.Place, $"unknown attribute '{name}'");
            else
                SetMember(item, name, value);
        }
    }

    private void SetMember(PlanItem item, string name, Value value)
    {
        // FillRest has checked the name and other callers use fixed ones, so a miss is a mistake
        // in the compiler, not in the markup.
        Member member = Member.Find(item.Type, name) ?? throw new InvalidOperationException($"{item.Type.Name} has no {name}.");
        // Noted before the conversion, so a member with a faulty value counts as filled too.
        NoteFilled(item, member.Name);
        Type type = Nullable.GetUnderlyingType(member.Type) ?? member.Type;
        int index = item.Index;
        // A theme name is tried before the colour syntax and kept by name in the plan, not as a
        // step with a fixed colour.
        if (type == typeof(Color) && library.Theme.Colors.ContainsKey(value.Text))
        {
            _plan.Colors.Add(new ThemedColor(index, member, value.Text));
            return;
        }
        // For a colour the "#" belongs to the value, which Convert parses; elsewhere it marks a
        // reference.
        if (value.Text.StartsWith('#') && type != typeof(Color))
        {
            _references.Add((item, member, value));
            return;
        }
        if (member.EntryType is { } entry)
        {
            foreach (string word in value.Text.Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries))
            {
                // The parts are converted one by one, so a bad one is reported alone and the
                // others are still appended.
                if (Convert(entry, value with { Text = word }) is { } part)
                    _plan.Steps.Add(made => member.Append(made.Items[index], part));
            }
            return;
        }
        // Sizes of a LayoutElement are lengths: "300" becomes "300u" and is scaled. The flexible
        // ones are weights and stay as written.
        if (type == typeof(float) && item.Type == typeof(LayoutElement) && !member.Name.StartsWith("Flexible", StringComparison.Ordinal))
            value = value with { Text = value.Text + "u" };
        if (Convert(type, value) is { } converted)
            _plan.Steps.Add(made => member.Set(made.Items[index], converted));
    }

    /// <summary>Converts an attribute's text to the type; returns null after reporting a fault.</summary>
    private object? Convert(Type type, Value value)
    {
        string text = value.Text;
        object? converted = null;
        string? why = null;
        // The order matters: bool is a primitive too and must be tested before the numbers, and
        // the search for a static Parse method is the last resort for types without a rule of
        // their own.
        if (type == typeof(string))
            converted = text;
        else if (type == typeof(bool))
            converted = text is "true" or "false" ? text == "true" : null;
        else if (type.IsEnum)
        {
            // "top-left bold" becomes "topleft,bold": ignoring case, the first matches TopLeft,
            // and the comma combines the values.
            string names = text.Replace("-", "", StringComparison.Ordinal).Replace(' ', ',');
            converted = Enum.TryParse(type, names, ignoreCase: true, out object? one) ? one : null;
        }
        else if (type == typeof(Color))
            converted = Color.TryParse(text, out Color color) ? color : null;
        else if (type == typeof(TextLook))
            converted = library.Theme.Looks.GetValueOrDefault(text);
        else if (type == typeof(StateColors))
            converted = library.Theme.States.GetValueOrDefault(text);
        else if (type == typeof(Vector2))
            converted = Vector(value);
        else if (type == typeof(Vector4))
            converted = Pad(value);
        else if (type.IsPrimitive)
            converted = ConvertNumber(type, text);
        else if (s_folders.TryGetValue(type.Name, out string? folder) && type.Assembly == typeof(Compiler).Assembly)
            converted = LoadContent(type, folder + text);
        else if (type.GetMethod("Parse", BindingFlags.Public | BindingFlags.Static, [typeof(string)]) is { } parse)
            converted = Call(parse, text, out why);
        else
            why = "nothing reads it from a text";
        if (converted is null)
            _report.Add(value.Place, $"'{text}' is no {type.Name}{(why is null ? "" : $": {why}")}");
        return converted;
    }

    /// <summary>Parses a number; "300u" is a length that is scaled by the theme's unit.</summary>
    private object? ConvertNumber(Type type, string text)
    {
        bool isLength = text.EndsWith('u');
        ReadOnlySpan<char> digits = isLength ? text.AsSpan(0, text.Length - 1) : text;
        // The invariant culture keeps the dot as decimal sign on each machine.
        if (!double.TryParse(digits, NumberStyles.Float, CultureInfo.InvariantCulture, out double number))
            return null;
        // With a unit of 2, "300u" gives 600 and "300" stays 300.
        number = isLength ? number * _unit : number;
        // A whole-number type refuses a fraction, also one that the scaling produced: "5u" at a
        // unit of 1.5 is 7.5. Char is refused because a double cannot be converted to it.
        return type == typeof(char) || (type != typeof(float) && type != typeof(double) && number != Math.Floor(number))
            ? null
            : System.Convert.ChangeType(number, type, CultureInfo.InvariantCulture);
    }

    private static object? Call(MethodInfo parse, string text, out string? why)
    {
        why = null;
        try
        {
            // Reflection wraps what the parser throws, so the useful message is that of the inner
            // exception.
            return parse.Invoke(null, [text]);
        }
        catch (TargetInvocationException e)
        {
            why = e.InnerException?.Message;
            return null;
        }
    }

    /// <summary>
    /// The type is known only at run time, so the generic method is closed here. GetMethod by name
    /// alone would throw if Load got an overload.
    /// </summary>
    private static object? LoadContent(Type type, string path) =>
        typeof(Content).GetMethod(nameof(Content.Load))!.MakeGenericMethod(type).Invoke(null, [path]);

    private Type? FindType(Value name)
    {
        // Null stands for no match as well as for several, and callers then go on without the
        // class.
        Type? type = settings.Types.Find(name.Text);
        if (type is null)
            _report.Add(name.Place, $"there is no class '{name.Text}', or several");
        return type;
    }
}
