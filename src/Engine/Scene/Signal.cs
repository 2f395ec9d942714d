namespace Felt;

/// <summary>
/// A list of listeners, called in the order added. One added while firing waits for the next time, one removed is
/// not called any more, one whose target was destroyed is dropped. A listener that throws is logged, the rest still run.
/// </summary>
public sealed class Signal<T>
{
    private Action<T>?[] _listeners = [];
    private int _count, _firing;

    public int Count { get; private set; }

    public void Add(Action<T> listener)
    {
        if (_count == _listeners.Length)
            Array.Resize(ref _listeners, Math.Max(4, _count * 2));
        _listeners[_count++] = listener;
        Count++;
    }

    public void Remove(Action<T> listener)
    {
        int index = Array.IndexOf(_listeners, listener, 0, _count);
        if (index >= 0)
            RemoveAt(index);
    }

    public void Clear()
    {
        for (int i = _count - 1; i >= 0; i--)
        {
            if (_listeners[i] is not null)
                RemoveAt(i);
        }
    }

    public void Fire(T value)
    {
        int count = _count;
        _firing++;
        for (int i = 0; i < count; i++)
        {
            if (_listeners[i] is not { } listener)
                continue;
            if (listener.Target is IMortal { IsAlive: false })
            {
                RemoveAt(i);
                continue;
            }
            try
            {
                listener(value);
            }
            catch (Exception e)
            {
                Log.Exception(e, listener.Target);
            }
        }
        if (--_firing == 0 && Count != _count)
            Compact();
    }

    // While firing, places keep their numbers; the holes close when the outermost call ends.
    private void RemoveAt(int index)
    {
        _listeners[index] = null;
        Count--;
        if (_firing == 0)
            Compact();
    }

    private void Compact()
    {
        int kept = 0;
        for (int i = 0; i < _count; i++)
        {
            if (_listeners[i] is { } listener)
                _listeners[kept++] = listener;
        }
        Array.Clear(_listeners, kept, _count - kept);
        _count = kept;
    }
}

/// <summary><see cref="Signal{T}"/> without a value.</summary>
public sealed class Signal
{
    private readonly Signal<bool> _inner = new();
    private readonly List<(Action Listener, Action<bool> Wrapped)> _wrapped = [];

    public int Count => _inner.Count;

    public void Add(Action listener)
    {
        // The wrapper keeps the listener's own target visible through a mortal closure.
        var call = new Call(listener);
        _wrapped.Add((listener, call.Run));
        _inner.Add(call.Run);
    }

    public void Remove(Action listener)
    {
        int index = _wrapped.FindIndex(w => w.Listener == listener);
        if (index < 0)
            return;
        _inner.Remove(_wrapped[index].Wrapped);
        _wrapped.RemoveAt(index);
    }

    public void Clear()
    {
        _inner.Clear();
        _wrapped.Clear();
    }

    public void Fire() => _inner.Fire(true);

    private sealed class Call(Action listener) : IMortal
    {
        public bool IsAlive => listener.Target is not IMortal mortal || mortal.IsAlive;

        public void Run(bool _) => listener();
    }
}
