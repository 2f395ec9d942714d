namespace KRT.UI;

/// <summary>Lies behind the puzzle while it is shown after a win, and offers what to do with a finished picture.</summary>
public class KRTPuzzleViewController : KRTMultiLayoutUI<KRTPuzzleViewElements>, KRTIDimmableView
{
    public KRTBackgroundDimmer _dimmer = null!;

    public virtual KRTBackgroundDimmer? dimmer => _dimmer;

    public void SetCancelButtonAction(Action argAction) => ForEachLayout(e => e.cancelButton.Clicked.Add(argAction));

    public void SetPreviewButtonAction(Action argAction) => ForEachLayout(e => e.previewButton.Clicked.Add(argAction));

    public void SetButtonsVisiblity(bool argVisible, bool argAnimate) => ForEachLayout(e => e.SetButtonsVisiblity(argVisible, argAnimate));

    public virtual void ViewWillBeShown() => ForEachLayout(static e => e.Init());

    public virtual void ViewWasDismissed() => Object.Destroy();

    /// <summary>It goes with the puzzle.</summary>
    public virtual bool HandleBackButtonPressed() => true;
}
