using KRT.Common;

namespace KRT.UI.DailyChallenges;

/// <summary>The pictures of a won day.</summary>
public enum CrownImages { Crown, JeweledCrown, PerfectCrown, PerfectCrownOnTime }

public static class CrownImagesMethods
{
    public static CrownImages GetCrownImage(this KRTDailyChallengeStatus status) => status switch
    {
        KRTDailyChallengeStatus.CompletedOnTime => CrownImages.JeweledCrown,
        KRTDailyChallengeStatus.CompletedLatePerfect => CrownImages.PerfectCrown,
        KRTDailyChallengeStatus.CompletedOnTimePerfect => CrownImages.PerfectCrownOnTime,
        _ => CrownImages.Crown,
    };
}
