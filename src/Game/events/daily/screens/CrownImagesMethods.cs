/*
 * Picks the crown for a status; those without their own arm, uncompleted ones included, get the
 * plain Crown, so check IsCompleted before calling.
 */
using KRT.Common;

namespace KRT.UI.DailyChallenges;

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
