/*
 * Holds the settings and object references of one header layout: spacing, the score, time and
 * moves groups, the objective parts and the buttons. There is no layout logic here; the getters
 * only hand out fields. References declared nullable may be missing, so code that uses them must
 * check for null, while those initialised with null! are expected to be filled in before use. An
 * Unbound attribute states why a field has no object.
 */
namespace KRT.UI;

/// <summary>One layout of the header.</summary>
public partial class KRTHeaderElements : Component, KRTIMultiLayoutElement
{
    /// <summary>
    /// Invalid comes first, so a variable of this type that was not set reads as Invalid rather
    /// than as a real layout.
    /// </summary>
    public enum TextLayout { Invalid, Horizontal, Vertical }

    /// <summary>
    /// TopBar is the zero value, so the configuration field means a top bar unless something sets
    /// it.
    /// </summary>
    public enum Configuration { TopBar, Floating }

    /// <summary>With at least this many visible groups, headers are placed above their values; -1 keeps the template's layout.</summary>
    public int visibleLabelsForVerticalTextLayout;

    public float horizontalSpacing;
    public float labelHorizontalValueSpacing;
    public float labelToValueHorizontal = 0.5f;
    public float labelToValueVertical = 0.5f;
    public float secondToThirdHorizontalFudgeSpacing;
    public Configuration configuration;
    public bool mirrorRightFloatingButtonOffset;
    public Image? bannerBG;
    public RectTransform? sizeTransform;

    [Unbound("Only for the floating configuration; our header is a top bar.")]
    public RectTransform? floatingButtonsContainer;

    public KRTToggleableContainer headerToggleContainer = null!;

    [Unbound("The statistics slide with the whole header.")]
    public KRTToggleableContainer? statsToggleContainer;

    public RectTransform? buttonPosition1;
    public RectTransform? buttonPosition2;

    [Unbound("The settings button is on the toolbar.")]
    public Button? buttonSettings;

    public Button buttonDealType = null!;
    public bool buttonsStackVertically;
    public KRTHotSwapImage rightButtonImageBank = null!;
    public RectTransform? statsContainer;
    public RectTransform parentScore = null!;
    public Label scoreHeader = null!;
    public Label scoreLabel = null!;
    public RectTransform parentTime = null!;
    public Label timeHeader = null!;
    public Label timeLabel = null!;
    public RectTransform parentMoves = null!;
    public Label movesHeader = null!;
    public Label movesLabel = null!;
    public RectTransform? objectiveContainer;
    public CanvasGroup objectiveTextCanvasGroup = null!;
    public RectTransform? objectiveDescriptionContainer;
    public Label? objectiveDescriptionLabel;
    public RectTransform? objectiveStatContainer;
    public Label? objectiveStatHeader;
    public Label? objectiveStatLabel;

    [Unbound("Plain letters have no look.")]
    public TextLook? defaultObjectiveLabelMaterial;

    public TextLook? achievedObjectiveLabelMaterial;
    public Emitter achievedObjectiveParticles = null!;
    public Image objectiveLeftDecoration = null!;
    public Image objectiveRightDecoration = null!;

    public virtual KRTLayout layoutType { get; set; } = new();

    /// <summary>
    /// Returns null when no button is bound, as the attribute on the field announces, so callers
    /// need a check.
    /// </summary>
    public Button? GetSettingsButton() => buttonSettings;

    public Button GetWinningDealButton() => buttonDealType;

    public Label GetScoreLabel() => scoreLabel;
}
