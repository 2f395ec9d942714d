/*
 * Reads XML text into a tree of elements that keep their attributes, conditions and line numbers.
 * Read walks the XML once with a stack of open elements, and ReadAttributes splits each attribute
 * name into a plain name and its conditions. Faults go to the caller's report; only malformed XML
 * costs the whole tree, while stray text or an unknown condition is reported and skipped.
 */
using System.Xml;

namespace Felt;

/// <summary>A place in an authored file, for fault messages.</summary>
internal readonly record struct Place(string File, int Line)
{
    public override string ToString() => $"{File}:{Line}";
}

/// <summary>One attribute as written: "size.phone.portrait" has the name "size" and two conditions.</summary>
internal sealed record MarkupAttribute(string Name, Conditions When, string Value);

/// <summary>A markup element of a screen, block or theme file, with its line.</summary>
internal sealed class Markup
{
    public required string Name { get; init; }

    public required Place Place { get; init; }

    public List<MarkupAttribute> Attributes { get; } = [];

    public List<Markup> Children { get; } = [];

    /// <summary>
    /// Sees only the attribute written without conditions: with "size.phone" alone, asking for
    /// "size" gives null.
    /// </summary>
    public string? Get(string name) => Attributes.Find(a => a.Name == name && a.When == Conditions.None)?.Value;

    /// <summary>Parses a file and adds its faults to the report. Returns null when it is not valid XML.</summary>
    public static Markup? Read(string file, string text, Report report)
    {
        var settings = new XmlReaderSettings { IgnoreComments = true, IgnoreWhitespace = true, DtdProcessing = DtdProcessing.Prohibit };
        using var reader = XmlReader.Create(new StringReader(text), settings);
        var open = new Stack<Markup>();
        Markup? root = null;
        try
        {
            while (reader.Read())
            {
                var place = new Place(file, ((IXmlLineInfo)reader).LineNumber);
                switch (reader.NodeType)
                {
                    case XmlNodeType.Element:
                        var element = new Markup { Name = reader.Name, Place = place };
                        // Must be read before the attributes, because the reader then stands on an
                        // attribute and no longer answers for the element. An empty element
                        // wrongly pushed would have no end tag to pop it and would swallow its
                        // following siblings.
                        bool isEmpty = reader.IsEmptyElement;
                        ReadAttributes(reader, element, report);
                        // The top of the stack is the innermost element still open; the stack is
                        // empty only for the root.
                        if (open.TryPeek(out Markup? parent))
                            parent.Children.Add(element);
                        root ??= element;
                        if (!isEmpty)
                            open.Push(element);
                        break;
                    case XmlNodeType.EndElement:
                        open.Pop();
                        break;
                    case XmlNodeType.Text or XmlNodeType.CDATA:
                        report.Add(place, $"text between elements: \"{reader.Value.Trim()}\"");
                        break;
                }
            }
        }
        catch (XmlException e)
        {
            // Faults found before the break stay in the report, but the partial tree is dropped.
            report.Add(new Place(file, e.LineNumber), e.Message);
            return null;
        }
        return root;
    }

    private static void ReadAttributes(XmlReader reader, Markup element, Report report)
    {
        while (reader.MoveToNextAttribute())
        {
            string name = reader.Name;
            Conditions when = Conditions.None;
            int dot = name.IndexOf('.', StringComparison.Ordinal);
            // Splits at the first dot: "size.phone.portrait" becomes "size" with Phone and
            // Portrait combined.
            if (dot > 0)
            {
                if (ConditionsExtensions.Parse(name.AsSpan(dot + 1)) is not { } parsed)
                {
                    report.Add(element.Place, $"unknown condition in '{name}'");
                    // Drops this attribute alone, since keeping it without its condition would
                    // make it apply everywhere.
                    continue;
                }
                when = parsed;
                name = name[..dot];
            }
            element.Attributes.Add(new MarkupAttribute(name, when, reader.Value));
        }
    }
}
