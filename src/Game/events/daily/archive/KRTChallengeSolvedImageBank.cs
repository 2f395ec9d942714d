using KRT.Common;

namespace KRT.UI;

/// <summary>The crown sprite for each status of a daily challenge.</summary>
public class KRTChallengeSolvedImageBank : KRTTypedHotSwapImageBank<KRTDailyChallengeStatus>;
