namespace KRT.Common;

/// <summary>An item that is picked at random in proportion to its weight.</summary>
public interface KRTIWeightedItem
{
    int weight { get; }
}
