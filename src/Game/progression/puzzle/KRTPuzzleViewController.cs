namespace KRT.UI;

/// <summary>The view behind the puzzle during its award animation. It holds the buttons for a completed puzzle.</summary>
public class KRTPuzzleViewController : KRTMultiLayoutUI<KRTPuzzleViewElements>, KRTIDimmableView
{
    public KRTBackgroundDimmer _dimmer = null!;

    public virtual KRTBackgroundDimmer? dimmer => _dimmer;

    public void SetCancelButtonAction(Action argAction) => ForEachLayout(e => e.cancelButton.Clicked.Add(argAction));

    public void SetPreviewButtonAction(Action argAction) => ForEachLayout(e => e.previewButton.Clicked.Add(argAction));

    public void SetButtonsVisiblity(bool argVisible, bool argAnimate) => ForEachLayout(e => e.SetButtonsVisiblity(argVisible, argAnimate));

    public virtual void ViewWillBeShown() => ForEachLayout(static e => e.Init());

    public virtual void ViewWasDismissed() => Object.Destroy();

    /// <summary>The back key is ignored: this view is dismissed together with the puzzle.</summary>
    public virtual bool HandleBackButtonPressed() => true;
}
