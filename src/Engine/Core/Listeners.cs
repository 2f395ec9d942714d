namespace Felt;

/// <summary>
/// The slots of a signal's listeners. Indices stay stable while the signal fires; empty slots are removed when the outermost call ends.
/// </summary>
internal sealed class Listeners<T> where T : Delegate
{
    private T?[] _slots = [];
    private int _used, _firing;

    public int Count { get; private set; }

    public void Add(T listener)
    {
        if (_used == _slots.Length)
            Array.Resize(ref _slots, Math.Max(4, _used * 2));
        _slots[_used++] = listener;
        Count++;
    }

    public void Remove(T listener)
    {
        int index = Array.IndexOf(_slots, listener, 0, _used);
        if (index < 0)
            return;
        ClearSlot(index);
        if (_firing == 0)
            Compact();
    }

    public void Clear()
    {
        for (int i = 0; i < _used; i++)
            ClearSlot(i);
        if (_firing == 0)
            Compact();
    }

    /// <summary>Begins a firing and returns the number of slots to visit.</summary>
    public int Begin()
    {
        _firing++;
        return _used;
    }

    /// <summary>The listener in a slot, or null if it was removed or its target was destroyed.</summary>
    public T? At(int index)
    {
        if (_slots[index]?.Target is IDestroyable { IsAlive: false })
            ClearSlot(index);
        return _slots[index];
    }

    public void End()
    {
        if (--_firing == 0 && Count != _used)
            Compact();
    }

    private void ClearSlot(int index)
    {
        if (_slots[index] is null)
            return;
        _slots[index] = null;
        Count--;
    }

    private void Compact()
    {
        int kept = 0;
        for (int i = 0; i < _used; i++)
        {
            if (_slots[i] is { } listener)
                _slots[kept++] = listener;
        }
        Array.Clear(_slots, kept, _used - kept);
        _used = kept;
    }
}
