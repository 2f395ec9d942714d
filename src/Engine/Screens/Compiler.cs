/*
 * Walks markup and fills one plan with nodes, items and steps. Compile sets up the plan, Emit
 * handles one piece of markup and calls itself for slots, blocks and children, and Finish closes
 * the plan once all nodes stand. The attributes from a block's use travel inward as layers until
 * an element merges them with its own, while a scope carries the parameters, ids and slot content
 * of one use. Nodes are appended before their children, so index 0 is the root and a parent
 * precedes its descendants. Each case of a template is compiled by a nested compiler with its own
 * plan but the same library and report.
 */
namespace Felt;

/// <summary>
/// The screen compiler turns a file into a <see cref="Plan"/> for one case of device, orientation and shape. This file walks the elements
/// and blocks; the other partial files place them, set members and bind fields.
/// </summary>
internal sealed partial class Compiler(Library library, Screens.Settings settings, Conditions given)
{
    /// <summary>
    /// Limits how deep blocks may be nested, not how many a screen uses, because the counter goes
    /// down again after each block.
    /// </summary>
    private const int MostBlocks = 20;
    /// <summary>
    /// An attribute that EmitBlock adds itself and FillSample takes again.
    /// </summary>
    private const string Shown = "shown";

    private readonly Report _report = library.Report;
    /// <summary>
    /// Fixed for the life of the compiler, so another case with another unit needs another
    /// compiler.
    /// </summary>
    private readonly float _unit = library.Theme.Unit(given | AssumedOrientation(given));
    /// <summary>
    /// Set by Compile or CompileInner before the first Emit, and used by all the steps below it.
    /// </summary>
    private Plan _plan = null!;
    private int _blocks;

    // Called for every owner with its filled members, so that the checker can find unbound fields.
    public Action<PlanItem, Place, IReadOnlySet<string>>? OwnerDone { get; init; }

    public Plan Compile(string path)
    {
        // "menus/Main" gives "Main". Without a slash the index is -1, and the whole path is kept.
        string name = path[(path.LastIndexOf('/') + 1)..];
        _plan = new Plan(name);
        if (library.File(path) is not { } root)
        {
            // The plan still gets one empty node, so that its users find a root even after this
            // fault.
            _report.Add(new Place(path + ".xml", 0), "there is no such file");
            _plan.Nodes.Add(new PlanNode(name, 0, -1));
            return _plan;
        }
        var scope = new Scope(null, []);
        bool isScreen = root.Name == "Screen";
        // Screen is not in the table of elements, so it is emitted as a box.
        if (isScreen)
            root = Renamed(root, "Box", fills: true);
        Emit(root, scope, null, [], null, Group.None);
        // The conditions on the root may have dropped it for this case.
        if (_plan.Nodes.Count == 0)
            _plan.Nodes.Add(new PlanNode(name, 0, -1));
        // A screen takes the file's name even if its root has an id. Other files do so only when
        // the root has no better name than its element "Box".
        if (isScreen || _plan.Nodes[0].Name is "" or "Box")
            _plan.Nodes[0].Name = name;
        Finish();
        return _plan;
    }

    /// <summary>A template without variants takes its unit from the window's current orientation.</summary>
    private static Conditions AssumedOrientation(Conditions given) =>
        (given & (Conditions.Portrait | Conditions.Landscape)) != 0 ? Conditions.None :
        Engine.IsRunning && Window.IsPortrait ? Conditions.Portrait : Conditions.Landscape;

    /// <summary>
    /// Adds an element and its descendants. The outer layers are the attributes from the uses of the blocks whose root it is.
    /// </summary>
    private void Emit(Markup markup, Scope scope, Owner? owner, List<Layer> outer, PlanNode? parent, Group group)
    {
        var layer = new Layer(markup.Attributes, markup.Place, scope, owner);
        // A variant is checked in the nested compiler instead, whose conditions include the case
        // that the variant is for.
        if (markup.Name != "Variant")
            CheckConditions(markup);
        switch (markup.Name)
        {
            case "Slot":
                // The content belongs to the place of use, hence that scope and owner, but it is
                // placed here, hence this parent and group. A second Slot would emit the same
                // content again.
                foreach (Markup child in scope.Slot)
                    Emit(child, scope.Use!, scope.SlotOwner, [], parent, group);
                return;
            case "Add":
                EmitAdd(markup, layer, parent);
                return;
            case "Template" or "Variant":
                EmitTemplate(markup, layer, parent, group);
                return;
        }
        if (Elements.TryGetValue(markup.Name, out Element? element))
        {
            // The element's own layer stands first, before those of the uses around it;
            // AddComponents relies on this order.
            EmitElement(markup, element, scope, [layer, .. outer], parent, group);
            return;
        }
        if (library.Block(markup.Name) is not { } block)
        {
            _report.Add(markup.Place, $"unknown element '{markup.Name}'");
            return;
        }
        // A block may have several root elements, for different cases.
        Markup? root = block.Children.Find(
            c => c.Get("when") is not { } when || ConditionsExtensions.Parse(when) is not { } asked || asked.Hold(given));
        // The root is the first child whose "when" holds. A missing or unreadable "when" counts as
        // holding, so null means that the block is empty or has no element for this case.
        if (block.Name != "Block" || root is null)
        {
            _report.Add(block.Place, "a block file is <Block> with an element in it");
            return;
        }
        // Counted before the test, so the block at depth 21 is reported and not entered, which
        // ends the recursion.
        if (++_blocks > MostBlocks)
            _report.Add(markup.Place, $"block '{markup.Name}' uses itself");
        else
            EmitBlock(markup, block, root, layer, outer, parent, group);
        // Runs after a refused block too, to match the increment in the condition.
        _blocks--;
    }

    private void EmitBlock(Markup use, Markup block, Markup root, Layer layer, List<Layer> outer, PlanNode? parent, Group group)
    {
        var parameters = new Dictionary<string, Value>(StringComparer.Ordinal);
        // The children of the use fill the block's Slot and keep the owner that was current at the
        // use.
        var inside = new Scope(layer.Scope, parameters) { Slot = use.Children, SlotOwner = layer.Owner };
        Layer[] layers = [layer, .. outer];
        // The attributes of the Block element declare its parameters, and their values are the
        // defaults.
        foreach (MarkupAttribute parameter in Attributes.Choose(block.Attributes, given, block.Place, _report).Values)
            parameters[parameter.Name] = new Value(parameter.Value, block.Place, inside, layer.Owner);
        var kept = new List<Layer>();
        // The layers go from the inner use to the outer ones and each overwrites the last, so the
        // outermost value of a parameter wins.
        foreach (Layer each in layers)
        {
            foreach (MarkupAttribute attribute in Attributes.Choose(each.Attributes, given, each.Place, _report).Values)
            {
                // The value is filled in the layer's own scope, where it was written. One that
                // gives nothing becomes an empty text and still replaces the default.
                if (parameters.ContainsKey(attribute.Name))
                    parameters[attribute.Name] =
                        Attributes.Fill(attribute.Value, each, _report) ?? new Value("", each.Place, each.Scope, each.Owner);
            }
            // Removes a parameter under all its conditions, not only the chosen one, and passes
            // the other attributes on to the root. Only the new use is tied to the new scope;
            // outer uses keep theirs.
            MarkupAttribute[] others = [.. each.Attributes.Where(a => !parameters.ContainsKey(a.Name))];
            kept.Add(each with { Attributes = others, Opened = each == layer ? inside : each.Opened });
        }
        // A sample passed to a part of the block makes the viewer show the whole block.
        if (parameters.TryGetValue("sample", out Value? sample) && sample.Text.Length > 0)
            kept.Add(layer with { Attributes = [new MarkupAttribute(Shown, Conditions.None, "true")] });
        Emit(root, inside, layer.Owner, kept, parent, group);
    }

    private void EmitElement(Markup markup, Element element, Scope scope, List<Layer> layers, PlanNode? parent, Group group)
    {
        Attributes attributes = Attributes.Of(layers, given, library.Theme, _report);
        // Leaving here drops the children as well, since nothing of them has been emitted yet.
        if (!attributes.Keep)
            return;
        // The index is the position in the list, so the node must be added before anything else is
        // emitted. A root has parent -1.
        var node = new PlanNode("", _plan.Nodes.Count, parent?.Index ?? -1);
        _plan.Nodes.Add(node);
        // The last id names the node, else the first bind without its brackets, so "buttons[]"
        // gives "buttons", else the element.
        if (attributes.Ids is [.., var last])
            node.Name = last.Id;
        else
            node.Name = attributes.Binds is [var first, ..] ? first.Name.TrimEnd('[', ']') : markup.Name;
        foreach ((string id, Value from) in attributes.Ids)
        {
            // An id is entered in the scope where it was written, so a block can be used twice
            // without a clash, and one node can have an id inside the block and another outside.
            if (!from.Scope.Ids.TryAdd(id, node))
                _report.Add(from.Place, $"id '{id}' stands twice");
        }
        // These calls depend on their order: placing and filling need the components, and FillRest
        // treats whatever attributes the earlier calls have left as member names.
        Owner? owner = AddComponents(node, element, attributes, layers, markup.Place);
        PlaceNode(node, markup, element, attributes, group);
        FillElement(node, element, attributes);
        FillRest(node, attributes, owner);
        foreach ((string name, Value from) in attributes.Binds)
            Bind(name, from, node, owner, null);
        Group inside = element.Group;
        // The outer layers end at this element, so the children start with none. They bind to the
        // class added here, or else to the owner of the surrounding markup.
        foreach (Markup child in markup.Children)
            Emit(child, scope, owner ?? layers[0].Owner, [], node, inside);
        // This and the check below read the children from the plan and therefore come after the
        // loop.
        if (element.Name == "Scroll")
            FillScroll(node, markup.Place);
        CheckShares(node, markup.Place);
    }

    /// <summary>An Add element adds a component or record to the enclosing element.</summary>
    private void EmitAdd(Markup markup, Layer layer, PlanNode? parent)
    {
        Attributes attributes = Attributes.Of([layer], given, library.Theme, _report);
        if (!attributes.Keep)
            return;
        if (parent is null || !attributes.TryTake("is", out Value? name))
        {
            _report.Add(markup.Place, "<Add> stands in an element and names a class with 'is'");
            return;
        }
        if (FindType(name) is not { } type)
            return;
        // No node is made: the component goes to the enclosing one, which is also the parent for
        // nested elements, with the new owner for their binds.
        Owner owner = AddOwner(parent, type, markup.Place);
        FillRest(parent, attributes, owner);
        foreach ((string field, Value from) in attributes.Binds)
            Bind(field, from, parent, owner, null);
        foreach (Markup child in markup.Children)
            Emit(child, layer.Scope, owner, [], parent, Group.None);
    }

    /// <summary>The content of a Template or Variant element is not built, but bound as a template, once for each case.</summary>
    private void EmitTemplate(Markup markup, Layer layer, PlanNode? parent, Group group)
    {
        bool isVariant = markup.Name == "Variant";
        Attributes attributes = Attributes.Of([layer], given, library.Theme, _report);
        if (!attributes.Keep)
            return;
        // Without "by" the value is null, and Cases returns a single case that adds no condition.
        attributes.TryTake("by", out Value? by);
        // A variant may hold any number of children, since they end up in one box.
        if (!isVariant && markup.Children.Count != 1)
        {
            _report.Add(markup.Place, "<Template> holds one element");
            return;
        }
        foreach (Conditions one in Cases(by))
        {
            // The block depth is handed on, because a block that contains itself inside a template
            // would otherwise start from zero each time and never stop.
            var inner = new Compiler(library, settings, given | one) { OwnerDone = OwnerDone, _blocks = _blocks };
            Markup root = isVariant ? Renamed(markup, "Box", fills: true) : markup.Children[0];
            Plan plan = inner.CompileInner(root, layer.Scope, group, markup.Place);
            // Create is passed as a delegate and not called here, so the content is made only when
            // the template is used.
            var template = new Template(plan.Name, plan.Create) { Case = one, Class = plan.Class };
            // Variants go to one fixed list of the owner, while a template goes to the fields that
            // its own binds name.
            if (isVariant)
                Bind("layoutTemplates[]", new Value("", markup.Place, layer.Scope, layer.Owner), parent, null, template);
            else
                attributes.Binds.ForEach(b => Bind(b.Name, b.From, parent, null, template));
        }
        // The viewer shows as many copies as the sample says, in place of those that the game would create.
        if (settings.Samples && attributes.TryTake("sample", out Value? sample) && Number(sample) is { } copies)
        {
            // The copies become ordinary nodes of this plan, in the parent and group of the
            // template, but without an owner.
            for (int i = 0; i < copies; i++)
                Emit(markup.Children[0], layer.Scope, null, [], parent, group);
        }
    }

    private Plan CompileInner(Markup root, Scope scope, Group group, Place place)
    {
        _plan = new Plan(root.Name);
        // The new scope keeps the use, parameters and slot but not the ids, so the same ids can
        // stand in each case of a template.
        Emit(root, new Scope(scope.Use, scope.Parameters) { Slot = scope.Slot }, null, [], null, group);
        if (_plan.Nodes.Count == 0)
        {
            _report.Add(place, "nothing is left of this template");
            _plan.Nodes.Add(new PlanNode(root.Name, 0, -1));
        }
        Finish();
        return _plan;
    }

    private IEnumerable<Conditions> Cases(Value? by)
    {
        string[] words = by?.Text.Split(' ', StringSplitOptions.RemoveEmptyEntries) ?? [];
        // Only the first unknown word is reported, and the known ones still take effect.
        if (words.Except(["orientation", "shape"]).FirstOrDefault() is { } unknown)
            _report.Add(by!.Place, $"'{unknown}' is neither orientation nor shape");
        Conditions[] orientations = words.Contains("orientation") ? [Conditions.Landscape, Conditions.Portrait] : [Conditions.None];
        Conditions[] shapes = words.Contains("shape") ? [Conditions.Wide, Conditions.Square] : [Conditions.None];
        // "orientation shape" gives four cases: landscape wide, landscape square, portrait wide
        // and portrait square.
        return from orientation in orientations from shape in shapes select orientation | shape;
    }

    /// <summary>Screens and variants are boxes that fill their parent.</summary>
    private static Markup Renamed(Markup markup, string name, bool fills)
    {
        // A copy is made because the markup is used again for the next case. "by" is left out,
        // since on a box it would be taken for a member name.
        var box = new Markup { Name = name, Place = markup.Place };
        box.Attributes.AddRange(markup.Attributes.Where(static a => a.Name != "by"));
        // A "size" under any condition prevents the default, even if it does not hold in this
        // case.
        if (fills && !markup.Attributes.Exists(static a => a.Name == "size"))
            box.Attributes.Add(new MarkupAttribute("size", Conditions.None, "100%,100%"));
        box.Children.AddRange(markup.Children);
        return box;
    }

    private void CheckConditions(Markup markup)
    {
        // Finds attributes whose condition depends on something that this compilation does not
        // settle, such as the orientation in a template without variants.
        foreach (MarkupAttribute attribute in markup.Attributes)
        {
            if (!attribute.When.CanHold(given | Decided))
                _report.Add(markup.Place, $"'{attribute.Name}.{attribute.When.Written()}' never holds here");
        }
    }

    /// <summary>
    /// Once one orientation is given, both count as possible, so a portrait attribute is no fault
    /// while landscape is compiled. The same goes for the shapes, and phone and tablet always
    /// count.
    /// </summary>
    private Conditions Decided =>
        Conditions.Phone | Conditions.Tablet |
        ((given & (Conditions.Portrait | Conditions.Landscape)) == 0 ? 0 : Conditions.Portrait | Conditions.Landscape) |
        ((given & (Conditions.Square | Conditions.Wide)) == 0 ? 0 : Conditions.Square | Conditions.Wide);
}
