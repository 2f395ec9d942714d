namespace KRT.UI;

/// <summary>A hot swap bank of sprites.</summary>
public class KRTHotSwapImageBank : KRTHotSwapBank<Sprite>
{
    /// <summary>Parses sprite names relative to "art", separated by spaces. "-" leaves a slot null.</summary>
    public static KRTHotSwapImageBank Parse(string names) => new()
    {
        items = [.. names.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(static name => name == "-" ? null : LoadSprite(name))],
    };

    protected static Sprite LoadSprite(string name) =>
        Content.Load<Sprite>("art/" + name) ?? throw new FormatException($"there is no picture '{name}'");
}
