namespace KRT.UI;

/// <summary>How a message box's button of one colour looks.</summary>
public sealed class KRTMessageBoxButtonStyle
{
    public Sprite? sprite;
    public Color textColor = Color.White;

    /// <summary>Outline or shadow of the label.</summary>
    public TextLook? textMaterial;
}
