namespace Felt;

/// <summary>
/// A component: behavior attached to a <see cref="SceneObject"/>. Override the hooks you need; their exceptions are caught and logged.
/// OnCreate runs inside <see cref="SceneObject.Add{T}"/>, also on inactive objects; OnStart runs once, before the first OnFrame.
/// </summary>
public abstract class Component : IDestroyable
{
    private bool _enabled = true;
    private bool _alive = true;

    public SceneObject Object { get; internal set; } = null!;

    public Transform Transform => Object.Transform;

    public RectTransform Rect => Object.Rect;

    public bool IsAlive => _alive && (Object is null || Object.IsAlive);

    public bool Enabled
    {
        get => _enabled;
        set
        {
            if (_enabled == value || !IsAlive)
                return;
            _enabled = value;
            if (Object is null)
                return;
            Object.World.OrderChanged(Object);
            UpdateEnabled();
        }
    }

    /// <summary>Whether the component is enabled and its object is active in the tree.</summary>
    public bool IsRunning => _enabled && Object.ActiveInTree && IsAlive;

    internal bool Created { get; set; }

    internal bool Running { get; private set; }

    internal bool Started { get; set; }

    internal List<Routine>? Routines { get; set; }

    /// <summary>Removes this component alone; its object stays.</summary>
    public void Destroy()
    {
        if (!IsAlive)
            return;
        _alive = false;
        Object.World.QueueDestroy(this);
    }

    /// <summary>
    /// Starts a routine and runs it up to its first wait. It stops when this component is destroyed or its object is deactivated.
    /// </summary>
    public Routine Run(IEnumerator<Wait> steps) => Object.World.Routines.Run(this, steps);

    protected internal virtual void OnCreate() { }

    protected internal virtual void OnEnable() { }

    protected internal virtual void OnStart() { }

    protected internal virtual void OnFrame(float delta) { }

    protected internal virtual void OnLateFrame() { }

    protected internal virtual void OnDisable() { }

    protected internal virtual void OnDestroy() { }

    protected internal virtual void OnRectChanged() { }

    protected internal virtual void OnParentChanged() { }

    /// <summary>Calls OnEnable or OnDisable if the component has been created and its running state has changed.</summary>
    internal void UpdateEnabled()
    {
        bool should = _enabled && Object.ActiveInTree && IsAlive;
        if (!Created || should == Running)
            return;
        Running = should;
        if (should && !Started)
            Object.World.StartSoon(this);
        Hook(should ? Felt.Hook.Enable : Felt.Hook.Disable);
    }

    internal void Hook(Hook hook)
    {
        try
        {
            switch (hook)
            {
                case Felt.Hook.Create: OnCreate(); break;
                case Felt.Hook.Enable: OnEnable(); break;
                case Felt.Hook.Start: OnStart(); break;
                case Felt.Hook.Frame: OnFrame(Time.Delta); break;
                case Felt.Hook.LateFrame: OnLateFrame(); break;
                case Felt.Hook.Disable: OnDisable(); break;
                case Felt.Hook.Destroy: OnDestroy(); break;
                case Felt.Hook.RectChanged: OnRectChanged(); break;
                case Felt.Hook.ParentChanged: OnParentChanged(); break;
            }
        }
        catch (Exception e)
        {
            Log.Exception(e, this);
        }
    }

    public override string ToString() => $"{Object?.Path}:{GetType().Name}";
}

internal enum Hook { Create, Enable, Start, Frame, LateFrame, Disable, Destroy, RectChanged, ParentChanged }
