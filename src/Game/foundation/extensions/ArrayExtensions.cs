/*
 * Fills arrays and deals out their elements in random order. The random draw keeps an index
 * permutation and a cursor for each array object in one shared weak table, so callers hold no
 * state and an entry does not keep its array alive. Drawing leaves the array itself in its order.
 */
using System.Diagnostics.CodeAnalysis;
using System.Runtime.CompilerServices;

namespace KRT.Extensions;

public static class ArrayExtensions
{
    private sealed class GetNextRandomElement_ArrayData
    {
        public required int[] shuffledIndices;
        public int currentIndex;
    }

    private static readonly Static<ConditionalWeakTable<object, GetNextRandomElement_ArrayData>> getNextRandomElementArrayDataTable =
        new(static () => []);

    [return: NotNullIfNotNull(nameof(array))]
    public static T[]? FillWith<T>(this T[]? array, T value)
    {
        if (array is not null)
            Array.Fill(array, value);
        return array;
    }

    /// <summary>
    /// Returns the elements in random order, each once before any repeats. With reshuffling, each round has a new order that does not begin
    /// with the last element of the previous round.
    /// </summary>
    public static T? GetNextRandomElement<T>(this T[]? array, bool reshuffleOnRestart = true, bool resetData = false)
    {
        if (array is not { Length: > 0 })
            return default;
        ConditionalWeakTable<object, GetNextRandomElement_ArrayData> table = getNextRandomElementArrayDataTable.Value!;
        if (resetData)
            table.Remove(array);
        // Entries are found by reference, so two arrays with equal contents advance separately.
        if (!table.TryGetValue(array, out GetNextRandomElement_ArrayData? data))
        {
            data = new GetNextRandomElement_ArrayData { shuffledIndices = [.. Enumerable.Range(0, array.Length)] };
            data.shuffledIndices.Shuffle();
            table.Add(array, data);
        }
        int[] indices = data.shuffledIndices;
        T result = array[indices[data.currentIndex++]];
        // Wrapping at once keeps the cursor a valid index between calls.
        if (data.currentIndex == indices.Length)
        {
            data.currentIndex = 0;
            if (reshuffleOnRestart && indices.Length > 1)
            {
                int last = indices[^1];
                indices.Shuffle();
                // If the old order 2, 0, 1 is followed by 1, 2, 0, index 1 would come twice
                // running, so the swap makes it 0, 2, 1.
                if (indices[0] == last)
                    indices.Swap(0, indices.Length - 1);
            }
        }
        return result;
    }
}
