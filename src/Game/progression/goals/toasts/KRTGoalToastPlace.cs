using KRT.UI;

namespace KRT.Goals;

/// <summary>Goal toasts are scaled to the toolbar's width and stand above whatever lies at the foot of the table.</summary>
internal static class KRTGoalToastPlace
{
    public static void StandOnToolbar(KRTToastElement toast, float offset)
    {
        KRTUIManager ui = KRTUIManager.instance;
        float scale = ui.toolBar!.GetWidth() / toast.Rect.Width;
        toast.Rect.LocalScale = new Vector3(scale, scale, 1);
        // The element is as high as the window and is scaled about its middle, which must not move the toast off its height.
        float middle = toast.Rect.Height / 2, height = ui.GetBottomBarHeight() + offset;
        RectTransform area = toast.clickableArea.Rect;
        area.AnchoredPosition = area.AnchoredPosition with { Y = middle + (height - middle) / scale };
    }
}
