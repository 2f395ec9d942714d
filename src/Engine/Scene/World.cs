using System.Collections.Concurrent;
using System.Reflection;

namespace Felt;

/// <summary>The world: all objects of the running program, and the lists that each frame iterates.</summary>
internal sealed class World
{
    private readonly record struct Hooks(bool Start, bool Frame, bool LateFrame);

    private readonly Dictionary<Type, Hooks> _hooks = [];
    private readonly List<Component> _frames = [], _lateFrames = [], _starting = [], _destroyedComponents = [];
    private readonly List<SceneObject> _destroyed = [];
    private readonly ConcurrentQueue<Action> _posted = new();
    private readonly List<Action> _next = [];
    private List<SceneObject>? _building;
    private int _due;

    public List<SceneObject> Roots { get; } = [];

    public Routines Routines { get; } = new();

    /// <summary>Whether the first frame has been presented.</summary>
    public bool HasPresented { get; set; }

    /// <summary>Incremented with every change to the order or activity of objects; draw lists compare it.</summary>
    public int OrderVersion { get; private set; }

    /// <summary>Whether the next frame may differ from the last, see <see cref="Painter.Invalidate"/>.</summary>
    public bool IsDirty { get; set; } = true;

    /// <summary>Whether drawing is skipped in this frame, see <see cref="Engine.SkipDraw"/>.</summary>
    public bool SkipsDraw { get; set; }

    /// <summary>Adds an object to a parent or to the roots. Call <see cref="SceneObject.UpdateActivity"/> afterwards.</summary>
    public void AddToTree(SceneObject child, SceneObject? parent)
    {
        child.Parent = parent;
        (parent?.ChildList ?? Roots).Add(child);
        child.Transform.ParentChanged();
        _building?.Add(child);
        OrderChanged(child);
    }

    public void OrderChanged(SceneObject at)
    {
        OrderVersion++;
        IsDirty = true;
        Layout.OrderChanged(at);
    }

    /// <summary>
    /// Builds a tree and defers its hooks until it is complete, so that all fields are bound first. The hooks run in document order.
    /// </summary>
    public SceneObject Build(Func<SceneObject> build)
    {
        if (_building is not null)
            return build();
        List<SceneObject> made = _building = [];
        SceneObject root;
        try
        {
            root = build();
        }
        catch
        {
            // Do not leave a partly built tree behind.
            foreach (SceneObject part in made)
                part.Destroy();
            throw;
        }
        finally
        {
            _building = null;
        }
        root.ForEachComponentBelow(static c => c.Object.World.Register(c));
        return root;
    }

    public void Register(Component component)
    {
        if (_building is not null || component.Created || !component.IsAlive)
            return;
        component.Created = true;
        Hooks hooks = HooksOf(component.GetType());
        if (hooks.Frame)
            _frames.Add(component);
        if (hooks.LateFrame)
            _lateFrames.Add(component);
        component.Started = !hooks.Start;
        OrderChanged(component.Object);
        component.Hook(Hook.Create);
        component.UpdateEnabled();
    }

    /// <summary>Schedules the component's OnStart to run before its first OnFrame.</summary>
    public void StartSoon(Component component) => _starting.Add(component);

    public void QueueDestroy(SceneObject dead) => _destroyed.Add(dead);

    public void QueueDestroy(Component dead) => _destroyedComponents.Add(dead);

    public void Post(Action action) => _posted.Enqueue(action);

    public void NextFrame(Action action) => _next.Add(action);

    /// <summary>Begins a frame and runs the posted actions. Actions queued from now on wait for the next frame.</summary>
    public void Begin()
    {
        Routines.Begin();
        _due = _next.Count;
        for (int left = _posted.Count; left > 0 && _posted.TryDequeue(out Action? action); left--)
            Guarded(action);
    }

    /// <summary>Calls OnStart on all new running components, including those that these calls create.</summary>
    public void Start()
    {
        for (int i = 0; i < _starting.Count; i++)
        {
            Component component = _starting[i];
            if (component.Started || !component.IsRunning)
                continue;
            component.Started = true;
            component.Hook(Hook.Start);
        }
        _starting.Clear();
    }

    public void Frame() => Run(_frames, Hook.Frame);

    public void LateFrame() => Run(_lateFrames, Hook.LateFrame);

    public void RunNext()
    {
        for (int i = 0; i < _due; i++)
            Guarded(_next[i]);
        _next.RemoveRange(0, _due);
        _due = 0;
    }

    /// <summary>Runs the final hooks of destroyed objects and components, including those that these hooks destroy.</summary>
    public void FlushDestroyed()
    {
        for (int objects = 0, components = 0; objects < _destroyed.Count || components < _destroyedComponents.Count;)
        {
            if (objects < _destroyed.Count)
            {
                _destroyed[objects++].ForEachComponentBelow(End);
                continue;
            }
            Component component = _destroyedComponents[components++];
            End(component);
            component.Object.Components.Remove(component);
        }
        _destroyed.Clear();
        _destroyedComponents.Clear();

        static void End(Component component)
        {
            if (!component.Created)
                return;
            Felt.Routines.StopAll(component);
            component.UpdateEnabled();
            component.Created = false;
            component.Hook(Hook.Destroy);
        }
    }

    private static void Run(List<Component> components, Hook hook)
    {
        int count = components.Count;
        bool died = false;
        for (int i = 0; i < count; i++)
        {
            Component component = components[i];
            if (!component.IsAlive)
                died = true;
            else if (component.Started && component.IsRunning)
                component.Hook(hook);
        }
        if (died)
            components.RemoveAll(static c => !c.IsAlive);
    }

    /// <summary>Runs an action and logs its exception, so that the frame continues.</summary>
    public static void Guarded(Action action)
    {
        try
        {
            action();
        }
        catch (Exception e)
        {
            Log.Exception(e, action.Target);
        }
    }

    // Most components have no per-frame hook. Checking that once per type keeps them out of the frame's lists.
    private Hooks HooksOf(Type type)
    {
        if (_hooks.TryGetValue(type, out Hooks hooks))
            return hooks;
        bool frame = Overrides(nameof(Component.OnFrame), typeof(float)), late = Overrides(nameof(Component.OnLateFrame));
        return _hooks[type] = new Hooks(Start: frame || late || Overrides(nameof(Component.OnStart)), Frame: frame, LateFrame: late);

        bool Overrides(string name, params Type[] parameters) =>
            type.GetMethod(name, BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic, parameters)!.DeclaringType
            != typeof(Component);
    }
}
