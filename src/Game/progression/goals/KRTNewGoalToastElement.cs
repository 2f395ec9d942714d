using KRT.UI;

namespace KRT.Goals;

/// <summary>One layout of the toast for new goals. Its parts move one by one.</summary>
public class KRTNewGoalToastElement : KRTToastElement
{
    public Transform checkImageTransform = null!;
    public Transform maskContainer = null!;
    public Transform textBar = null!;
    public Transform checkCircle = null!;
    public float yOffsetFromToolbar = 40;
}
