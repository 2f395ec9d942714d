namespace KRT.UI.DailyChallenges;

/// <summary>The months of daily challenges, and the day to play.</summary>
public class KRTDailyChallengesController : KRTMultiLayoutUI<KRTDailyChallengesElements>
{
    public bool onlyDimTablet = true;
    public KRTBackgroundDimmer dimmer = null!;
}
