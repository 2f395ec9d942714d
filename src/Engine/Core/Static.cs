namespace Felt;

/// <summary>
/// The only place for changeable static state: a slot of the running program, which <see cref="Engine.Reset"/> replaces, so that
/// one process can run the program many times, also side by side. All threads of a program see the same value; what that value
/// allows them is its own affair. Reading a slot whose object was destroyed gives null.
/// </summary>
/// <param name="create">Makes the value on first use; without it the slot starts empty.</param>
public sealed class Static<T>(Func<T>? create = null)
{
    private readonly int _index = RunningProgram.ReserveSlot();

    public T? Value
    {
        get
        {
            RunningProgram program = Engine.Program;
            object? found = program[_index];
            if (found is Box { IsAlive: true } box)
                return box.Value;
            if (create is null)
                return default;
            // Of two threads that make the value at once, both get the first one's.
            return program.Replace(_index, found, Wrap(create())) is Box kept ? kept.Value : default;
        }
        set => Engine.Program[_index] = Wrap(value);
    }

    private static Box? Wrap(T? value) => value is null ? null : new Box(value);

    private sealed class Box(T value)
    {
        public T Value { get; } = value;

        public bool IsAlive => Value is not IDestroyable destroyable || destroyable.IsAlive;
    }
}
