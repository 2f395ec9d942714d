namespace Felt;

/// <summary>
/// A list of listeners, called in the order added. One added while firing waits for the next time, one removed is
/// not called any more, one whose target was destroyed is dropped. A listener that throws is logged, the rest still run.
/// </summary>
public sealed class Signal<T>
{
    private readonly Listeners<Action<T>> _all = new();

    public int Count => _all.Count;

    public void Add(Action<T> listener) => _all.Add(listener);

    /// <summary>Makes this the only listener; null leaves none.</summary>
    public void Set(Action<T>? listener)
    {
        Clear();
        if (listener is not null)
            Add(listener);
    }

    public void Remove(Action<T> listener) => _all.Remove(listener);

    public void Clear() => _all.Clear();

    public void Fire(T value)
    {
        int count = _all.Begin();
        for (int i = 0; i < count; i++)
        {
            if (_all.At(i) is not { } listener)
                continue;
            try
            {
                listener(value);
            }
            catch (Exception e)
            {
                Log.Exception(e, listener.Target);
            }
        }
        _all.End();
    }
}

/// <summary><see cref="Signal{T}"/> without a value.</summary>
public sealed class Signal
{
    private readonly Listeners<Action> _all = new();

    public int Count => _all.Count;

    public void Add(Action listener) => _all.Add(listener);

    /// <summary>Makes this the only listener; null leaves none.</summary>
    public void Set(Action? listener)
    {
        Clear();
        if (listener is not null)
            Add(listener);
    }

    public void Remove(Action listener) => _all.Remove(listener);

    public void Clear() => _all.Clear();

    public void Fire()
    {
        int count = _all.Begin();
        for (int i = 0; i < count; i++)
        {
            if (_all.At(i) is not { } listener)
                continue;
            try
            {
                listener();
            }
            catch (Exception e)
            {
                Log.Exception(e, listener.Target);
            }
        }
        _all.End();
    }
}
