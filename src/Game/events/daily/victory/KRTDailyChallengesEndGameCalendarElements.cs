namespace KRT.UI.DailyChallenges;

/// <summary>One layout of the small calendar.</summary>
public class KRTDailyChallengesEndGameCalendarElements : KRTDailyChallengesCalendarView, KRTIMultiLayoutElement
{
    public KRTPresentationParams? presentationParams;
    public Transform presentationTarget = null!;
    public Label headerLabel = null!;
    public KRTTrophyMeterView trophyMeter = null!;
    public KRTThemedDailyChallengeUI? themedElements;

    public virtual KRTLayout layoutType { get; set; } = new();
}
