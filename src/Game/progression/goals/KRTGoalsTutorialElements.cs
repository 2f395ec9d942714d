using KRT.UI;

namespace KRT.Goals;

/// <summary>One layout of the explanation.</summary>
public class KRTGoalsTutorialElements : KRTPaginatedPopupElements
{
    public KRTGoalView goalView = null!;
    public SceneObject[] goalIncompleteParents = [];
    public CanvasGroup[] goalCompleteParents = [];
    public Transform[] goalCompleteCheckmarks = [];

    /// <summary>The cell that is checked for show.</summary>
    public int ANIMATED_GOAL_INDEX;
}
