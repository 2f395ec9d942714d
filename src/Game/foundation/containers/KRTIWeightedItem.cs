namespace KRT.Common;

/// <summary>Something that is drawn more often the heavier it is.</summary>
public interface KRTIWeightedItem
{
    int weight { get; }
}
