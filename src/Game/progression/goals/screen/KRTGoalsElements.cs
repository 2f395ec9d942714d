using KRT.UI;

namespace KRT.Goals;

/// <summary>One layout of the goals view. Its arrays are indexed by goal slot.</summary>
public partial class KRTGoalsElements : KRTMultiLayoutElementBase
{
    public Label textCountdownTimer = null!;
    public Color bonusCompleteTimerTextAndProgressBarColor = Color.White;
    public CanvasGroup bonusIncompleteBackground = null!;
    public Image goalProgressBarBackground = null!;
    public ScrollView goalScrollRect = null!;
    public SceneObject[] goalIncompleteParents = [];
    public CanvasGroup[] goalCompleteParents = [];
    public Transform[] goalCompleteCheckmarks = [];
    public Image[] goalCompleteRadialGlows = [];
    public Image[] goalCompleteStarGlows = [];
    public SceneObject bonusIncompleteParent = null!;
    public Label bonusIncompleteAmountText = null!;
    public CanvasGroup bonusCompleteParent = null!;
    public Label bonusCompleteAmountText = null!;
    public Transform bonusCoinIconTransform = null!;
    public Image bonusCompleteRadialGlow = null!;
    public Image bonusCompleteStarGlow = null!;
    public KRTGoalView[] goalViews = [];
    public KRTTextButton buttonDone = null!;
    public Button? infoButton;
}
