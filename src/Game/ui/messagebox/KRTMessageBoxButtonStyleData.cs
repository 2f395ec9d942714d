namespace KRT.UI;

/// <summary>The button styles by colour, for phones and for larger screens.</summary>
public sealed class KRTMessageBoxButtonStyleData
{
    public KRTMessageBoxButtonStyle[] phoneStyles = [];
    public KRTMessageBoxButtonStyle[] tabletStyles = [];

    public KRTMessageBoxButtonStyle styleForColor(KRTMessageBoxController.ButtonColor argColor, bool argIsTablet) =>
        (argIsTablet ? tabletStyles : phoneStyles)[(int)argColor];

    /// <summary>Builds the styles from a sprite name prefix: "ui/button" gives "ui/button-blue" and so on.</summary>
    public static KRTMessageBoxButtonStyleData Parse(string sprites)
    {
        KRTMessageBoxButtonStyle[] styles =
        [
            .. Enum.GetValues<KRTMessageBoxController.ButtonColor>().Select(color => new KRTMessageBoxButtonStyle
            {
                sprite = Content.Load<Sprite>($"art/{sprites}-{color.ToString().ToLowerInvariant()}"),
                textColor = Theme.Color(color == KRTMessageBoxController.ButtonColor.Gold ? "on-gold" : "on-dark"),
            }),
        ];
        return new() { phoneStyles = styles, tabletStyles = styles };
    }
}
