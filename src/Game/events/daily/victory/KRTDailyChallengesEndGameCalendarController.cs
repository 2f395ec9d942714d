namespace KRT.UI.DailyChallenges;

/// <summary>The month's small calendar after a win.</summary>
public class KRTDailyChallengesEndGameCalendarController : KRTMultiLayoutUI<KRTDailyChallengesEndGameCalendarElements>;
