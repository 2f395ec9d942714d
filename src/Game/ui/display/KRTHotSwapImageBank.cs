namespace KRT.UI;

/// <summary>The pictures that an element changes between.</summary>
public class KRTHotSwapImageBank : KRTHotSwapBank<Sprite>
{
    /// <summary>The pictures' names below the folder of art, parted by spaces; "-" leaves a place empty.</summary>
    public static KRTHotSwapImageBank Parse(string names) => new()
    {
        items = [.. names.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(static name => name == "-" ? null : LoadPicture(name))],
    };

    protected static Sprite LoadPicture(string name) =>
        Content.Load<Sprite>("art/" + name) ?? throw new FormatException($"there is no picture '{name}'");
}
