namespace KRT.UI.DailyChallenges;

/// <summary>Shows the month's picture.</summary>
public class KRTThemedDailyChallengeUI : Component
{
    public Image? background;
}
