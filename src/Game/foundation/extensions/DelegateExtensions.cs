/*
 * Forwards up to three arguments to a callback through the null-conditional operator, so a null
 * callback does nothing, while an exception thrown by a callback still reaches the caller.
 */
namespace KRT.Extensions;

/// <summary>Calls an optional callback.</summary>
public static class DelegateExtensions
{
    public static void InvokeNullCheck(this Action? callback) => callback?.Invoke();

    public static void InvokeNullCheck<T>(this Action<T>? callback, T value) => callback?.Invoke(value);

    public static void InvokeNullCheck<T1, T2>(this Action<T1, T2>? callback, T1 first, T2 second) => callback?.Invoke(first, second);

    public static void InvokeNullCheck<T1, T2, T3>(this Action<T1, T2, T3>? callback, T1 first, T2 second, T3 third) =>
        callback?.Invoke(first, second, third);
}
