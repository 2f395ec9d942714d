using KRT.Common;
using KRT.UI.DailyChallenges;

namespace KRT.UI;

/// <summary>The banner after a won daily challenge: its crown flies into the month.</summary>
public class KRTDailyChallengeVictoryAnimation : KRTVictoryAnimation
{
    public KRTHotSwapImageBank crownImageBank = null!;
    public KRTHotSwapImageBank trophyImageBank = null!;

    /// <summary>Carries the crown, or the trophy, from place to place.</summary>
    public Transform iconRoot = null!;

    public KRTHotSwapImage iconView = null!;
    public Emitter? iconParticles;
    public KRTTrophyMonthView trophyView = null!;

    /// <summary>The second crown, which goes to the meter.</summary>
    public CanvasGroup ghostCrownCanvasGroup = null!;

    public KRTHotSwapImage ghostCrown = null!;
    public KRTDailyChallengesEndGameCalendarController calendarController = null!;
}
