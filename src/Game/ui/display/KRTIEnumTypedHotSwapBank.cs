namespace KRT.UI;

/// <summary>A bank with one item for each value of an enumeration.</summary>
public interface KRTIEnumTypedHotSwapBank<TEnum, TItem> where TEnum : struct, Enum
{
    TItem? this[TEnum value] { get; }

    /// <summary>Makes room for one item of each value.</summary>
    void Initialize();
}
