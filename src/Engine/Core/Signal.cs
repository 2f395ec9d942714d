namespace Felt;

/// <summary>
/// A signal: a list of listeners, called in the order added. A listener added while firing is first called the next time, a removed one is
/// no longer called, and one whose target was destroyed is dropped. An exception in a listener is logged, and the rest still run.
/// </summary>
public sealed class Signal<T>
{
    private readonly Listeners<Action<T>> _all = new();

    public int Count => _all.Count;

    public void Add(Action<T> listener) => _all.Add(listener);

    /// <summary>Replaces all listeners with this one; null only removes them.</summary>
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

    /// <summary>Replaces all listeners with this one; null only removes them.</summary>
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
