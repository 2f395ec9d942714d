using KRT.UI;

namespace KRT.Goals;

/// <summary>Positions goal toasts: scaled to the toolbar's width, above the bottom bars.</summary>
internal static class KRTGoalToastPlace
{
    public static void StandOnToolbar(KRTToastElement toast, float offset)
    {
        KRTUIManager ui = KRTUIManager.instance;
        float scale = ui.toolBar!.GetWidth() / toast.Rect.Width;
        toast.Rect.LocalScale = new Vector3(scale, scale, 1);
        // The element is as tall as the window and is scaled about its center, so the toast's offset compensates for the scale.
        float middle = toast.Rect.Height / 2, height = ui.GetBottomBarHeight() + offset;
        RectTransform area = toast.clickableArea.Rect;
        area.AnchoredPosition = area.AnchoredPosition with { Y = middle + (height - middle) / scale };
    }
}
