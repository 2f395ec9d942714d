using System.Numerics;

namespace Felt;

/// <summary>
/// The layout measures and places all changed elements, automatically before drawing. Widths come first, then heights, since the height of
/// a text depends on its width.
/// </summary>
public static class Layout
{
    // Listeners may change sizes again; a cycle of them that never settles must not block the frame.
    private const int MaxRounds = 10;

    private sealed class State
    {
        public List<RectTransform> Changed = [];
        public readonly Stack<List<RectTransform>> Spare = [];
        public bool IsPlacing;

        // Counts the layout passes; a cached measure is valid for one of them.
        public int Round;
    }

    private static readonly Static<State> s_state = new(static () => new State());

    /// <summary>Runs the layout now. Call it before reading sizes that depend on a change just made.</summary>
    public static void Update()
    {
        State state = s_state.Value!;
        if (state.IsPlacing)
            return;
        for (int round = 0; state.Changed.Count > 0 && round < MaxRounds; round++)
        {
            // Listeners may call Update again while the list is iterated, so each call has its own list.
            List<RectTransform> working = state.Changed;
            state.Changed = state.Spare.TryPop(out List<RectTransform>? spare) ? spare : [];
            int first = state.Round + 1;
            foreach (RectTransform rect in working)
                rect.Node.IsMarked = false;
            foreach (RectTransform rect in working)
            {
                if (!rect.IsAlive || !rect.Object.ActiveInTree)
                    continue;
                RectTransform root = RootOf(rect);
                if (!WasPlaced(root, first))
                    Place(state, root);
            }
            working.Clear();
            state.Spare.Push(working);
        }
    }

    /// <summary>
    /// The size that an element requests: from its <see cref="LayoutElement"/> first, then from its group, graphic or largest child.
    /// </summary>
    public static Measure Measure(RectTransform rect, Axis axis)
    {
        LayoutNode node = rect.Node;
        ref LayoutNode.Cached cached = ref axis == Axis.X ? ref node.Width : ref node.Height;
        int round = s_state.Value!.IsPlacing ? s_state.Value.Round : -1;
        if (round >= 0 && cached.Round == round)
            return cached.Measure;
        Measure own = Running<LayoutElement>(rect)?.Of(axis) ?? new Measure(-1, -1, -1);
        if (own.Minimum < 0 || own.Preferred < 0 || own.Flexible < 0)
        {
            Measure content = MeasureContent(rect, axis);
            own = new Measure(
                own.Minimum < 0 ? content.Minimum : own.Minimum,
                own.Preferred < 0 ? content.Preferred : own.Preferred,
                own.Flexible < 0 ? content.Flexible : own.Flexible);
        }
        cached = new LayoutNode.Cached(round, own);
        return own;
    }

    internal static void RectChanged(RectTransform rect)
    {
        State state = s_state.Value!;
        if (state.IsPlacing || !rect.Object.ActiveInTree)
            return;
        if (rect.Node.Size != rect.Size || IsInGroup(rect))
            Mark(state, rect);
    }

    /// <summary>Called when the order, activity or parent of an object has changed: its group has to place its children again.</summary>
    internal static void OrderChanged(SceneObject at)
    {
        if (at.Transform is not RectTransform rect)
            return;
        State state = s_state.Value!;
        if (at.ActiveInTree)
            Mark(state, rect);
        if (at.Parent?.Transform is RectTransform parent)
            Mark(state, parent);
    }

    /// <summary>Called when the size of a component's content has changed.</summary>
    internal static void ContentChanged(Component component)
    {
        if (component.Object is { IsAlive: true, ActiveInTree: true, Transform: RectTransform rect })
            Mark(s_state.Value!, rect);
    }

    internal static T? Running<T>(RectTransform rect) where T : Component => rect.Object.Get<T>() is { Enabled: true } found ? found : null;

    internal static bool IsInGroup(RectTransform rect) =>
        rect.Object.Parent?.Transform is RectTransform parent && Running<LayoutGroup>(parent) is not null
        && Running<LayoutElement>(rect) is not { Ignore: true };

    private static void Mark(State state, RectTransform rect)
    {
        if (rect.Node.IsMarked || !rect.IsAlive)
            return;
        rect.Node.IsMarked = true;
        state.Changed.Add(rect);
    }

    // The highest element whose size may follow from this one's.
    private static RectTransform RootOf(RectTransform rect)
    {
        while (rect.Object.Parent?.Transform is RectTransform parent && (FollowsContent(rect) || FollowsContent(parent)))
            rect = parent;
        return rect;
    }

    private static bool FollowsContent(RectTransform rect) => Running<Fitter>(rect) is not null || IsInGroup(rect);

    private static bool WasPlaced(RectTransform rect, int since)
    {
        for (SceneObject? at = rect.Object; at?.Transform is RectTransform above; at = at.Parent)
        {
            if (above.Node.Placed >= since)
                return true;
        }
        return false;
    }

    private static void Place(State state, RectTransform root)
    {
        state.IsPlacing = true;
        root.Node.Placed = ++state.Round;
        try
        {
            Place(root, Axis.X);
            Place(root, Axis.Y);
        }
        finally
        {
            state.IsPlacing = false;
        }
        Notify(root);
    }

    private static void Place(RectTransform rect, Axis axis)
    {
        if (Running<Fitter>(rect) is { } fitter && !IsInGroup(rect))
            fitter.Apply(axis);
        if (Running<LayoutGroup>(rect) is { } group)
        {
            group.Collect();
            group.Place(axis);
        }
        List<SceneObject> children = rect.Object.ChildList;
        for (int i = 0; i < children.Count; i++)
        {
            if (children[i].ActiveInTree)
                Place(children[i].Rect, axis);
        }
    }

    // The hooks run once everything is placed; they may change the tree.
    private static void Notify(RectTransform rect)
    {
        Vector2 size = rect.Size;
        if (rect.Node.Size != size)
        {
            rect.Node.Size = size;
            List<Component> components = rect.Object.Components;
            for (int i = 0; i < components.Count; i++)
            {
                if (components[i] is { Created: true, IsAlive: true })
                    components[i].Hook(Hook.RectChanged);
            }
        }
        List<SceneObject> children = rect.Object.ChildList;
        for (int i = 0; i < children.Count; i++)
        {
            if (children[i].ActiveInTree)
                Notify(children[i].Rect);
        }
    }

    private static Measure MeasureContent(RectTransform rect, Axis axis)
    {
        if (Running<Fitter>(rect) is { Aspect: > 0 } fitter)
        {
            Measure? fixedHeight = axis == Axis.X ? Running<LayoutElement>(rect)?.Of(Axis.Y) : null;
            float size = axis == Axis.Y ? rect.Width / fitter.Aspect : (fixedHeight?.Preferred ?? -1) * fitter.Aspect;
            if (size >= 0)
                return new Measure(size, size);
        }
        if (Running<LayoutGroup>(rect) is { } group)
        {
            group.Collect();
            return group.Measure(axis);
        }
        return Running<Graphic>(rect)?.Measure(axis) ?? LargestChild(rect, axis);
    }

    private static Measure LargestChild(RectTransform rect, Axis axis)
    {
        Measure largest = default;
        foreach (SceneObject child in rect.Object.ChildList)
        {
            if (!child.ActiveInTree || Running<LayoutElement>(child.Rect) is { Ignore: true })
                continue;
            Vector2 stretch = child.Rect.AnchorMax - child.Rect.AnchorMin, delta = child.Rect.SizeDelta;
            if ((axis == Axis.X ? stretch.X : stretch.Y) != 0)
                continue;
            float size = axis == Axis.X ? delta.X : delta.Y;
            bool isFitted = Running<Fitter>(child.Rect) is { } fitter && fitter.Of(axis) != Fit.None;
            Measure wanted = isFitted ? Measure(child.Rect, axis) : new Measure(size, size);
            largest = new Measure(Math.Max(largest.Minimum, wanted.Minimum), Math.Max(largest.Preferred, wanted.Preferred));
        }
        return largest;
    }
}

/// <summary>The layout's cached data for one element.</summary>
internal sealed class LayoutNode
{
    public readonly record struct Cached(int Round, Measure Measure);

    public Cached Width = new(-1, default), Height = new(-1, default);

    /// <summary>The size at the last call of OnRectChanged.</summary>
    public Vector2 Size = new(float.NaN);

    /// <summary>The last layout pass that had this element as its root.</summary>
    public int Placed;

    public bool IsMarked;
}
