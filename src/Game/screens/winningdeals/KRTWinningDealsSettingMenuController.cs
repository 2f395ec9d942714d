namespace KRT.UI;

/// <summary>Sets how many new deals are known to be winnable.</summary>
public class KRTWinningDealsSettingMenuController : KRTMultiLayoutUI<KRTWinningDealsSettingMenuElements>
{
    public KRTBackgroundDimmer dimmer = null!;
}
