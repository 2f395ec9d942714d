/*
 * Pairs a dictionary from element to list node with a linked list that holds the order, so removal
 * needs no search of the list. Add and Remove change both together. A node is either in the list
 * or on the spare stack, and moves between them through Add and Release.
 */
using System.Collections;

namespace KRT;

/// <summary>A set that keeps insertion order. It must not be modified while it is enumerated.</summary>
public class OrderedSet<T> : IReadOnlyCollection<T> where T : notnull
{
    private readonly Dictionary<T, LinkedListNode<T>> dataDictionary = [];
    private readonly LinkedList<T> orderList = new();

    // Nodes are reused, so that adding and removing every frame does not allocate.
    private readonly Stack<LinkedListNode<T>> spareNodes = [];

    public int Count => dataDictionary.Count;

    public bool Add(T element)
    {
        if (dataDictionary.ContainsKey(element))
            return false;
        if (!spareNodes.TryPop(out LinkedListNode<T>? node))
        {
            node = new LinkedListNode<T>(element);
            // The spare stack is empty here, so Count + 1 is the number of nodes made; with room
            // for them all, a later Release need not grow the stack.
            spareNodes.EnsureCapacity(Count + 1);
        }
        node.Value = element;
        orderList.AddLast(node);
        dataDictionary.Add(element, node);
        return true;
    }

    public bool Remove(T element)
    {
        if (!dataDictionary.Remove(element, out LinkedListNode<T>? node))
            return false;
        Release(node);
        return true;
    }

    public bool Contains(T element) => dataDictionary.ContainsKey(element);

    public void Clear()
    {
        dataDictionary.Clear();
        while (orderList.Last is { } node)
            Release(node);
    }

    private void Release(LinkedListNode<T> node)
    {
        orderList.Remove(node);
        // Keeps a spare node from holding the removed element in memory.
        node.Value = default!;
        spareNodes.Push(node);
    }

    public LinkedList<T>.Enumerator GetEnumerator() => orderList.GetEnumerator();

    IEnumerator<T> IEnumerable<T>.GetEnumerator() => GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
