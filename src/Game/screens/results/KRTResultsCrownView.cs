namespace KRT.UI;

/// <summary>The crown of a won daily challenge, with the jewels it earned.</summary>
public class KRTResultsCrownView : Component
{
    public Image[] allJewelImages = [];
    public Image[] singleJewelImages = [];

    /// <summary>The colours of the jewels: for a day won in time, and for one won without a flaw.</summary>
    public Color onTimeGemColor = Color.White;
    public Color perfectGemColor = Color.White;

    public void LoadCrownForResultsType(KRTResultIcons argIcon)
    {
        switch (argIcon)
        {
            case KRTResultIcons.Crown:
                DisplayNormalCrown();
                break;
            case KRTResultIcons.JeweledCrown:
                DisplayOnTimeCrown();
                break;
            case KRTResultIcons.CrownPerfectLate:
                DisplayPerfectLateCrown();
                break;
            case KRTResultIcons.CrownPerfectOnTime:
                DisplayOnTimePerfectCrown();
                break;
        }
    }

    public void DisplayNormalCrown()
    {
        Show(allJewelImages, null);
        Show(singleJewelImages, null);
    }

    public void DisplayOnTimeCrown() => ShowAll(onTimeGemColor);

    public void DisplayPerfectLateCrown()
    {
        Show(allJewelImages, null);
        Show(singleJewelImages, perfectGemColor);
    }

    public void DisplayOnTimePerfectCrown() => ShowAll(perfectGemColor);

    private void ShowAll(Color color)
    {
        Show(singleJewelImages, null);
        Show(allJewelImages, color);
    }

    private static void Show(Image[] jewels, Color? color)
    {
        foreach (Image jewel in jewels)
        {
            jewel.Object.Active = color is not null;
            if (color is { } gem)
                jewel.Color = gem;
        }
    }
}
