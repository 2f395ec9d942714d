namespace Felt;

/// <summary>
/// The only place for changeable static state: a slot that <see cref="Engine.Reset"/> empties, so that one
/// process can start the program many times. Each thread has its own values, so tests run side by side.
/// Reading a slot whose object was destroyed gives null.
/// </summary>
/// <param name="create">Makes the value on first use; without it the slot starts empty.</param>
public sealed class Static<T>(Func<T>? create = null)
{
    private readonly int _index = StaticSlots.Reserve();

    public T? Value
    {
        get
        {
            if (StaticSlots.Place(_index) is Box { IsAlive: true } box)
                return box.Value;
            Value = create is null ? default : create();
            return StaticSlots.Place(_index) is Box made ? made.Value : default;
        }
        set => StaticSlots.Place(_index) = value is null ? null : new Box { Value = value };
    }

    private sealed class Box
    {
        public required T Value;

        public bool IsAlive => Value is not IMortal mortal || mortal.IsAlive;
    }
}

internal static class StaticSlots
{
    private static int s_count;

    [ThreadStatic]
    private static object?[]? t_values;

    public static int Reserve() => Interlocked.Increment(ref s_count) - 1;

    public static ref object? Place(int index)
    {
        if (t_values is null || index >= t_values.Length)
            Array.Resize(ref t_values, Math.Max(index + 1, s_count + 64));
        return ref t_values[index];
    }

    public static void Clear() => t_values = null;
}
