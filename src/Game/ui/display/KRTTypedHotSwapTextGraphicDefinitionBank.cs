namespace KRT.UI;

/// <summary>The pictures with words that belong to the values of an enumeration.</summary>
public class KRTTypedHotSwapTextGraphicDefinitionBank<TEnum> : KRTHotSwapTextGraphicDefinitionBank, KRTIEnumTypedHotSwapBank<TEnum, KRTTextGraphicDefinition> where TEnum : struct, Enum
{
    public KRTTextGraphicDefinition? this[TEnum value] => items[Convert.ToInt32(value, null)];

    public void Initialize() => Initialize(Enum.GetValues<TEnum>().Length);
}
