namespace Felt;

/// <summary>One running program: its main thread and the values of all <see cref="Static{T}"/> slots. Reading takes no lock.</summary>
internal sealed class RunningProgram
{
    private static int s_slotCount;

    private readonly Thread _mainThread = Thread.CurrentThread;
    private readonly Lock _writing = new();
    private volatile object?[] _slots = [];

    public bool IsOnMainThread => _mainThread == Thread.CurrentThread;

    public object? this[int index]
    {
        get
        {
            object?[] slots = _slots;
            return index < slots.Length ? slots[index] : null;
        }
        set
        {
            lock (_writing)
            {
                if (index >= _slots.Length)
                    _slots = [.. _slots, .. new object?[s_slotCount]];
                _slots[index] = value;
            }
        }
    }

    public static int ReserveSlot() => Interlocked.Increment(ref s_slotCount) - 1;

    /// <summary>Sets a slot if it still holds the expected value, and returns its current value.</summary>
    public object? Replace(int index, object? expected, object? value)
    {
        lock (_writing)
        {
            if (this[index] == expected)
                this[index] = value;
            return this[index];
        }
    }

    /// <summary>Releases all values: tasks and timers may keep the program reachable long after it has ended.</summary>
    public void Clear()
    {
        lock (_writing)
            _slots = [];
    }
}
