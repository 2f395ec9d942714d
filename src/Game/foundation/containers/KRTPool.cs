namespace KRT.Common;

/// <summary>A pool of objects that are expensive to create. A fetched item belongs to the caller until it is returned.</summary>
public class KRTPool<T>(
    KRTPool<T>.CreatePooledItem create,
    KRTPool<T>.DestroyPooledItem? destroy = null,
    KRTPool<T>.FetchPooledItem? fetch = null,
    KRTPool<T>.ReleasePooledItem? release = null)
    where T : class
{
    public delegate T CreatePooledItem();

    public delegate void DestroyPooledItem(T item);

    public delegate void FetchPooledItem(T item);

    public delegate void ReleasePooledItem(T item);

    private const int MostReserved = 1024;

    private readonly Stack<T> stack = new();
    private int _created;

    /// <summary>The number of items available in the pool.</summary>
    public int Count => stack.Count;

    public void Prepopulate(int numItems)
    {
        for (int i = 0; i < numItems; i++)
            stack.Push(Create());
    }

    public T Fetch()
    {
        T item = (stack.TryPop(out T? waiting) ? waiting.Live() : null) ?? Create();
        fetch?.Invoke(item);
        return item;
    }

    public void Return(T? item)
    {
        if (item.Live() is null)
            return;
        release?.Invoke(item!);
        stack.Push(item!);
    }

    public void Clear()
    {
        while (stack.TryPop(out T? item))
            destroy?.Invoke(item);
        _created = 0;
    }

    public void PerformOnEach(Action<T> action)
    {
        foreach (T item in stack)
            action(item);
    }

    // The stack grows with the items made, so that returning them in the middle of an animation does not allocate. It stops growing at a
    // limit, because most tweens are never returned.
    private T Create()
    {
        if (_created < MostReserved)
            stack.EnsureCapacity(++_created);
        return create();
    }
}
