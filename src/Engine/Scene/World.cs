using System.Collections.Concurrent;
using System.Reflection;

namespace Felt;

/// <summary>All objects of the running program, and the lists that a frame walks.</summary>
internal sealed class World
{
    private readonly Dictionary<Type, (bool Frame, bool LateFrame)> _hooks = [];
    private readonly List<Component> _frames = [], _lateFrames = [], _starting = [], _buriedComponents = [];
    private readonly List<SceneObject> _buried = [];
    private readonly ConcurrentQueue<Action> _posted = new();
    private List<Action> _next = [], _running = [];
    private List<SceneObject>? _building;
    private int _frameHoles, _lateHoles;

    public List<SceneObject> Roots { get; } = [];

    public Routines Routines { get; } = new();

    /// <summary>Whether the first picture was shown.</summary>
    public bool HasShown { get; set; }

    /// <summary>Grows with every change to the order or activity of objects; draw lists compare it.</summary>
    public int OrderVersion { get; private set; }

    /// <summary>Whether the next picture differs from the last, see <see cref="Painter.Touch"/>.</summary>
    public bool Touched { get; set; } = true;

    public void Adopt(SceneObject child, SceneObject? parent)
    {
        child.Parent = parent;
        (parent?.ChildList ?? Roots).Add(child);
        child.Transform.ParentChanged();
        child.UpdateActivity();
        OrderChanged(child);
    }

    public void OrderChanged(SceneObject at)
    {
        OrderVersion++;
        Touched = true;
        Layout.OrderChanged(at);
    }

    /// <summary>
    /// Builds a tree whose hooks all run afterwards, in document order: fields are filled before anybody looks at them.
    /// </summary>
    public SceneObject Build(Func<SceneObject> build)
    {
        if (_building is not null)
            return build();
        _building = [];
        try
        {
            SceneObject root = build();
            _building = null;
            root.ForEachComponentBelow(static c => c.Object.World.Born(c));
            return root;
        }
        finally
        {
            _building = null;
        }
    }

    public void Born(Component component)
    {
        if (_building is not null || component.Created || !component.IsAlive)
            return;
        component.Created = true;
        var hooks = HooksOf(component.GetType());
        if (hooks.Frame)
            _frames.Add(component);
        if (hooks.LateFrame)
            _lateFrames.Add(component);
        _starting.Add(component);
        OrderChanged(component.Object);
        component.Hook(Hook.Create);
        component.UpdateEnabled();
    }

    public void Bury(SceneObject dead) => _buried.Add(dead);

    public void Bury(Component dead) => _buriedComponents.Add(dead);

    public void Post(Action action) => _posted.Enqueue(action);

    public void NextFrame(Action action) => _next.Add(action);

    public void RunPosted()
    {
        for (int left = _posted.Count; left > 0 && _posted.TryDequeue(out Action? action); left--)
            Guarded(action);
    }

    /// <summary>Runs OnStart of everything new, until nothing new is left.</summary>
    public void Start()
    {
        int kept = 0;
        for (int i = 0; i < _starting.Count; i++)
        {
            Component component = _starting[i];
            if (!component.IsAlive)
                continue;
            if (!component.IsRunning)
            {
                _starting[kept++] = component;
                continue;
            }
            component.Started = true;
            component.Hook(Hook.Start);
        }
        _starting.RemoveRange(kept, _starting.Count - kept);
    }

    public void Frame()
    {
        int count = _frames.Count;
        for (int i = 0; i < count; i++)
        {
            Component component = _frames[i];
            if (!component.IsAlive)
                _frameHoles++;
            else if (component.Started && component.IsRunning)
                component.Hook(Hook.Frame);
        }
        if (_frameHoles > 0)
            _frames.RemoveAll(static c => !c.IsAlive);
        _frameHoles = 0;
    }

    public void LateFrame()
    {
        int count = _lateFrames.Count;
        for (int i = 0; i < count; i++)
        {
            Component component = _lateFrames[i];
            if (!component.IsAlive)
                _lateHoles++;
            else if (component.Started && component.IsRunning)
                component.Hook(Hook.LateFrame);
        }
        if (_lateHoles > 0)
            _lateFrames.RemoveAll(static c => !c.IsAlive);
        _lateHoles = 0;
    }

    public void RunNext()
    {
        (_running, _next) = (_next, _running);
        for (int i = 0; i < _running.Count; i++)
            Guarded(_running[i]);
        _running.Clear();
    }

    /// <summary>Runs the last hooks of what was destroyed; what they destroy goes in the same pass.</summary>
    public void Funeral()
    {
        for (int i = 0; i < _buried.Count; i++)
            _buried[i].ForEachComponentBelow(End);
        _buried.Clear();
        for (int i = 0; i < _buriedComponents.Count; i++)
        {
            Component component = _buriedComponents[i];
            End(component);
            component.Object.Components.Remove(component);
        }
        _buriedComponents.Clear();

        static void End(Component component)
        {
            if (!component.Created)
                return;
            component.UpdateEnabled();
            component.Created = false;
            component.Hook(Hook.Destroy);
        }
    }

    private static void Guarded(Action action)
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

    // Most components have no hook per frame: knowing it once per type keeps the frame lists short.
    private (bool Frame, bool LateFrame) HooksOf(Type type)
    {
        if (_hooks.TryGetValue(type, out var hooks))
            return hooks;
        return _hooks[type] = (Overrides(nameof(Component.OnFrame)), Overrides(nameof(Component.OnLateFrame)));

        bool Overrides(string name) =>
            type.GetMethod(name, BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic)!.DeclaringType != typeof(Component);
    }
}
