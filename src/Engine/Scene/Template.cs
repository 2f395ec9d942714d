namespace Felt;

/// <summary>
/// A template creates copies of an object tree, from a screen file or a function. <see cref="Create"/> builds the whole tree, then runs all
/// hooks in document order.
/// </summary>
public sealed class Template(string name, Func<SceneObject?, SceneObject> build)
{
    public string Name => name;

    /// <summary>The kind of window and device that this template is for.</summary>
    public Conditions Case { get; init; }

    /// <summary>The class that the template gives its root, if any.</summary>
    public Type? Class { get; init; }

    public SceneObject Create(SceneObject? parent = null) => Engine.World.Build(() => build(parent));

    /// <summary>Creates the tree and returns its first component of this type.</summary>
    public T Create<T>(SceneObject? parent = null) where T : class =>
        Create(parent).Below<T>(inactive: true) ?? throw new InvalidOperationException($"Template '{name}' has no {typeof(T).Name}.");
}
