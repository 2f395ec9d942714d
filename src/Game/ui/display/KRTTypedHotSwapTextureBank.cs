namespace KRT.UI;

/// <summary>The textures that belong to the values of an enumeration.</summary>
public class KRTTypedHotSwapTextureBank<TEnum> : KRTHotSwapTextureBank, KRTIEnumTypedHotSwapBank<TEnum, Texture> where TEnum : struct, Enum
{
    public Texture? this[TEnum value] => items[Convert.ToInt32(value, null)];

    public void Initialize() => Initialize(Enum.GetValues<TEnum>().Length);
}
