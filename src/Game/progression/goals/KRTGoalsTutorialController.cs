using KRT.UI;

namespace KRT.Goals;

/// <summary>Explains the goals on a few pages, with one that is reached again and again.</summary>
public class KRTGoalsTutorialController : KRTPaginatedPopupController;
