/*
 * Shows the deal number in one layout and positions it. The controller calls
 * OnRectTransformSizeChanged once it has resized the element, and alignment and inset are worked
 * out there. Visibility has two independent switches: the label's Enabled flag and the sliding
 * container.
 */
using KRT.Common;
using KRT.UI;

namespace Wendrel;

/// <summary>One layout of the numbered deal label.</summary>
public class WendrelNumberedDealLabelElement : KRTMultiLayoutElementBase
{
    // Phones with a long aspect ratio have rounded corners, so the label is inset from them.
    private const float ANDROID_ASPECT_RATIO_CUTOFF_FOR_ROUNDED_CORNER_FIX = 1.8888888f,
        ANDROID_LABEL_LEFT_OFFSET_FOR_ROUNDED_CORNER_FIX = 100;

    public Label label = null!;
    public KRTToggleableContainer toggleContainer = null!;

    public void SetNumberedDealText(string argText) => label.Text = argText;

    public void SetLabelVisibility(bool argVisible) => label.Enabled = argVisible;

    public void SetToggleVisibility(bool argVisible, bool argAnimate) => toggleContainer.SetVisibility(argShow: argVisible, argAnimate);

    public void UpdatePosition(bool argRightHanded) => label.Align = argRightHanded ? Align.Right : Align.Left;

    public void OnRectTransformSizeChanged()
    {
        // Tablets get this alignment too, as it comes before their early return; portrait keeps
        // the current one.
        if (KRTUIManager.isLandscape)
            UpdatePosition(KRTGameManagerBase.instance.IsRightHandMode());
        if (KRTUIManager.instance.isTablet)
            return;
        // In landscape, 2400 by 1080 gives 2.22 and is inset, while 1920 by 1080 gives 1.78 and is
        // not.
        if (KRTUIManager.isPortrait || (float)Window.Width / Window.Height > ANDROID_ASPECT_RATIO_CUTOFF_FOR_ROUNDED_CORNER_FIX)
            label.Rect.LowOffset = label.Rect.LowOffset with { X = ANDROID_LABEL_LEFT_OFFSET_FOR_ROUNDED_CORNER_FIX };
    }
}
