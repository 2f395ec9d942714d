namespace KRT.Common;

/// <summary>A list that picks random items by weight. An item of weight 0 is never picked unless all weights are 0.</summary>
public class KRTWeightedList<T> : List<T> where T : KRTIWeightedItem
{
    public KRTWeightedList() { }

    public KRTWeightedList(IEnumerable<T> items) : base(items) { }

    /// <summary>The list must not be empty.</summary>
    public T GetRandomItem() => GetRandomItem(Engine.Random);

    public T GetRandomItem(int seed) => GetRandomItem(new Random(seed));

    public T GetRandomItem(Random generator)
    {
        int total = 0;
        foreach (T item in this)
            total += item.weight;
        int drawn = generator.Next(total);
        foreach (T item in this)
        {
            if (drawn < item.weight)
                return item;
            drawn -= item.weight;
        }
        return this[0];
    }
}
