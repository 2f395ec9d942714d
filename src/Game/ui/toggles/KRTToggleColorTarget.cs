namespace KRT.UI;

/// <summary>A graphic that a toggle colours by whether it is on and whether it reacts.</summary>
public sealed class KRTToggleColorTarget
{
    public Graphic graphic = null!;
    public Color activeOnColor = Color.White;
    public Color activeOffColor = Color.White;
    public Color inactiveOnColor = Color.White;
    public Color inactiveOffColor = Color.White;
}
