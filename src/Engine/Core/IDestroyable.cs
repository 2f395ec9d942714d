namespace Felt;

/// <summary>Something that can be destroyed while others still hold a reference to it.</summary>
public interface IDestroyable
{
    bool IsAlive { get; }
}

public static class Liveness
{
    /// <summary>The object itself, or null when it is missing or was destroyed. Works for interfaces and type parameters too.</summary>
    public static T? Live<T>(this T? x) where T : class => x is IDestroyable { IsAlive: false } ? null : x;
}
