/*
 * Flattens a canvas's object tree into a list that serves both painting and pointer hits. Update
 * walks the tree depth first when the world's order version differs from the stored one, then
 * resolves the modifiers, which carry alpha, clip and shift from ancestors to descendants. Draw
 * runs through the items forward and At backward, so what is painted last is hit first. Both read
 * what Update left behind, so it has to run before them.
 */
using System.Numerics;
using System.Runtime.InteropServices;

namespace Felt;

/// <summary>
/// The draw list of a canvas: its contents in drawing order. The list is rebuilt only when the tree has changed; the effects of groups,
/// masks and pressed controls on their descendants are recomputed each time, since they are animated.
/// </summary>
internal sealed class DrawList
{
    private readonly List<Item> _items = [];
    private readonly List<Modifier> _modifiers = [];
    private int _version = -1;

    /// <summary>
    /// Drawn is null in an entry that only catches the pointer; Modifier is an index into the
    /// modifier list.
    /// </summary>
    private record struct Item(SceneObject Object, Component? Drawn, bool Catches, int Modifier);

    /// <summary>
    /// One link in a chain of inherited effects. At most one of Group, Mask and Control is set,
    /// while Alpha, Clip and Shift hold the result of the whole chain down to this link. A null
    /// Clip means unclipped.
    /// </summary>
    private struct Modifier
    {
        public int Parent;
        public CanvasGroup? Group;
        public RectTransform? Mask;
        public Control? Control;
        public float Alpha;
        public Rect? Clip;
        public Vector2 Shift;
    }

    public void Update(SceneObject root)
    {
        if (_version != root.World.OrderVersion)
        {
            _version = root.World.OrderVersion;
            _items.Clear();
            _modifiers.Clear();
            // Entry 0 is the neutral start of every chain. The loop below skips it, so its Parent
            // of -1 is not used as an index.
            _modifiers.Add(new Modifier { Parent = -1, Alpha = 1 });
            Collect(root, 0);
        }
        Span<Modifier> modifiers = CollectionsMarshal.AsSpan(_modifiers);
        // A parent is added before its children, so one forward pass finds each parent already
        // resolved.
        for (int i = 1; i < modifiers.Length; i++)
            Resolve(ref modifiers[i], modifiers[modifiers[i].Parent]);
    }

    public void Draw(Batch batch, Canvas canvas)
    {
        ReadOnlySpan<Modifier> modifiers = CollectionsMarshal.AsSpan(_modifiers);
        foreach (ref readonly Item item in CollectionsMarshal.AsSpan(_items))
        {
            ref readonly Modifier inherited = ref modifiers[item.Modifier];
            if (item.Drawn is not { IsRunning: true } || inherited.Alpha <= 0 || inherited.Clip is { Width: <= 0 } or { Height: <= 0 })
                continue;
            if (item.Drawn is Graphic graphic)
                graphic.Draw(batch, canvas, new GraphicPlace(inherited.Alpha, inherited.Clip, inherited.Shift));
            else
                ((Visual)item.Drawn).Draw(batch, inherited.Alpha, inherited.Clip);
        }
    }

    public SceneObject? At(Vector2 point)
    {
        // Alpha and Shift play no part here: an object in a fully faded group still catches the
        // pointer, and the descendants of a lowered control are hit where they were before it
        // sank.
        for (int i = _items.Count - 1; i >= 0; i--)
        {
            Item item = _items[i];
            if (!item.Object.ActiveInTree || !item.Object.IsAlive || _modifiers[item.Modifier].Clip is { } clip && !clip.Contains(point))
                continue;
            if (!item.Catches && item.Drawn is not Graphic { Hit: true, IsRunning: true })
                continue;
            if (item.Object.Rect.Area.Contains(item.Object.Rect.ToLocal(new Vector3(point, 0))))
                return item.Object;
        }
        return null;
    }

    private void Collect(SceneObject at, int modifier)
    {
        // Skips the whole subtree, which can then enter the list only through a rebuild.
        if (!at.ActiveInTree || at.Transform is not RectTransform)
            return;
        CanvasGroup? group = null;
        RectTransform? mask = null;
        Control? control = null;
        bool catches = false;
        foreach (Component component in at.Components)
        {
            switch (component)
            {
                case CanvasGroup found: group = found; break;
                case Mask: mask = at.Rect; break;
                case ScrollView scroll: (mask, catches) = (scroll.Viewport ?? at.Rect, true); break;
                case Control found: (control, catches) = (found, catches || found.Enabled); break;
            }
        }
        // A group also fades its own object; masks and controls affect only descendants.
        if (group is not null)
            modifier = Add(modifier, new Modifier { Group = group });
        foreach (Component component in at.Components)
        {
            if (component is Graphic or Visual)
                _items.Add(new Item(at, component, Catches: false, modifier));
        }
        // Comes after the object's own graphics and before its children, so the backward search in
        // At tries the children first.
        if (catches)
            _items.Add(new Item(at, null, Catches: true, modifier));
        // With a group, a mask and a control on one object, the first three modifiers added are 1,
        // 2 and 3: its own graphics use 1 and its children 3.
        if (mask is not null)
            modifier = Add(modifier, new Modifier { Mask = mask });
        if (control is not null)
            modifier = Add(modifier, new Modifier { Control = control });
        foreach (SceneObject child in at.ChildList)
            Collect(child, modifier);
    }

    private int Add(int parent, Modifier modifier)
    {
        modifier.Parent = parent;
        _modifiers.Add(modifier);
        return _modifiers.Count - 1;
    }

    private static void Resolve(ref Modifier s, in Modifier parent)
    {
        (s.Alpha, s.Clip, s.Shift) = (parent.Alpha, parent.Clip, parent.Shift);
        // Two nested groups of 0.5 give 0.25. A group that is not running matches no branch, so
        // the parent's values pass through unchanged.
        if (s.Group is { IsRunning: true } group)
        {
            s.Alpha *= Math.Clamp(group.Alpha, 0, 1);
        }
        else if (s.Mask is { } mask)
        {
            Rect own = mask.WorldArea();
            s.Clip = parent.Clip?.Intersect(own) ?? own;
        }
        else if (s.Control is { } control)
        {
            // Sets the tint and sink on the control's graphics here, before Draw reads them.
            control.Paint();
            s.Alpha *= control.Fade;
            if (control.Lowered == 0)
                return;
            // Converts the distance from the control's units to world units, ignoring translation:
            // at a uniform scale of 0.5, lowering by 10 shifts by (0, -5).
            Vector3 down = Vector3.TransformNormal(new Vector3(0, -control.Lowered, 0), control.Rect.World);
            s.Shift += new Vector2(down.X, down.Y);
        }
    }
}

/// <summary>The alpha, clip and shift that a graphic inherits from its ancestors.</summary>
internal readonly record struct GraphicPlace(float Alpha, Rect? Clip, Vector2 Shift);
