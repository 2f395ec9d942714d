using KRT.UI;

namespace Wendrel;

/// <summary>Shows the number of a numbered deal on the table's background.</summary>
public class WendrelNumberedDealLabelController : KRTMultiLayoutUI<WendrelNumberedDealLabelElement>, KRTIPersistentUI
{
    public void SetNumberedDealText(string argText) => ForEachLayout(e => e.SetNumberedDealText(argText));

    public void SetLabelVisibility(bool argVisible) => ForEachLayout(e => e.SetLabelVisibility(argVisible));

    /// <summary>Slides the label in or out for each orientation. In portrait it makes room for the toolbar.</summary>
    public void SetToggleVisibility(bool argPortraitVisibility, bool argLandscapeVisibility, bool argShouldAnimate) => ForEachLayout(e =>
    {
        if (e.layoutType.IsOrientationMatch(KRTLayout.LayoutOrientations.Portrait))
            e.SetToggleVisibility(argVisible: argPortraitVisibility, argAnimate: argShouldAnimate);
        if (e.layoutType.IsOrientationMatch(KRTLayout.LayoutOrientations.Landscape))
            e.SetToggleVisibility(argVisible: argLandscapeVisibility, argAnimate: argShouldAnimate);
    });

    /// <summary>In landscape the label may use the full height.</summary>
    public override void UpdateRectTransformSize(KRTIMultiLayoutElementFull argElement)
    {
        base.UpdateRectTransformSize(argElement);
        if (argElement.constrainToSafeArea && KRTUIManager.isLandscape)
        {
            Rect.LowOffset = Rect.LowOffset with { Y = 0 };
            Rect.HighOffset = Rect.HighOffset with { Y = 0 };
        }
        (argElement as WendrelNumberedDealLabelElement)?.OnRectTransformSizeChanged();
    }
}
