using KRT.UI;

namespace KRT.Goals;

/// <summary>Today's goals, what they bring, and how long they last.</summary>
public class KRTGoalsController : KRTMultiLayoutUI<KRTGoalsElements>
{
    public bool onlyDimTablet = true;
    public KRTBackgroundDimmer dimmer = null!;
}
