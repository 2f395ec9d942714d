using KRT.Localization;

namespace KRT.UI;

/// <summary>A sprite and a localized text for a <see cref="KRTTextGraphicPair"/>.</summary>
public sealed class KRTTextGraphicDefinition
{
    public Sprite? _sprite;
    public LocString? _text;

    public Sprite? sprite => _sprite;

    /// <summary>The text in the current language.</summary>
    public string text => _text?.Get() ?? "";
}
