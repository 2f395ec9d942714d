using KRT.Localization;

namespace KRT.UI;

/// <summary>A picture and its words.</summary>
public sealed class KRTTextGraphicDefinition
{
    public Sprite? _sprite;
    public LocString? _text;

    public Sprite? sprite => _sprite;

    /// <summary>In the language of now.</summary>
    public string text => _text?.Get() ?? "";
}
