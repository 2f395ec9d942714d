using System.Numerics;

namespace Felt;

/// <summary>
/// A plan is a compiled template: its objects in document order, then the steps that fill and connect them. Files are compiled once;
/// creating a screen only runs through these two lists.
/// </summary>
internal sealed class Plan(string name)
{
    public string Name => name;

    public List<PlanNode> Nodes { get; } = [];

    public List<Action<PlanInstance>> Steps { get; } = [];

    /// <summary>Colors given by a theme name.</summary>
    public List<ThemedColor> Colors { get; } = [];

    /// <summary>The class in the root's "is".</summary>
    public Type? Class { get; set; }

    /// <summary>The number of components and records over all nodes.</summary>
    public int ItemCount { get; set; }

    public SceneObject Create(SceneObject? parent)
    {
        var made = new PlanInstance(new SceneObject[Nodes.Count], new object[ItemCount]);
        for (int i = 0; i < Nodes.Count; i++)
        {
            PlanNode node = Nodes[i];
            SceneObject? above = node.Parent < 0 ? parent : made.Objects[node.Parent];
            SceneObject thing = above is null ? new SceneObject(node.Name, isRect: true) : new SceneObject(node.Name, above);
            made.Objects[i] = thing;
            if (thing.Transform is RectTransform rect)
                node.Place(rect);
            foreach (PlanItem item in node.Items)
                made.Items[item.Index] = item.IsComponent ? thing.Add(item.Type) : Activator.CreateInstance(item.Type)!;
            if (node.Off)
                thing.Active = false;
        }
        foreach (Action<PlanInstance> step in Steps)
            step(made);
        if (Colors.Count > 0)
            made.Objects[0].Add<ThemeColors>().Follow(Colors, made);
        return made.Objects[0];
    }
}

/// <summary>The objects and items of one instance of a plan, by the plan's indices.</summary>
internal sealed record PlanInstance(SceneObject[] Objects, object[] Items);

/// <summary>An item of a plan: a component of an object, or a record that belongs to it.</summary>
internal sealed record PlanItem(Type Type, int Index)
{
    public bool IsComponent { get; } = typeof(Component).IsAssignableFrom(Type);
}

/// <summary>A node of a plan: one object to create.</summary>
internal sealed class PlanNode(string name, int index, int parent)
{
    public string Name { get; set; } = name;

    public int Index => index;

    public int Parent => parent;

    public bool Off { get; set; }

    /// <summary>The size as written.</summary>
    public (Length X, Length Y) Written { get; set; }

    /// <summary>How the node lays out its children.</summary>
    public Group Inside { get; set; }

    public List<PlanItem> Items { get; } = [];

    public Vector2 AnchorMin { get; set; } = new(0.5f);

    public Vector2 AnchorMax { get; set; } = new(0.5f);

    public Vector2 Pivot { get; set; } = new(0.5f);

    public Vector2 Position { get; set; }

    public Vector2 Size { get; set; }

    public float Scale { get; set; } = 1;

    public float Turn { get; set; }

    public void Place(RectTransform rect)
    {
        rect.AnchorMin = AnchorMin;
        rect.AnchorMax = AnchorMax;
        rect.Pivot = Pivot;
        rect.SizeDelta = Size;
        rect.AnchoredPosition = Position;
        if (Scale != 1)
            rect.LocalScale = new Vector3(Scale, Scale, 1);
        if (Turn != 0)
            rect.LocalAngles = new Vector3(0, 0, Turn);
    }
}
