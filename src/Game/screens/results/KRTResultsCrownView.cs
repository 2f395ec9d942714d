namespace KRT.UI;

/// <summary>The crown of a won daily challenge, with the jewels it earned.</summary>
public class KRTResultsCrownView : Component
{
    public Image[] allJewelImages = [];
    public Image[] singleJewelImages = [];
}
