namespace KRT.UI;

/// <summary>A bank with one picture for each value of an enumeration.</summary>
public class KRTTypedHotSwapImageBank<TEnum> : KRTHotSwapImageBank where TEnum : struct, Enum
{
    public Sprite? this[TEnum value] => items[Convert.ToInt32(value, null)];

    public void Initialize() => Initialize(Enum.GetValues<TEnum>().Length);
}
