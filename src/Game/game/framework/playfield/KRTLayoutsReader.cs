using System.Globalization;
using System.Xml.Linq;

namespace KRT.Common;

/// <summary>Reads a game's numbered layouts from an XML file: where each stack is and which others block it.</summary>
public class KRTLayoutsReader
{
    public const string DEFAULT_LAYOUT_XML_FILENAME = "allLayoutsXml";

    public class Layout
    {
        private int _overrideWeight = -1, _weight = 1;

        public string name { get; set; } = "";

        public int id { get; set; }

        public List<TableauCard> cards { get; } = [];

        /// <summary>The layout's relative probability of being picked.</summary>
        public int weight
        {
            get => _overrideWeight >= 0 ? _overrideWeight : _weight;
            set => _weight = value;
        }

        /// <summary>-1 restores the layout's own weight.</summary>
        public void SetOverrideWeight(int weight) => _overrideWeight = weight;
    }

    /// <summary>One tableau position in a layout.</summary>
    public sealed record TableauCard
    {
        public bool showingFront { get; init; }

        public Vector2 position { get; init; }

        public float rotation { get; init; }

        /// <summary>The indices of the layout's positions that must be empty before this one is free.</summary>
        public IReadOnlyList<int> blockedByList { get; init; } = [];

        public int stackCount { get; init; }
    }

    private readonly Dictionary<int, Layout> allTableauLayouts = [];

    public int NumLayouts => allTableauLayouts.Count;

    public Layout? GetLayout(int id) => allTableauLayouts.GetValueOrDefault(id);

    /// <summary>Replaces the loaded layouts with those of a file below "content". Throws if a layout is malformed.</summary>
    public void LoadLayouts(string resourceName)
    {
        allTableauLayouts.Clear();
        Read(Content.Load<string>(resourceName) ?? throw new FileNotFoundException($"There is no layouts file {resourceName}."));
    }

    public void SetLayoutOverrideWeights(IReadOnlyDictionary<int, int> weights)
    {
        foreach ((int id, int weight) in weights)
            GetLayout(id)?.SetOverrideWeight(weight);
    }

    /// <summary>Adds the layouts of an XML text.</summary>
    internal void Read(string xml)
    {
        foreach (XElement node in XDocument.Parse(xml).Descendants("layout"))
            AddLayout(ParseLayoutNode(node));
    }

    protected virtual Layout CreateLayout() => new();

    protected virtual Layout ParseLayoutNode(XElement node)
    {
        Layout layout = CreateLayout();
        layout.name = Required(node, "name");
        layout.id = ToInt(Required(node, "id"), 0);
        if (node.Attribute("normalWeight") is { } weight)
            layout.weight = int.Parse(weight.Value, CultureInfo.InvariantCulture);
        foreach (XElement tableau in node.Elements("tableau"))
        {
            layout.cards.Add(new TableauCard
            {
                showingFront = Required(tableau, "cards") == "OO",
                position = new Vector2(ToFloat(Required(tableau, "x")), ToFloat(Required(tableau, "y"))),
                rotation = ToFloat(tableau.Attribute("rotation")?.Value),
                blockedByList = [.. (tableau.Attribute("blockedBy")?.Value ?? "")
                    .Split(',', StringSplitOptions.RemoveEmptyEntries).Select(static item => ToInt(item, -1))],
                stackCount = tableau.Attribute("CardsCount") is { } count ? int.Parse(count.Value, CultureInfo.InvariantCulture) : 0,
            });
        }
        return layout;
    }

    protected virtual void AddLayout(Layout layout) => allTableauLayouts[layout.id] = layout;

    private static string Required(XElement node, string attribute) =>
        node.Attribute(attribute)?.Value ?? throw new FormatException($"A {node.Name} has no \"{attribute}\".");

    private static int ToInt(string text, int fallback) =>
        int.TryParse(text, CultureInfo.InvariantCulture, out int number) ? number : fallback;

    private static float ToFloat(string? text) => float.TryParse(text, CultureInfo.InvariantCulture, out float number) ? number : 0;
}
