namespace Felt;

/// <summary>
/// The only place for mutable static state: a slot of the running program, which <see cref="Engine.Reset"/> replaces, so that one process
/// can run the program many times, also in parallel. All threads of a program see the same value; the slot does not make that value
/// thread-safe. Reading a slot whose object was destroyed yields null.
/// </summary>
/// <param name="create">Creates the value on first use; when null, the slot starts empty.</param>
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
            // When two threads create the value at once, both get the one that was stored first.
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
