using KRT.Common;

namespace KRT.UI.DailyChallenges;

/// <summary>A trophy on the crown meter.</summary>
public class KRTTrophyIcon : Component
{
    public enum State { Disabled, Undecorated, Decorated }

    public const float INACTIVE_LABEL_ALPHA = 0.5f, ACTIVE_LABEL_ALPHA = 1;

    public KRTDailyChallengeTrophyType trophyType;
    public KRTTrophyMonthView trophyView = null!;
    public SceneObject? decorativeEffects;
    public Label crownRequirementLabel = null!;
    public ClipPlayer? stateTransitionAnimation;
}
