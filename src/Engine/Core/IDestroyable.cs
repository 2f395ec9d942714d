namespace Felt;

/// <summary>An object that can be destroyed while references to it still exist.</summary>
public interface IDestroyable
{
    bool IsAlive { get; }
}

public static class Liveness
{
    /// <summary>Returns the object, or null when it is null or destroyed. Works for interfaces and type parameters too.</summary>
    public static T? Live<T>(this T? x) where T : class => x is IDestroyable { IsAlive: false } ? null : x;
}
