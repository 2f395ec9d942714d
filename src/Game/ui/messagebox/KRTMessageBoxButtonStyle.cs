namespace KRT.UI;

/// <summary>The style of a message box button of one color.</summary>
public sealed class KRTMessageBoxButtonStyle
{
    public Sprite? sprite;
    public Color textColor = Color.White;

    /// <summary>Outline or shadow of the label.</summary>
    public TextLook? textMaterial;
}
