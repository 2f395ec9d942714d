using System.Diagnostics.CodeAnalysis;
using KRT.Common;

namespace KRT.Extensions;

/// <summary>Safe access, random selection and shuffles. The seeded shuffle determines every deal and must never change.</summary>
public static class ListExtensions
{
    [return: NotNullIfNotNull(nameof(defaultValue))]
    public static T? GetIndexOrDefault<T>(this IList<T>? list, int index, T? defaultValue = default) =>
        list is not null && index >= 0 && index < list.Count ? list[index] : defaultValue;

    [return: NotNullIfNotNull(nameof(defaultValue))]
    public static T? GetFirstOrDefault<T>(this IList<T>? list, T? defaultValue = default) => list.GetIndexOrDefault(0, defaultValue);

    [return: NotNullIfNotNull(nameof(defaultValue))]
    public static T? GetLastOrDefault<T>(this IList<T>? list, T? defaultValue = default) =>
        list.GetIndexOrDefault((list?.Count ?? 0) - 1, defaultValue);

    /// <summary>Returns a new list with up to <paramref name="count"/> elements from the starting index.</summary>
    public static List<T> GetSubRange<T>(this List<T> list, int startingIndex, int count)
    {
        var range = new List<T>();
        for (int i = startingIndex; i < Math.Min(list.Count, startingIndex + count); i++)
            range.Add(list[i]);
        return range;
    }

    /// <summary>Appends up to <paramref name="count"/> elements of the source from the start index.</summary>
    public static void AddRange<T>(this IList<T>? destination, int startIndex, int count, IList<T> source)
    {
        for (int i = startIndex; destination is not null && i < source.Count && i - startIndex < count; i++)
            destination.Add(source[i]);
    }

    /// <summary>Removes one equal element for each entry of the second list.</summary>
    public static void RemoveAll<T>(this IList<T> list, IList<T>? toRemove)
    {
        for (int i = 0; i < (toRemove?.Count ?? 0); i++)
            list.Remove(toRemove![i]);
    }

    public static void Swap<T>(this IList<T> list, int firstIndex, int secondIndex)
    {
        if (firstIndex < 0 || firstIndex >= list.Count || secondIndex < 0 || secondIndex >= list.Count)
        {
            KRTLogger.LogErrorFormat(
                "Index out of range while attempting to swap array entries, indices are: {0} and {1}", firstIndex, secondIndex);
            return;
        }
        (list[firstIndex], list[secondIndex]) = (list[secondIndex], list[firstIndex]);
    }

    /// <summary>The list must not be empty.</summary>
    public static T SelectRandom<T>(this IList<T> list) => list.SelectRandom(Engine.Random);

    public static T SelectRandom<T>(this IList<T> list, int seed) => list.SelectRandom(new Random(seed));

    public static T SelectRandom<T>(this IList<T> list, Random generator) => list[generator.Next(list.Count)];

    public static void Shuffle<T>(this IList<T> list) => list.Shuffle(RandomSeed());

    /// <summary>The same seed gives the same order on every machine and in every version.</summary>
    public static void Shuffle<T>(this IList<T> list, int seed) => list.Shuffle(new KRTCardShuffleRandomGenerator(seed));

    public static void Shuffle<T>(this IList<T> list, KRTCardShuffleRandomGenerator generator)
    {
        for (int i = 0; i < list.Count; i++)
        {
            int j = i + generator.GetNext() % (list.Count - i);
            (list[i], list[j]) = (list[j], list[i]);
        }
    }

    /// <summary>Shuffles by sorting on random keys. The order for a seed may change between versions.</summary>
    public static void SortShuffle<T>(this IList<T> list) => list.SortShuffle(Engine.Random);

    public static void SortShuffle<T>(this IList<T> list, int seed) => list.SortShuffle(new Random(seed));

    public static void SortShuffle<T>(this IList<T> list, Random generator)
    {
        var keyed = new List<KRTTuple<int, T>>(list.Count);
        foreach (T item in list)
            keyed.Add(new KRTTuple<int, T>(generator.Next(), item));
        keyed.Sort(SortForShuffle);
        for (int i = 0; i < keyed.Count; i++)
            list[i] = keyed[i].item2;
    }

    public static int SortForShuffle<T>(KRTTuple<int, T> first, KRTTuple<int, T> second) => first.item1.CompareTo(second.item1);

    // Not seeded from the clock: two shuffles within one tick would be identical.
    private static int RandomSeed() => Engine.Random.Next(int.MinValue, int.MaxValue);
}
