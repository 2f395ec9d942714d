namespace KRT.UI;

/// <summary>A hot swap bank with one sprite per enum value.</summary>
public class KRTTypedHotSwapImageBank<TEnum> : KRTHotSwapImageBank, KRTIEnumTypedHotSwapBank<TEnum, Sprite> where TEnum : struct, Enum
{
    /// <summary>The sprites as written in a screen file: "Value=sprite" pairs separated by spaces. Omitted values get null.</summary>
    public sealed record Pictures(Sprite?[] ByValue)
    {
        public static Pictures Parse(string pairs)
        {
            var byValue = new Sprite?[SlotCount];
            foreach (string pair in pairs.Split(' ', StringSplitOptions.RemoveEmptyEntries))
            {
                if (pair.Split('=') is not [var name, var picture] || !Enum.TryParse(name, out TEnum value))
                    throw new FormatException($"'{pair}' is no {typeof(TEnum).Name}=picture");
                byValue[Convert.ToInt32(value, null)] = LoadSprite(picture);
            }
            return new Pictures(byValue);
        }
    }

    public Pictures pictures
    {
        get => new(items);
        set => items = value.ByValue;
    }

    // Uses the largest value, because an enum may have gaps.
    private static int SlotCount => Convert.ToInt32(Enum.GetValues<TEnum>().Max(), null) + 1;

    public Sprite? this[TEnum value] => items[Convert.ToInt32(value, null)];

    public void Initialize() => Initialize(SlotCount);
}
