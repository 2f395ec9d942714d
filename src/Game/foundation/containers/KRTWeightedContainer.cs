namespace KRT.Common;

/// <summary>Wraps any value with a weight.</summary>
public class KRTWeightedContainer<T> : KRTIWeightedItem
{
    public T item = default!;

    public int weight { get; set; }
}
