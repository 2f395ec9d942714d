namespace KRT.UI;

/// <summary>A toggle that exchanges its icon and recolours its parts.</summary>
public class KRTToggle : Toggle
{
    public Image? targetIcon;
    public Sprite? iconOff;
    public Sprite? iconOn;
    public Label? label;
    public KRTToggleColorTarget[] colorTargets = [];
}
