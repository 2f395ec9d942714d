namespace KRT.UI.DailyChallenges;

/// <summary>One day: its number, or the crown that was won.</summary>
public class KRTDailyChallengeDayIcon : KRTToggle
{
    public KRTHotSwapImage crownImage = null!;
    public Image currentDayIndicator = null!;

    /// <summary>Marks the days ahead that can be played already.</summary>
    public Color advanceDayColor = new(0.972549f, 0.6862745f, 0);
}
