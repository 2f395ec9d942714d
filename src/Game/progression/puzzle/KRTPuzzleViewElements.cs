/*
 * Holds the buttons that KRTPuzzleViewController wires up through ForEachLayout, and shows or
 * hides their container.
 */
namespace KRT.UI;

/// <summary>One layout of the buttons below a completed puzzle.</summary>
public class KRTPuzzleViewElements : KRTMultiLayoutElementBase
{
    public KRTToggleableContainer buttonsContainer = null!;
    public KRTTextButton cancelButton = null!;
    public KRTTextButton previewButton = null!;

    /// <summary>
    /// ViewWillBeShown calls this, so the container is told to hide without animation before the
    /// view appears.
    /// </summary>
    public void Init() => SetButtonsVisiblity(argVisible: false, argAnimate: false);

    public void SetButtonsVisiblity(bool argVisible, bool argAnimate) => buttonsContainer.SetVisibility(argShow: argVisible, argAnimate);
}
