namespace Felt;

/// <summary>The places of a signal's listeners. While it fires they keep their numbers; the holes close when the outermost call ends.</summary>
internal sealed class Listeners<T> where T : Delegate
{
    private T?[] _places = [];
    private int _used, _firing;

    public int Count { get; private set; }

    public void Add(T listener)
    {
        if (_used == _places.Length)
            Array.Resize(ref _places, Math.Max(4, _used * 2));
        _places[_used++] = listener;
        Count++;
    }

    public void Remove(T listener)
    {
        int index = Array.IndexOf(_places, listener, 0, _used);
        if (index < 0)
            return;
        Empty(index);
        if (_firing == 0)
            Close();
    }

    public void Clear()
    {
        for (int i = 0; i < _used; i++)
            Empty(i);
        if (_firing == 0)
            Close();
    }

    /// <summary>Begins a call and gives the number of places that it visits.</summary>
    public int Begin()
    {
        _firing++;
        return _used;
    }

    /// <summary>The listener at a place, unless it was removed or its target was destroyed.</summary>
    public T? At(int index)
    {
        if (_places[index]?.Target is IMortal { IsAlive: false })
            Empty(index);
        return _places[index];
    }

    public void End()
    {
        if (--_firing == 0 && Count != _used)
            Close();
    }

    private void Empty(int index)
    {
        if (_places[index] is null)
            return;
        _places[index] = null;
        Count--;
    }

    private void Close()
    {
        int kept = 0;
        for (int i = 0; i < _used; i++)
        {
            if (_places[i] is { } listener)
                _places[kept++] = listener;
        }
        Array.Clear(_places, kept, _used - kept);
        _used = kept;
    }
}
