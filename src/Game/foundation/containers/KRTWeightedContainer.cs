namespace KRT.Common;

/// <summary>Gives any value a weight.</summary>
public class KRTWeightedContainer<T> : KRTIWeightedItem
{
    public T item = default!;

    public int weight { get; set; }
}
