namespace KRT.UI;

/// <summary>A hot swap bank with one texture per enum value.</summary>
public class KRTTypedHotSwapTextureBank<TEnum> : KRTHotSwapTextureBank, KRTIEnumTypedHotSwapBank<TEnum, Texture> where TEnum : struct, Enum
{
    public Texture? this[TEnum value] => items[Convert.ToInt32(value, null)];

    public void Initialize() => Initialize(Enum.GetValues<TEnum>().Length);
}
