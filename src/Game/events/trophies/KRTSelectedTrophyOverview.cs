namespace KRT.UI.DailyChallenges;

/// <summary>The chosen month's trophy, large, and what is still missing.</summary>
public class KRTSelectedTrophyOverview : Component
{
    public KRTHotSwapImage trophyHotSwap = null!;
    public KRTTrophyMonthView trophyMonthView = null!;
    public Label? monthYearText;
    public Label? solvedText;
    public Label? numberUntilNextText;
    public SceneObject? earnedTrophyRadialAnimation;
}
