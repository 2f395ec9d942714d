/*
 * Maps how a daily challenge was completed to its results icon: late or on time, perfect or not,
 * each combination has its own crown, and any other status gives the stars.
 */
using KRT.Common;

namespace KRT.UI;

public partial class KRTResultsElements
{
    public static KRTResultIcons DailyChallengeStatusToIcon(KRTDailyChallengeStatus status) => status switch
    {
        KRTDailyChallengeStatus.CompletedLate => KRTResultIcons.Crown,
        KRTDailyChallengeStatus.CompletedOnTime => KRTResultIcons.JeweledCrown,
        KRTDailyChallengeStatus.CompletedLatePerfect => KRTResultIcons.CrownPerfectLate,
        KRTDailyChallengeStatus.CompletedOnTimePerfect => KRTResultIcons.CrownPerfectOnTime,
        _ => KRTResultIcons.Stars,
    };
}
