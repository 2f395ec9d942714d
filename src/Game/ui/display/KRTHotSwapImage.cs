namespace KRT.UI;

/// <summary>Shows one picture of a bank.</summary>
public class KRTHotSwapImage : Component
{
    public KRTHotSwapImageBank? bank;
    public Image? targetImage;
}
