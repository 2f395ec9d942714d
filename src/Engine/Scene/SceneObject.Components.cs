using System.Diagnostics.CodeAnalysis;

namespace Felt;

public sealed partial class SceneObject
{
    /// <summary>
    /// Adds a component: runs <paramref name="set"/>, then its OnCreate and, when active, OnEnable, before returning.
    /// </summary>
    public T Add<T>(Action<T>? set = null) where T : Component, new()
    {
        var component = new T();
        Attach(component, () => set?.Invoke(component));
        return component;
    }

    /// <summary>Adds a component whose type is known only at run time.</summary>
    public Component Add([DynamicallyAccessedMembers(DynamicallyAccessedMemberTypes.PublicParameterlessConstructor)] Type type)
    {
        var component = (Component)Activator.CreateInstance(type)!;
        Attach(component, null);
        return component;
    }

    private void Attach(Component component, Action? set)
    {
        component.Object = this;
        _components.Add(component);
        if (!IsAlive)
            return;
        set?.Invoke();
        World.Register(component);
    }

    /// <summary>The first component of this object that is a <typeparamref name="T"/>, a class or an interface; otherwise null.</summary>
    public T? Get<T>() where T : class
    {
        foreach (Component component in _components)
        {
            if (component is T found && component.IsAlive)
                return found;
        }
        return IsAlive ? Transform as T : null;
    }

    /// <summary>The nearest such component on this object or its ancestors.</summary>
    public T? Above<T>() where T : class
    {
        for (SceneObject? at = this; at is not null; at = at.Parent)
        {
            if (at.Get<T>() is { } found)
                return found;
        }
        return null;
    }

    /// <summary>The first such component on this object or its descendants, depth first.</summary>
    public T? Below<T>(bool inactive = false) where T : class
    {
        if (!inactive && !ActiveInTree)
            return null;
        if (Get<T>() is { } here)
            return here;
        foreach (SceneObject child in _children)
        {
            if (child.Below<T>(inactive) is { } found)
                return found;
        }
        return null;
    }

    /// <summary>All such components on this object and its descendants, depth first.</summary>
    public List<T> AllBelow<T>(bool inactive = false) where T : class
    {
        var found = new List<T>();
        CollectBelow(found, inactive);
        return found;
    }

    private void CollectBelow<T>(List<T> found, bool inactive) where T : class
    {
        if (!inactive && !ActiveInTree)
            return;
        foreach (Component component in _components)
        {
            if (component is T match && component.IsAlive)
                found.Add(match);
        }
        if (Transform is T transform)
            found.Add(transform);
        foreach (SceneObject child in _children)
            child.CollectBelow(found, inactive);
    }

    /// <summary>The object at a path of names below this one, such as "panel/title".</summary>
    public SceneObject? Find(string path)
    {
        SceneObject? at = this;
        foreach (string name in path.Split('/'))
        {
            if (name is "." or "")
                continue;
            at = at._children.Find(c => c.Name == name);
            if (at is null)
                return null;
        }
        return at;
    }

    internal void ForEachComponentBelow(Action<Component> action)
    {
        for (int i = 0; i < _components.Count; i++)
            action(_components[i]);
        for (int i = 0; i < _children.Count; i++)
            _children[i].ForEachComponentBelow(action);
    }
}
