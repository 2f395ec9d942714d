/*
 * Builds the theme's lookup tables from XML. Read goes through the root's children in document
 * order and hands each to the reader for its element name, so a color can refer only to colors
 * above it. Faults collect in the theme's own report while reading goes on with fallback values,
 * so a theme is returned even for broken input. Unit is asked later, once the conditions are
 * known.
 */
using System.Globalization;
using System.Numerics;

namespace Felt;

/// <summary>The parsed contents of "theme.xml".</summary>
internal sealed class ThemeData
{
    public Dictionary<string, (Color Light, Color Dark)> Colors { get; } = new(StringComparer.Ordinal);

    public Dictionary<string, Markup> Styles { get; } = new(StringComparer.Ordinal);

    public Dictionary<string, StateColors> States { get; } = new(StringComparer.Ordinal);

    public Dictionary<string, TextLook> Looks { get; } = new(StringComparer.Ordinal);

    public List<MarkupAttribute> Units { get; } = [];

    public Report Report { get; } = new();

    public static ThemeData Read(string file, string text)
    {
        var theme = new ThemeData();
        if (Markup.Read(file, text, theme.Report) is not { } root)
            return theme;
        // Keeps the conditional variants too, such as "unit.phone"; Unit chooses among them.
        theme.Units.AddRange(root.Attributes.Where(a => a.Name == "unit"));
        foreach (Markup entry in root.Children)
        {
            string name = entry.Get("name") ?? "";
            // The first entry of a name wins. The entry is read before TryAdd decides, so faults
            // inside a duplicate are reported as well. An entry without a name is stored under the
            // empty name.
            bool isNew = entry.Name switch
            {
                "Color" => theme.Colors.TryAdd(name, theme.ReadColor(entry)),
                "Style" => theme.Styles.TryAdd(name, entry),
                "States" => theme.States.TryAdd(name, theme.ReadStates(entry)),
                "Look" => theme.Looks.TryAdd(name, theme.ReadLook(entry)),
                _ => theme.Fault(entry, $"unknown element '{entry.Name}'"),
            };
            if (!isNew)
                theme.Fault(entry, $"'{name}' stands twice");
            // Styles holds this same element, so removing the name leaves it with just the
            // attributes that make up the style.
            entry.Attributes.RemoveAll(static a => a.Name == "name");
        }
        return theme;
    }

    /// <summary>The factor by which every authored length is scaled under these conditions.</summary>
    public float Unit(Conditions given)
    {
        float unit = 1;
        // Starts below zero so that a unit without conditions, whose count is 0, can still win.
        int most = -1;
        foreach (MarkupAttribute attribute in Units)
        {
            // The variant with the most conditions wins, and the first one on a tie. With
            // unit="1", unit.phone="1.2" and unit.phone.portrait="1.5", a phone alone gets 1.2,
            // since portrait does not hold. A value that is not a number is passed over.
            if (attribute.When.Hold(given) && attribute.When.Count() > most && Length.Number(attribute.Value, out float value))
                (unit, most) = (value, attribute.When.Count());
        }
        return unit;
    }

    /// <summary>
    /// Returns true so that the switch in Read can use it as a result: an unknown element is then
    /// not also reported as standing twice.
    /// </summary>
    private bool Fault(Markup at, string fault)
    {
        Report.Add(at.Place, fault);
        return true;
    }

    private (Color, Color) ReadColor(Markup entry)
    {
        Color light = Parse(entry, entry.Get("value") ?? "");
        // Without "dark" the light color serves for both modes.
        return (light, entry.Get("dark") is { } dark ? Parse(entry, dark) : light);
    }

    private Color Parse(Markup entry, string text)
    {
        // Tries a literal color first, then the name of an earlier entry. A name yields that
        // entry's light color, even when it is given for "dark". The comparison merely lets the
        // assignment stand inside the condition.
        if (Color.TryParse(text, out Color color) || Colors.TryGetValue(text, out var named) && (color = named.Light) == named.Light)
            return color;
        Fault(entry, $"'{text}' is no colour");
        return Color.White;
    }

    /// <summary>
    /// A missing "disabled" must give full alpha, so it is tested before Percent, which would
    /// return 0 for it. "60%" gives alpha 0.6.
    /// </summary>
    private StateColors ReadStates(Markup entry) => new()
    {
        HoverGlow = Percent(entry, "hover"),
        PressedGlow = Percent(entry, "pressed"),
        Disabled = Color.White.WithAlpha(entry.Get("disabled") is null ? 1 : Percent(entry, "disabled")),
        Sink = Number(entry, "sink"),
        Fade = Number(entry, "fade"),
    };

    // fill="#FFE9A8 #C98A1B" (top, foot) outline="6 #5A3A00" shadow="0 -6 8 #0008"
    private TextLook ReadLook(Markup entry)
    {
        // Each part counts only when all its words are there: two for an outline, four for a
        // shadow. Otherwise its color stays null and its numbers zero.
        string[] fill = Words(entry, "fill"), outline = Words(entry, "outline"), shadow = Words(entry, "shadow");
        return new TextLook
        {
            Fill = fill.Length > 0 ? Parse(entry, fill[0]) : null,
            FillFoot = fill.Length > 1 ? Parse(entry, fill[1]) : null,
            OutlineWidth = outline.Length > 1 ? Number(entry, outline[0], "outline") : 0,
            Outline = outline.Length > 1 ? Parse(entry, outline[1]) : null,
            ShadowOffset =
                shadow.Length > 3 ? new Vector2(Number(entry, shadow[0], "shadow"), Number(entry, shadow[1], "shadow")) : default,
            ShadowBlur = shadow.Length > 3 ? Number(entry, shadow[2], "shadow") : 0,
            Shadow = shadow.Length > 3 ? Parse(entry, shadow[3]) : null,
        };
    }

    private static string[] Words(Markup entry, string name) =>
        entry.Get(name)?.Split(' ', StringSplitOptions.RemoveEmptyEntries) ?? [];

    private float Number(Markup entry, string name) => entry.Get(name) is { } text ? Number(entry, text, name) : 0;

    private float Number(Markup entry, string text, string name)
    {
        // A failed parse leaves the value at 0, which is returned after the fault is reported.
        if (!Length.Number(text, out float value))
            Fault(entry, $"'{text}' is no number for '{name}'");
        return value;
    }

    /// <summary>
    /// Returns a fraction, so "25%" gives 0.25. A missing attribute is 0 without a fault; text
    /// without the percent sign is a fault.
    /// </summary>
    private float Percent(Markup entry, string name)
    {
        if (entry.Get(name) is not { } text)
            return 0;
        if (text.EndsWith('%')
            && float.TryParse(text.AsSpan(0, text.Length - 1), NumberStyles.Float, CultureInfo.InvariantCulture, out float value))
            return value / 100;
        Fault(entry, $"'{text}' is no percentage for '{name}'");
        return 0;
    }
}
