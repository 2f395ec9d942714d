namespace KRT.UI;

/// <summary>The pictures that belong to the values of an enumeration.</summary>
public class KRTTypedHotSwapImageBank<TEnum> : KRTHotSwapImageBank, KRTIEnumTypedHotSwapBank<TEnum, Sprite> where TEnum : struct, Enum
{
    public Sprite? this[TEnum value] => items[Convert.ToInt32(value, null)];

    public void Initialize() => Initialize(Enum.GetValues<TEnum>().Length);
}
