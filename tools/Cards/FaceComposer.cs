using System.Globalization;
using System.Text.RegularExpressions;
using System.Xml.Linq;

namespace Wendrel.Tools.Cards;

/// <summary>Composes card faces from SVG parts and colors them with a palette.</summary>
internal sealed partial class FaceComposer
{
    public static readonly XNamespace Svg = "http://www.w3.org/2000/svg";

    private static readonly string[] s_suits = ["hearts", "spades", "diamonds", "clubs"],
        s_ranks = ["A", "2", "3", "4", "5", "6", "7", "8", "9", "10", "J", "Q", "K"];

    private readonly string _folder;
    private readonly Dictionary<string, XElement> _parts;

    /// <param name="folder">Holds the folders "parts" and "palettes".</param>
    public FaceComposer(string folder)
    {
        _folder = folder;
        _parts = Directory.GetFiles(Path.Combine(folder, "parts"), "*.svg")
            .SelectMany(static file => XElement.Load(file).Element(Svg + "defs")!.Elements())
            .ToDictionary(static part => (string)part.Attribute("id")!);
    }

    /// <summary>Writes the 52 cards of a design, each named by its suit's letter and its rank from 1 to 13.</summary>
    public void Write(string target, string palette, Func<FaceComposer, string, string, string> rule)
    {
        Directory.CreateDirectory(target);
        foreach (string suit in s_suits)
        {
            Dictionary<string, string> looks = ReadPalette(palette, suit);
            foreach ((int i, string rank) in s_ranks.Index())
            {
                var card = XElement.Parse($"""
                    <svg xmlns="{Svg}" viewBox="0 0 188 280"><defs/>
                    <rect class="paper" x=".5" y=".5" width="187" height="279" rx="13"/>{rule(this, rank, suit)}</svg>
                    """);
                AddParts(card, suit);
                Paint(card, looks);
                File.WriteAllText(Path.Combine(target, $"{suit[0]}{i + 1}.svg"), card + "\n");
            }
        }
    }

    /// <summary>Adds the parts that a drawing refers to, and applies a palette.</summary>
    public void Complete(XElement drawing, string palette, string suit)
    {
        AddParts(drawing, suit);
        Paint(drawing, ReadPalette(palette, suit));
    }

    /// <summary>The SVG of a rank, given its horizontal center and its top. Scale 1 is 100 high.</summary>
    public string Rank(string rank, double center, double top, double scale)
    {
        double left = center - (double)_parts["rank-" + rank].Attribute("data-width")! * scale / 2;
        return string.Create(
            CultureInfo.InvariantCulture,
            $"""<use href="#rank-{rank}" class="sign" transform="translate({left:0.#} {top}) scale({scale})"/>""");
    }

    /// <summary>The SVG of a suit's sign, centered on a point. Scale 1 is 100 high; a negative scale turns it upside down.</summary>
    public static string Sign(string suit, double x, double y, double scale) => string.Create(
        CultureInfo.InvariantCulture, $"""<use href="#{suit}" class="sign" transform="translate({x} {y:0.#}) scale({scale})"/>""");

    /// <summary>Copies every part that the card refers to, and what those refer to. In a part, {suit} stands for the card's suit.</summary>
    private void AddParts(XElement card, string suit)
    {
        while (true)
        {
            var known = card.Descendants().Select(static e => (string?)e.Attribute("id")).ToHashSet();
            string? missing = Reference().Matches(card.ToString())
                .Select(static match => match.Groups[1].Value)
                .FirstOrDefault(id => !known.Contains(id));
            if (missing is null)
                return;
            var part = new XElement(_parts[missing]);
            part.SetAttributeValue("data-width", null);
            foreach (XAttribute attribute in part.DescendantsAndSelf().Attributes())
                attribute.Value = attribute.Value.Replace("{suit}", suit, StringComparison.Ordinal);
            card.Element(Svg + "defs")!.AddFirst(part);
        }
    }

    /// <summary>
    /// Reads the style of each class for this suit. A rule prefixed with the suit is written after the general one and overrides it. A
    /// palette can import another one and override parts of it.
    /// </summary>
    private Dictionary<string, string> ReadPalette(string name, string suit)
    {
        string css = Comment().Replace(File.ReadAllText(Path.Combine(_folder, "palettes", name + ".css")), "");
        Dictionary<string, string> looks = Import().Match(css) is { Success: true } import ? ReadPalette(import.Groups[1].Value, suit) : [];
        css = Import().Replace(css, "");
        foreach (Match rule in Rule().Matches(css))
        {
            foreach (string selector in rule.Groups[1].Value.Split(','))
            {
                string[] names = selector.Split([' ', '.', '\r', '\n'], StringSplitOptions.RemoveEmptyEntries);
                if (names.Length == 1 || names[0] == suit)
                    looks[names[^1]] = rule.Groups[2].Value;
            }
        }
        return looks;
    }

    /// <summary>Turns each class into plain attributes, so that a card needs no style sheet.</summary>
    private static void Paint(XElement card, Dictionary<string, string> looks)
    {
        foreach (XElement element in card.Descendants().Where(static e => e.Attribute("class") is not null).ToList())
        {
            foreach (string property in looks[(string)element.Attribute("class")!].Split(';'))
            {
                string[] pair = property.Split(':', StringSplitOptions.TrimEntries);
                element.SetAttributeValue(pair[0], pair[1]);
            }
            element.SetAttributeValue("class", null);
        }
    }

    [GeneratedRegex("""(?:href="|url\()#([\w-]+)""")]
    private static partial Regex Reference();

    [GeneratedRegex(@"/\*.*?\*/", RegexOptions.Singleline)]
    private static partial Regex Comment();

    [GeneratedRegex(@"@import ""(\w+)\.css"";")]
    private static partial Regex Import();

    [GeneratedRegex(@"([^{}]+)\{([^}]+)\}")]
    private static partial Regex Rule();
}
