using System.Diagnostics.CodeAnalysis;

namespace KRT.Common;

/// <summary>A one-to-one map that can be looked up from either side.</summary>
public class KRTOneToOneMap<T1, T2> where T1 : notnull where T2 : notnull
{
    private readonly Dictionary<T1, T2> firstToSecond = [];
    private readonly Dictionary<T2, T1> secondToFirst = [];

    public int Count => firstToSecond.Count;

    /// <summary>Returns false and changes nothing if either value is already in the map.</summary>
    public bool Add(T1 first, T2 second)
    {
        if (firstToSecond.ContainsKey(first) || !secondToFirst.TryAdd(second, first))
            return false;
        firstToSecond.Add(first, second);
        return true;
    }

    public bool ContainsFirst(T1 first) => firstToSecond.ContainsKey(first);

    public bool ContainsSecond(T2 second) => secondToFirst.ContainsKey(second);

    public bool GetSecond(T1 first, [MaybeNullWhen(false)] out T2 second) => firstToSecond.TryGetValue(first, out second);

    public bool GetFirst(T2 second, [MaybeNullWhen(false)] out T1 first) => secondToFirst.TryGetValue(second, out first);

    /// <summary>The value must be in the map.</summary>
    public void RemoveFirst(T1 first)
    {
        secondToFirst.Remove(firstToSecond[first]);
        firstToSecond.Remove(first);
    }

    /// <summary>The value must be in the map.</summary>
    public void RemoveSecond(T2 second)
    {
        firstToSecond.Remove(secondToFirst[second]);
        secondToFirst.Remove(second);
    }

    public void Clear()
    {
        firstToSecond.Clear();
        secondToFirst.Clear();
    }

    public void ExecuteOnEachFirst(Action<T1> action)
    {
        foreach (T1 first in firstToSecond.Keys)
            action(first);
    }

    public void ExecuteOnEachSecond(Action<T2> action)
    {
        foreach (T2 second in secondToFirst.Keys)
            action(second);
    }

    public void FillWithFirsts(List<T1> list) => list.AddRange(firstToSecond.Keys);

    public void FillWithSeconds(List<T2> list) => list.AddRange(secondToFirst.Keys);
}
