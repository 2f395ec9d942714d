using System.Xml.Linq;

namespace Wendrel.Tools.Cards;

/// <summary>
/// Composes scenes: drawings that refer to the deck's cards and courts by name, so that they stay current when those are redrawn.
/// </summary>
/// <param name="backs">The folder of the card backs.</param>
/// <param name="faces">The folder of the composed faces.</param>
internal sealed class SceneComposer(FaceComposer composer, string backs, string faces)
{
    private static readonly XNamespace s_svg = FaceComposer.Svg;

    /// <summary>Writes every scene of a folder under its own name.</summary>
    public void Write(string folder, string target)
    {
        Directory.CreateDirectory(target);
        foreach (string file in Directory.GetFiles(folder, "*.svg"))
        {
            XElement scene = XElement.Load(file);
            string[] names = [.. scene.Descendants(s_svg + "use").Select(static use => ((string)use.Attribute("href")!)[1..]).Distinct()];
            scene.AddFirst(new XElement(s_svg + "defs", names.Select(Find)));
            composer.Complete(scene, "light", "hearts");
            File.WriteAllText(Path.Combine(target, Path.GetFileName(file)), scene + "\n");
        }
    }

    /// <summary>The card or court of a name; null when it names a part or something in the scene itself.</summary>
    private XElement? Find(string name) => name.Split('-') switch
    {
        ["face", var design, var card] => Card(name, Path.Combine(faces, design, card + ".svg")),
        ["back", .. var design] when design.Length > 0 => Card(name, Path.Combine(backs, string.Join('-', design) + ".svg")),
        [var figure, "of", var suit] => Court(name, figure, suit),
        _ => null,
    };

    /// <summary>A card centered on the origin, with its shadow.</summary>
    private static XElement Card(string name, string file)
    {
        XElement card = Group(name, XElement.Load(file));
        card.SetAttributeValue("transform", "translate(-94 -140)");
        card.AddFirst(new XElement(s_svg + "use", new XAttribute("href", "#card-shadow")));
        return card;
    }

    private XElement Court(string name, string figure, string suit)
    {
        var court = XElement.Parse($"""
            <svg xmlns="{s_svg}"><defs/><g clip-path="url(#shoulder)"><use href="#sleeve"/><use href="#{figure}"/></g></svg>
            """);
        composer.Complete(court, "light", suit);
        return Group(name, court);
    }

    /// <summary>Wraps a whole drawing in one group. Its ids are prefixed with the name, since all cards use the same ones.</summary>
    private static XElement Group(string name, XElement drawing)
    {
        foreach (XAttribute attribute in drawing.Descendants().Attributes())
        {
            attribute.Value = attribute.Name.LocalName switch
            {
                "id" => $"{name}_{attribute.Value}",
                "href" => $"#{name}_{attribute.Value[1..]}",
                _ => attribute.Value.Replace("url(#", $"url(#{name}_", StringComparison.Ordinal),
            };
        }
        return new XElement(s_svg + "g", new XAttribute("id", name), drawing.Elements());
    }
}
