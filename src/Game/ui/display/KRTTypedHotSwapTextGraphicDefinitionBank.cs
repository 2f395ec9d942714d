namespace KRT.UI;

/// <summary>A hot swap bank with one text-graphic definition per enum value.</summary>
public class KRTTypedHotSwapTextGraphicDefinitionBank<TEnum>
    : KRTHotSwapTextGraphicDefinitionBank, KRTIEnumTypedHotSwapBank<TEnum, KRTTextGraphicDefinition>
    where TEnum : struct, Enum
{
    public KRTTextGraphicDefinition? this[TEnum value] => items[Convert.ToInt32(value, null)];

    public void Initialize() => Initialize(Enum.GetValues<TEnum>().Length);
}
