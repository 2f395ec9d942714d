namespace KRT.UI.DailyChallenges;

/// <summary>How many crowns a month has brought, and which trophies they earn.</summary>
public class KRTTrophyMeterView : Component
{
    public const float SLIDER_ANIMATION_DURATION = 0.7f, SLIDER_ANIMATION_DELAY = 0;

    public Label crownCountLabel = null!;
    public Slider progressBar = null!;
    public PointerListener clickableArea = null!;
    public Button? trophyRoomButton;

    /// <summary>Where a won crown flies to.</summary>
    public Image crownIcon = null!;

    public KRTTrophyIcon bronzeTrophyIcon = null!;
    public KRTTrophyIcon silverTrophyIcon = null!;
    public KRTTrophyIcon goldTrophyIcon = null!;
}
