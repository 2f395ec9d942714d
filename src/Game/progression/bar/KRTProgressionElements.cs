using KRT.Animations;
using KRT.Localization;

namespace KRT.UI;

/// <summary>One layout of the experience bar, with the list of titles below it.</summary>
public class KRTProgressionElements : Component, KRTIMultiLayoutElement
{
    public CanvasGroup showHideCanvasGroup = null!;
    public RectTransform presentationTarget = null!;
    public float showHideOffsetY;
    public RectTransform barContainer = null!;
    public Label textCurrentTitle = null!;
    public RectTransform? titleBadge;
    public LocalizeText barLvlLabel = null!;
    public LocalizeText? barLvlLabelShadow;

    /// <summary>The bare number, on the coin.</summary>
    public Label? levelNumber;

    public LocalizeText barXPLabel = null!;
    public LocalizeText? barXPLabelShadow;

    /// <summary>Shown only while the bar can be clicked.</summary>
    public Image[] interactableGraphics = [];

    public KRTHorizontalFill sliderXP = null!;
    public KRTProgressionParticles experienceParticles = null!;
    public ClipPlayer? levelUpAnim;
    public Graphic xpProgressCoinIcon = null!;

    /// <summary>How strongly the fill shines over the time of an award.</summary>
    public Curve? progressBarFadeAnimation;

    public float progressBarFadeDurationSeconds = 0.6f;
    public ClipPlayer? xpCoinAnimation;
    public CanvasGroup titlesCanvasGroup = null!;
    public float titlesShowHideDuration = 0.2f;
    public KRTTweenerBase.TweenEasing titlesShowHideAlphaTween;
    public KRTTitleScrollList titleList = null!;

    /// <summary>Darkens the rest of the window while the list is open; a click there closes it.</summary>
    public CanvasGroup? titlesDarkeningBG;

    public CanvasGroup? shortenedAnimationGradient;
    public RectTransform? landscapeContentSafeArea;

    public virtual KRTLayout layoutType { get; set; } = new();
}
