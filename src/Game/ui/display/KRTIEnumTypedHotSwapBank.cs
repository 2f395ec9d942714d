namespace KRT.UI;

/// <summary>A hot swap bank with one item per enum value.</summary>
public interface KRTIEnumTypedHotSwapBank<TEnum, TItem> where TEnum : struct, Enum
{
    TItem? this[TEnum value] { get; }

    /// <summary>Allocates one slot per enum value.</summary>
    void Initialize();
}
