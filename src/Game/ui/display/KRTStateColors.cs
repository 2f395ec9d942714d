namespace KRT.UI;

/// <summary>The colors of an element's normal, highlighted and disabled states.</summary>
public sealed class KRTStateColors
{
    public Color normalColor = Color.White;
    public Color highlightedColor = Color.White;
    public Color disabledColor = Color.White;
}
