using KRT.UI;

namespace KRT.Goals;

/// <summary>The view of one goal: a card with an incomplete and a completed state.</summary>
public partial class KRTGoalView : Component
{
    public SceneObject parentIncomplete = null!;
    public Label? textFourthSlotTitleIncomplete;
    public Label textDescription = null!;
    public SceneObject parentProgress = null!;
    public Label textProgress = null!;
    public KRTHorizontalFill sliderProgress = null!;

    /// <summary>The origin of the experience particles when the goal is awarded.</summary>
    public Transform coinIconTransform = null!;

    public Label textRewardQty = null!;
    public KRTButton buttonSkip = null!;
    public KRTTextButton buttonPlay = null!;
    public CanvasGroup parentComplete = null!;
    public Label textDescriptionComplete = null!;
    public Label? textFourthSlotTitleComplete;
    public Label textRewardComplete = null!;
    public Transform parentCheckmarkScale = null!;

    /// <summary>The part that flips when the goal is replaced.</summary>
    public RectTransform? flipRootTransform;

    public float flipAnimationTime = 0.36f;
    public int goalIndex;
    public CanvasGroup disableOverlay = null!;
    public Transform[] goalNumberLabels = [];
    public Transform[] fourthSlotIcons = [];
}
