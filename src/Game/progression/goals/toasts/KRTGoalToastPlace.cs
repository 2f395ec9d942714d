using KRT.UI;

namespace KRT.Goals;

/// <summary>Goal toasts stand above whatever lies at the foot of the table.</summary>
internal static class KRTGoalToastPlace
{
    public static void StandOnToolbar(KRTToastElement toast, float offset)
    {
        RectTransform area = toast.clickableArea.Rect;
        area.AnchoredPosition = area.AnchoredPosition with { Y = KRTUIManager.instance.GetBottomBarHeight() + offset };
    }
}
