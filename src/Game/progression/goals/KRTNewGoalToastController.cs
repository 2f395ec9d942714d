using KRT.UI;

namespace KRT.Goals;

/// <summary>Tells of new goals; at the end its sign flies to the toolbar's button.</summary>
public class KRTNewGoalToastController : KRTToastController;
