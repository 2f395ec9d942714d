namespace KRT.UI;

/// <summary>Offers whole sets of looks.</summary>
public class KRTPremiumThemeSelectorController : KRTMultiLayoutUI<KRTPremiumThemeSelectorElements>
{
    public KRTBackgroundDimmer dimmer = null!;
}
