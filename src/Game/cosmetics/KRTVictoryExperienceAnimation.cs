namespace KRT.Common;

/// <summary>The banner over the experience bar.</summary>
public class KRTVictoryExperienceAnimation
{
    public static string GetBonusXPString(KRTGameWonExpResult experience) => "";
}
