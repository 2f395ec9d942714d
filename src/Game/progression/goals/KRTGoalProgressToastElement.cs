/*
 * Holds the widgets, colours and toolbar offset of one goal progress toast as plain fields,
 * without logic.
 */
using KRT.UI;

namespace KRT.Goals;

/// <summary>Says how a goal goes on.</summary>
public class KRTGoalProgressToastElement : KRTToastElement
{
    public Label goalNumberLabel = null!;
    public Image[] colorImages = [];
    public KRTGoalColors goalColors = new();
    public Image? fourthSlotGoalImage;
    public float yOffsetFromToolbar = 40;
}
