namespace KRT.Common;

/// <summary>The banner that tells how much experience a win brought.</summary>
public class KRTVictoryExperienceAnimation : Component
{
    public enum ClipType { Standard, BonusLong }

    public ClipPlayer _victoryAnimation = null!;
    public Label headerLabel = null!;
    public Label? headerShadowLabel;
    public Label? headerBackLabel;
    public SceneObject xpBonusLabelParent = null!;
    public Label[] xpBonusLabels = [];
    public RectTransform? canvasSquare;
    public Clip standardAnimationClip = null!;
    public Clip bonusAnimationClip = null!;
    public RectTransform _particleSpawnPos = null!;

    public static string GetBonusXPString(KRTGameWonExpResult experience) => "";
}
