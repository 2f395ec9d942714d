/*
 * Chooses the components of an element and turns the attributes with a built-in meaning into plan
 * steps. Nothing is created here: a node collects items, each a component type with an index, and
 * a step later receives the made objects and finds its component by that index. AddComponents has
 * to run before FillElement, which searches the node for the graphic added there. An attribute
 * that is taken here no longer reaches the later matching by member name, so every built-in
 * attribute must be taken even where it has no effect. Faults go to the report, and compiling
 * continues.
 */
namespace Felt;

/// <summary>
/// None means that the children are placed freely by anchors; with the others the layout component
/// decides where they stand.
/// </summary>
internal enum Group { None, Row, Column, Grid }

/// <summary>A built-in element: its component, and how it lays out its children.</summary>
internal sealed record Element(string Name, Type? Component = null, Group Group = Group.None);

internal sealed partial class Compiler
{
    /// <summary>
    /// Emit looks here before it looks for a block, so a block with one of these names is never
    /// reached. "Box" has no component of its own.
    /// </summary>
    private static readonly Dictionary<string, Element> Elements = new Element[]
    {
        new("Box"), new("Image", typeof(Image)), new("Text", typeof(Label)),
        new("Row", typeof(Row), Group.Row), new("Column", typeof(Column), Group.Column), new("Grid", typeof(Grid), Group.Grid),
        new("Button", typeof(Button)), new("Toggle", typeof(Toggle)), new("Slider", typeof(Slider)), new("Field", typeof(TextField)),
        new("Scroll", typeof(ScrollView)), new("List", typeof(ListView)), new("Particles", typeof(Emitter)),
    }.ToDictionary(e => e.Name);

    /// <summary>
    /// Adds the element's own component, its image, and the class in "is", which replaces the own component if it derives from it.
    /// </summary>
    private Owner? AddComponents(PlanNode node, Element element, Attributes attributes, List<Layer> layers, Place place)
    {
        Layer? from = attributes.LayerOf("is");
        Type? type = attributes.TryTake("is", out Value? name) ? FindType(name) : null;
        // An Image or Text has its own graphic. Another element gets an Image only if an attribute
        // needs a graphic to act on: a Box with "color" gets one, a plain Box does not.
        Type? picture = element.Component == typeof(Image) ? null :
            element.Name == "Text" || !(attributes.Has("sprite") || attributes.Has("color") || attributes.Has("hit")) ? null :
            typeof(Image);
        Type? own = element.Component;
        // Only a BevelImage serves these two, so it takes the place of the plain Image, or is
        // added as the picture. The attributes are only tested here and remain for FillRest to
        // set.
        if (attributes.Has("edge") || attributes.Has("foot"))
        {
            if (own == typeof(Image))
                own = typeof(BevelImage);
            else
                picture = typeof(BevelImage);
        }
        // On a Button, a class that derives from Button is added alone, while an unrelated class
        // is added next to the Button.
        bool replaces = type is not null && own is not null && own.IsAssignableFrom(type);
        // The picture goes in before the own component, so that Find meets it first when
        // FillElement looks for the graphic.
        if (picture is not null)
            AddItem(node, picture);
        if (own is not null && !replaces)
            AddItem(node, own);
        if (type is null)
            return null;
        Owner owner = AddOwner(node, type, place);
        // Index 0 is the root, whose class EmitTemplate hands on to the template.
        if (node.Index == 0)
            _plan.Class = type;
        // An "is" written on a block's use also owns the binds in that use's children.
        for (int i = layers.IndexOf(from!); i >= 0; i--)
        {
            // Layer 0 is the element itself and higher ones are uses further out. The walk from
            // the layer that wrote "is" down to 0 reaches that use and the blocks nested in it;
            // uses further out keep their slot owner.
            if (layers[i].Opened is { } opened)
                opened.SlotOwner = owner;
        }
        return owner;
    }

    private PlanItem AddItem(PlanNode node, Type type)
    {
        // The index counts through the whole plan, not through the node, because steps use it in
        // the list of all made items.
        var item = new PlanItem(type, _plan.ItemCount++);
        node.Items.Add(item);
        return item;
    }

    /// <summary>The node's first item of this type, or null.</summary>
    private static PlanItem? Find(PlanNode node, Type type) => node.Items.Find(i => type.IsAssignableFrom(i.Type));

    /// <summary>
    /// A derived type counts as present, so a component from "is" is reused instead of getting a
    /// second one beside it.
    /// </summary>
    private PlanItem Get(PlanNode node, Type type) => Find(node, type) ?? AddItem(node, type);

    /// <summary>Handles the attributes with a built-in meaning, as opposed to those that name a member.</summary>
    private void FillElement(PlanNode node, Element element, Attributes attributes)
    {
        // With "color" or "hit" AddComponents has made sure that there is a graphic, which is why
        // the null checks are suppressed below.
        PlanItem? graphic = Find(node, typeof(Graphic));
        if (attributes.TryTake("sprite", out Value? sprite))
            SetMember(Get(node, typeof(Image)), nameof(Image.Sprite), sprite);
        // Without a colour, a graphic that has neither sprite nor foot is made clear, except on
        // Text and Image. A Box with only "hit" thus gets an Image that is not seen.
        if (attributes.TryTake("color", out Value? color))
            SetMember(graphic!, nameof(Graphic.Color), color);
        else if (graphic is not null && !attributes.Has("foot") && sprite is null && element.Name is not ("Text" or "Image"))
            Step(graphic, static g => ((Graphic)g).Color = Color.Clear);
        if (attributes.TryTake("hit", out Value? hit))
            SetMember(graphic!, nameof(Graphic.Hit), hit);
        if (attributes.TryTake("alpha", out Value? alpha))
            SetMember(Get(node, typeof(CanvasGroup)), nameof(CanvasGroup.Alpha), alpha);
        // Scroll and List get a mask unless "clip" is written; there any text but "true" leaves it
        // out, as it does on other elements.
        if (attributes.TryTake("clip", out Value? clip) ? clip.Text == "true" : element.Name is "Scroll" or "List")
            Get(node, typeof(Mask));
        if (attributes.TryTake("clips", out Value? clips))
            FillClips(Get(node, typeof(ClipPlayer)), clips);
        if (attributes.TryTake("states", out Value? states))
            FillStates(node, states);
        if (attributes.TryTake("look", out Value? look))
            FillLook(graphic, look);
        if (attributes.TryTake("font", out Value? font))
            FillFont(node, font);
        // Number reports a bad text and returns null, and then no minimum size is set.
        if (attributes.TryTake("fit", out Value? fit) && Number(fit) is { } least)
            Step(Get(node, typeof(Label)), label => ((Label)label).MinSize = least * _unit);
        // Has to come before FillSample, which takes "sample". When samples are on and one is
        // given, the component that holds the key is disabled in favour of the sample.
        if (attributes.TryTake("text", out Value? text))
            FillText(node, text, isShown: !settings.Samples || !attributes.Has("sample"));
        // Stands after the code that may add an Image, so that one added for "sprite" gets the
        // unit too.
        if (_unit != 1 && Find(node, typeof(Image)) is { } image)
            Step(image, i => ((Image)i).Unit = _unit);
        FillGroup(node, element, attributes);
        FillSample(node, attributes);
    }

    private void FillText(PlanNode node, Value key, bool isShown)
    {
        // A text without letters is shown as it is, not looked up as a key.
        if (!key.Text.Any(char.IsLetter))
        {
            // "100" or "--:--" goes straight to the Label and needs no text table.
            Step(Get(node, typeof(Label)), label => ((Label)label).Text = key.Text);
            return;
        }
        if (settings.Texts is not { } texts)
            return;
        // Checked while compiling, so that a mistyped key is reported with its place in the
        // markup.
        if (!texts.Has(key.Text))
        {
            _report.Add(key.Place, $"there is no text '{key.Text}'");
            return;
        }
        Step(Get(node, texts.Type), component =>
        {
            texts.SetKey((Component)component, key.Text);
            ((Component)component).Enabled = isShown;
        });
    }

    // "bold 60 digits": the number is the size, the words choose the typeface.
    private void FillFont(PlanNode node, Value value)
    {
        PlanItem label = Get(node, typeof(Label));
        var words = new List<string>();
        foreach (string word in value.Text.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            // With a unit of 2, "bold 60 digits" sets the size to 120 and leaves "bold digits" as
            // the typeface.
            if (Length.Number(word, out float size))
                Step(label, l => ((Label)l).Size = size * _unit);
            else
                words.Add(word);
        }
        // A value with only a number leaves the typeface alone.
        if (words.Count > 0)
            SetMember(label, nameof(Label.Font), value with { Text = string.Join(' ', words) });
    }

    private void FillStates(PlanNode node, Value value)
    {
        // The name is checked before the control, so an unknown name on an element without a
        // control gives one report, not two.
        if (!library.Theme.States.TryGetValue(value.Text, out StateColors? states))
            _report.Add(value.Place, $"unknown states '{value.Text}'");
        else if (Find(node, typeof(Control)) is { } control)
            Step(control, c => ((Control)c).Colors = states);
        else
            _report.Add(value.Place, "'states' belongs to a control");
    }

    private void FillLook(PlanItem? graphic, Value value)
    {
        // The look applies only if the graphic found at the start of FillElement is a Label; an
        // Image or no graphic at all is reported.
        if (!library.Theme.Looks.TryGetValue(value.Text, out TextLook? look))
            _report.Add(value.Place, $"unknown look '{value.Text}'");
        else if (graphic is not null && typeof(Label).IsAssignableFrom(graphic.Type))
            Step(graphic, label => ((Label)label).Look = look);
        else
            _report.Add(value.Place, "'look' belongs to a text");
    }

    private void FillClips(PlanItem player, Value value)
    {
        foreach (string name in value.Text.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            // Each clip is loaded now and added under its bare name, without the folder. A missing
            // one is reported and the others are still added.
            if (Content.Load<Clip>("clips/" + name) is { } clip)
                Step(player, p => ((ClipPlayer)p).Add(name, clip));
            else
                _report.Add(value.Place, $"there is no clip '{name}'");
        }
    }

    private void FillScroll(PlanNode node, Place place)
    {
        // Reads the plan's nodes, so the children must have been emitted already. A child that its
        // conditions dropped does not count.
        PlanNode[] children = [.. _plan.Nodes.Where(n => n.Parent == node.Index)];
        if (children.Length != 1)
        {
            _report.Add(place, "<Scroll> has one child, its content");
            return;
        }
        // Only indices are captured, because the step works on made objects and not on plan nodes.
        // The scroll's own rectangle serves as the viewport.
        int view = Find(node, typeof(ScrollView))!.Index, self = node.Index, content = children[0].Index;
        _plan.Steps.Add(made =>
        {
            var scroll = (ScrollView)made.Items[view];
            scroll.Viewport = made.Objects[self].Rect;
            scroll.Content = made.Objects[content].Rect;
        });
    }

    /// <summary>Applies the sample data that the viewer shows instead of the game's. A sample also activates a hidden element.</summary>
    private void FillSample(PlanNode node, Attributes attributes)
    {
        // The single | evaluates both sides, so both attributes are taken. With || a "sample" next
        // to "shown" would remain and be matched against member names by FillRest.
        bool isShown = attributes.TryTake(Shown, out _) | attributes.TryTake("sample", out Value? sample);
        if (!isShown || !settings.Samples)
            return;
        // Overrides the "off" that PlaceNode has read before.
        node.Off = false;
        if (sample is null)
            return;
        // A label takes the sample as literal text, without a key lookup. For an image the sample
        // names a sprite, but "true" only makes the element visible.
        if (Find(node, typeof(Label)) is { } label)
            Step(label, l => ((Label)l).Text = sample.Text);
        else if (Find(node, typeof(Image)) is { } image && sample.Text != "true")
            SetMember(image, nameof(Image.Sprite), sample);
    }

    /// <summary>
    /// The step keeps the index and not a component, so one plan can be created several times, each
    /// time with its own objects.
    /// </summary>
    private void Step(PlanItem item, Action<object> step)
    {
        int index = item.Index;
        _plan.Steps.Add(made => step(made.Items[index]));
    }
}
