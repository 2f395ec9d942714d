using System.Collections;

namespace KRT;

/// <summary>A set that keeps the order in which its elements came. It must not change while it is walked.</summary>
public class OrderedSet<T> : IReadOnlyCollection<T> where T : notnull
{
    private readonly Dictionary<T, LinkedListNode<T>> dataDictionary = [];
    private readonly LinkedList<T> orderList = new();

    public int Count => dataDictionary.Count;

    public bool Add(T element)
    {
        if (dataDictionary.ContainsKey(element))
            return false;
        dataDictionary.Add(element, orderList.AddLast(element));
        return true;
    }

    public bool Remove(T element)
    {
        if (!dataDictionary.Remove(element, out LinkedListNode<T>? node))
            return false;
        orderList.Remove(node);
        return true;
    }

    public bool Contains(T element) => dataDictionary.ContainsKey(element);

    public void Clear()
    {
        dataDictionary.Clear();
        orderList.Clear();
    }

    public LinkedList<T>.Enumerator GetEnumerator() => orderList.GetEnumerator();

    IEnumerator<T> IEnumerable<T>.GetEnumerator() => GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
