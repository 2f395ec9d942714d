/*
 * Runs a tutorial of two steps over the real toolbar. Init shows the toolbar with the first text;
 * the first tap hides it and changes the text, and the second brings it back and dismisses the
 * view. Each tap ends by invoking the optional advance callback, and a change of window size ends
 * the tutorial early without invoking it.
 */
using KRT.Localization;

namespace KRT.UI;

/// <summary>The first-time (FTUE) tutorial that shows, in two taps, how the toolbar slides out and back in.</summary>
public class KRTToolbarFTUEController : KRTMultiLayoutUI<KRTToolbarFTUEElements>, KRTIPopup
{
    public enum TutorialSteps { Stage1, Stage2 }

    /// <summary>
    /// May stay null; setting it again replaces the previous callback.
    /// </summary>
    private Action? advanceCallback;

    public LocString textStage1 = null!;
    public LocString textStage2 = null!;

    public TutorialSteps currentStep { get; private set; }

    public override void Init(KRTLayout? argCurrentLayout, KRTLayout? argSupportedLayouts)
    {
        base.Init(argCurrentLayout, argSupportedLayouts);
        KRTUIManager.instance.SetToolbarShowing(true);
        currentlyDisplayedElement.SetDisplayText(textStage1.Get());
        currentlyDisplayedElement.SetAdvanceAreaCallback(HandleTargetAreaTapped);
    }

    /// <summary>Dismisses the tutorial: it was laid out for the previous window size.</summary>
    public override void HandleScreenSizeChanged(KRTLayout argNewLayout) => KRTUIManager.instance.DismissView(this);

    public void SetFTUEAdvancedCallback(Action argAction) => advanceCallback = argAction;

    public void SetScreenDarkeningHeight(float argHeight) => currentlyDisplayedElement.SetDarkeningScreenHeight(argHeight);

    public virtual void ViewWasDismissed() => Object.Destroy();

    public virtual bool HandleBackButtonPressed() => true;

    private void HandleTargetAreaTapped()
    {
        if (currentStep == TutorialSteps.Stage1)
        {
            currentlyDisplayedElement.SetDisplayText(textStage2.Get());
            KRTUIManager.instance.SetToolbarShowing(false);
            currentStep = TutorialSteps.Stage2;
        }
        else
        {
            KRTUIManager.instance.SetToolbarShowing(true);
            KRTUIManager.instance.DismissView(this);
        }
        // Runs after the step's changes, so the callback finds currentStep at Stage2 on both taps
        // and cannot tell them apart by it.
        advanceCallback?.Invoke();
    }
}
