namespace KRT.UI;

/// <summary>The colours of something that may stand out or be switched off.</summary>
public sealed class KRTStateColors
{
    public Color normalColor = Color.White;
    public Color highlightedColor = Color.White;
    public Color disabledColor = Color.White;
}
