namespace Felt;

/// <summary>
/// A scene object: a named node of the tree, with a transform, components and children. <see cref="Destroy"/> removes it from the tree at
/// once; afterwards getters return its last values and setters do nothing.
/// </summary>
public sealed partial class SceneObject : IDestroyable
{
    private readonly List<SceneObject> _children = [];
    private readonly List<Component> _components = [];
    private bool _active = true;

    public SceneObject(string name, SceneObject? parent = null)
    {
        Name = name;
        bool isRect = parent is not null && parent.Transform is RectTransform;
        Transform = isRect ? new RectTransform(this) : new Transform(this);
        if (parent is { IsAlive: false })
        {
            // An object created below a destroyed one starts out destroyed.
            (Parent, IsAlive) = (parent, false);
            return;
        }
        World.AddToTree(this, parent);
        UpdateActivity();
    }

    /// <summary>Creates a root that can have a RectTransform, as canvases need.</summary>
    internal SceneObject(string name, bool isRect)
    {
        Name = name;
        Transform = isRect ? new RectTransform(this) : new Transform(this);
        World.AddToTree(this, null);
    }

    internal World World { get; } = Engine.World;

    public string Name { get; set; }

    public string Tag { get; set; } = "";

    /// <summary>Which cameras draw it, see <see cref="Camera.Layers"/>.</summary>
    public int Layer { get; set; }

    public bool IsAlive { get; private set; } = true;

    public Transform Transform { get; }

    /// <summary>The RectTransform of an object created below a canvas; throws for other objects.</summary>
    public RectTransform Rect => (RectTransform)Transform;

    public SceneObject? Parent { get; internal set; }

    public IReadOnlyList<SceneObject> Children => _children;

    /// <summary>The objects without a parent.</summary>
    public static IReadOnlyList<SceneObject> Roots => Engine.World.Roots;

    internal List<SceneObject> ChildList => _children;

    internal List<Component> Components => _components;

    /// <summary>The index among the siblings: drawing order, layout order and, reversed, hit-test order.</summary>
    public int Index
    {
        get => SiblingList.IndexOf(this);
        set
        {
            if (!IsAlive)
                return;
            List<SceneObject> siblings = SiblingList;
            int index = Math.Clamp(value, 0, siblings.Count - 1);
            if (siblings.IndexOf(this) == index)
                return;
            siblings.Remove(this);
            siblings.Insert(index, this);
            World.OrderChanged(this);
        }
    }

    /// <summary>The object's own active flag. Changing it calls OnEnable or OnDisable on this object and its descendants.</summary>
    public bool Active
    {
        get => _active;
        set
        {
            if (!IsAlive || _active == value)
                return;
            _active = value;
            bool inTree = Parent?.ActiveInTree ?? true;
            if (inTree)
                SpreadActivity(value);
            World.OrderChanged(this);
        }
    }

    /// <summary>Whether this object and all its parents are active.</summary>
    public bool ActiveInTree { get; private set; } = true;

    private List<SceneObject> SiblingList => Parent?._children ?? World.Roots;

    /// <summary>The names from the root down, for messages.</summary>
    public string Path => Parent is null ? Name : $"{Parent.Path}/{Name}";

    public void SetParent(SceneObject? parent, bool keepWorld)
    {
        if (!IsAlive || Parent == parent || parent is { IsAlive: false })
            return;
        for (SceneObject? above = parent; above is not null; above = above.Parent)
        {
            if (above == this)
                throw new InvalidOperationException($"{Path} cannot move below itself.");
        }
        var (position, rotation, scale) = (Transform.Position, Transform.Rotation, Transform.WorldScale);
        World.OrderChanged(this);
        SiblingList.Remove(this);
        World.AddToTree(this, parent);
        if (keepWorld)
            Transform.SetWorld(position, rotation, scale);
        UpdateActivity();
        ForEachComponentBelow(static c =>
        {
            if (c.Created)
                c.Hook(Hook.ParentChanged);
        });
    }

    /// <summary>Destroys this object and its descendants. OnDisable and OnDestroy run late in the frame.</summary>
    public void Destroy()
    {
        if (!IsAlive)
            return;
        World.OrderChanged(this);
        SiblingList.Remove(this);
        MarkDead();
        World.QueueDestroy(this);
    }

    private void MarkDead()
    {
        IsAlive = false;
        foreach (SceneObject child in _children)
            child.MarkDead();
    }

    /// <summary>Updates <see cref="ActiveInTree"/> after the object was created or reparented.</summary>
    internal void UpdateActivity()
    {
        bool active = _active && (Parent?.ActiveInTree ?? true);
        if (active != ActiveInTree)
            SpreadActivity(active);
    }

    // The flags of the whole branch change before any hook runs, so hooks see a consistent tree.
    private void SpreadActivity(bool active)
    {
        SetFlags(active);
        RunActivityHooks(active);
    }

    private void SetFlags(bool active)
    {
        ActiveInTree = active;
        foreach (SceneObject child in _children)
        {
            if (child._active)
                child.SetFlags(active);
        }
    }

    private void RunActivityHooks(bool active)
    {
        for (int i = 0; i < _components.Count; i++)
        {
            if (ActiveInTree != active)
                return;
            if (!active)
                Routines.StopAll(_components[i]);
            _components[i].UpdateEnabled();
        }
        for (int i = 0; i < _children.Count; i++)
        {
            SceneObject child = _children[i];
            if (child.ActiveInTree == active)
                child.RunActivityHooks(active);
        }
    }

    public override string ToString() => Path;
}
