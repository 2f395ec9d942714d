/*
 * Turns sizes, positions and group settings into node values and layout steps. PlaceNode reads
 * what all nodes share and then takes one of two ways: PlaceFree computes anchors, while
 * PlaceInGroup only states the sizes that the parent's group should use. The written size stays on
 * the node, because CheckShares can compare it with the children's only after they have been
 * emitted. The parsing helpers at the end report a bad text and still return a value or null, so
 * that one fault does not stop the compiler. Lengths are multiplied by the theme's unit, shares,
 * scale and turn are not.
 */
using System.Numerics;

namespace Felt;

internal sealed partial class Compiler
{
    /// <summary>
    /// The group passed in is the parent's and decides how this node is placed; node.Inside is the
    /// node's own and concerns its children.
    /// </summary>
    private void PlaceNode(PlanNode node, Markup markup, Element element, Attributes attributes, Group group)
    {
        // Without "size" both axes are sized by their content.
        Length x = Length.Auto, y = Length.Auto;
        if (attributes.TryTake("size", out Value? size) && !Length.TryParse(size.Text, _unit, out x, out y))
            _report.Add(size.Place, $"'{size.Text}' is no size");
        node.Written = (x, y);
        node.Inside = element.Group;
        // A missing and an unreadable aspect both end as 0, which below means that no aspect is
        // applied.
        float aspect = attributes.TryTake("aspect", out Value? ratio) ? Number(ratio) ?? 0 : 0;
        if (attributes.TryTake("scale", out Value? scale))
            node.Scale = Number(scale) ?? 1;
        if (attributes.TryTake("turn", out Value? turn))
            node.Turn = Number(turn) ?? 0;
        // Only the exact text "true" switches the node off, and FillSample may switch it on again
        // later.
        if (attributes.TryTake("off", out Value? off))
            node.Off = off.Text == "true";
        if (group == Group.None)
            PlaceFree(node, attributes, x, y, aspect);
        else
            PlaceInGroup(node, attributes, group, x, y, aspect, size?.Place ?? markup.Place);
    }

    private void PlaceFree(PlanNode node, Attributes attributes, Length x, Length y, float aspect)
    {
        // The centre of the parent, unless "at" says otherwise.
        var at = new Vector2(0.5f);
        if (attributes.TryTake("at", out Value? where) && !Length.TryParseAt(where.Text, out at))
            _report.Add(where.Place, $"'{where.Text}' is no place");
        if (attributes.TryTake("pos", out Value? pos))
            node.Position = Vector(pos) * _unit;
        var share = new Vector2(x.Share, y.Share);
        // The free space is divided by "at": with at (1, 0.5) and share (0.5, 1) the anchors run
        // from (0.5, 0) to (1, 1), the right half. With no share both anchors meet at "at".
        node.AnchorMin = at * (Vector2.One - share);
        node.AnchorMax = node.AnchorMin + share;
        node.Pivot = at;
        // Only the fixed part belongs here, since the share is already in the anchors.
        node.Size = new Vector2(x.Offset, y.Offset);
        // Anchors cannot express a size that comes from the content or from an aspect, so a Fitter
        // does it.
        if (x.IsContent || y.IsContent || aspect > 0)
            Step(Get(node, typeof(Fitter)), f => Fit((Fitter)f, x, y, aspect));
    }

    private void PlaceInGroup(PlanNode node, Attributes attributes, Group group, Length x, Length y, float aspect, Place place)
    {
        // Taking the two also keeps FillRest from reporting them a second time as unknown.
        foreach (string name in (ReadOnlySpan<string>)["at", "pos"])
        {
            if (attributes.TryTake(name, out Value? value))
                _report.Add(value.Place, $"'{name}' has no meaning in a {group}, which places its children");
        }
        // Only the aspect is set; the fitter's X and Y are left to the group's sizing.
        if (aspect > 0)
            Step(Get(node, typeof(Fitter)), f => ((Fitter)f).Aspect = aspect);
        // A grid sizes its children by its cell, and a child with content on both axes needs no
        // sizes stated.
        if (group == Group.Grid || (x.IsContent && y.IsContent))
            return;
        // Sizes drops the offset when there is a share, so the combination is reported.
        if ((x.Share > 0 && x.Offset != 0) || (y.Share > 0 && y.Offset != 0))
            _report.Add(place, "in a group a percentage takes no offset: use 'pad' or 'gap'");
        Step(Get(node, typeof(LayoutElement)), e =>
        {
            var element = (LayoutElement)e;
            // In a Row, a width share of 0.5 gives (0, 0, 0.5); in a Column, where width lies
            // across, it gives (0, -1, 0.5). A fixed 80 gives (80, 80, 0) in both. An axis sized
            // by content keeps the component's values.
            if (!x.IsContent)
                (element.MinWidth, element.PreferredWidth, element.FlexibleWidth) = Sizes(x, group == Group.Row);
            if (!y.IsContent)
                (element.MinHeight, element.PreferredHeight, element.FlexibleHeight) = Sizes(y, group == Group.Column);
        });
    }

    // A share of the free space starts from size zero, so that equal shares get equal sizes.
    private static (float Min, float Preferred, float Flexible) Sizes(Length length, bool along) =>
        length.Share > 0 ? (0, along ? 0 : -1, length.Share) : (length.Offset, length.Offset, 0);

    /// <summary>
    /// Sets all three values, so an axis with a fixed size or a share gets None and keeps what the
    /// anchors give it.
    /// </summary>
    private static void Fit(Fitter fitter, Length x, Length y, float aspect)
    {
        fitter.X = Of(x);
        fitter.Y = Of(y);
        fitter.Aspect = aspect;

        // The enum needs its namespace here, because plain Fit means the enclosing method.
        static Felt.Fit Of(Length length) => length.Kind switch
        {
            LengthKind.Auto => Felt.Fit.Preferred,
            LengthKind.Minimum => Felt.Fit.Minimum,
            _ => Felt.Fit.None,
        };
    }

    /// <summary>Reports percentages inside an element that is sized by its content, since they would resolve to zero.</summary>
    private void CheckShares(PlanNode node, Place place)
    {
        PlanNode[] children = [.. _plan.Nodes.Where(n => n.Parent == node.Index)];
        // A grid takes its size from its cells and a label from its text, so shares inside do no
        // harm there.
        if (children.Length == 0 || node.Inside == Group.Grid || Find(node, typeof(Label)) is not null)
            return;
        // In a Row of auto width one child with a share is enough for a report. In a Column of
        // auto width nothing is reported for widths, since they lie across its axis. A free box is
        // reported only if all its children have shares and it has no image.
        if (node.Written.X.IsContent && Fails(node.Inside == Group.Row, children.Select(static c => c.Written.X)))
            _report.Add(place, "its width is auto, but a percentage inside leaves nothing to go by");
        if (node.Written.Y.IsContent && Fails(node.Inside == Group.Column, children.Select(static c => c.Written.Y)))
            _report.Add(place, "its height is auto, but a percentage inside leaves nothing to go by");

        // Along a group's axis one percentage is already a fault; otherwise another child or an image may supply the size.
        bool Fails(bool along, IEnumerable<Length> sizes) => along
            ? sizes.Any(static l => l.Share > 0)
            : node.Inside == Group.None && Find(node, typeof(Image)) is null && sizes.All(static l => l.Share > 0);
    }

    private void FillGroup(PlanNode node, Element element, Attributes attributes)
    {
        if (element.Group == Group.None)
            return;
        // Also finds a class from "is" that took the place of the Row, Column or Grid, so there is
        // always a result.
        PlanItem group = Find(node, element.Component!)!;
        if (attributes.TryTake("gap", out Value? gap))
        {
            Vector2 gaps = Vector(gap) * _unit;
            // A grid uses both numbers, a line only the first: "10,20" in a Row leaves gaps of 10.
            Step(group, element.Group == Group.Grid ? g => ((Grid)g).Gap = gaps : g => ((LineGroup)g).Gap = gaps.X);
        }
        if (attributes.TryTake("pad", out Value? pad))
        {
            Vector4 pads = Pad(pad) * _unit;
            Step(group, g => ((LayoutGroup)g).Pad = pads);
        }
        if (attributes.TryTake("cell", out Value? cell))
        {
            Vector2 size = Vector(cell) * _unit;
            Step(group, g => ((Grid)g).Cell = size);
        }
    }

    /// <summary>Parses "x,y"; a single number is used for both.</summary>
    private Vector2 Vector(Value value)
    {
        // Splitting gives at least one entry, so the first and last exist even for an empty text.
        // After a wrong count they are still used, behind the report.
        float[] parts = Numbers(value, 1, 2);
        return new Vector2(parts[0], parts[^1]);
    }

    /// <summary>"60": all sides; "60,40": sides, top and bottom; "60,40,60,20": left, top, right, bottom.</summary>
    private Vector4 Pad(Value value)
    {
        float[] parts = Numbers(value, 1, 2, 4);
        // The vector's order is left, bottom, right, top: "60,40,60,20" becomes (60, 20, 60, 40).
        return parts.Length == 4
            ? new Vector4(parts[0], parts[3], parts[2], parts[1])
            : new Vector4(parts[0], parts[^1], parts[0], parts[^1]);
    }

    /// <summary>
    /// Returns null after the report, so each caller chooses its own fallback.
    /// </summary>
    private float? Number(Value value)
    {
        if (Length.Number(value.Text, out float number))
            return number;
        _report.Add(value.Place, $"'{value.Text}' is no number");
        return null;
    }

    private float[] Numbers(Value value, params ReadOnlySpan<int> counts)
    {
        // Empty entries are kept, so "60," counts as two.
        string[] words = value.Text.Split(',', StringSplitOptions.TrimEntries);
        var numbers = new float[words.Length];
        bool good = counts.Contains(words.Length);
        // The &= does not stop at the first bad entry, so the later ones are still parsed into the
        // array.
        for (int i = 0; i < words.Length; i++)
            good &= Length.Number(words[i], out numbers[i]);
        if (!good)
            _report.Add(value.Place, $"'{value.Text}' are no {string.Join(" or ", counts.ToArray())} numbers");
        return numbers;
    }
}
