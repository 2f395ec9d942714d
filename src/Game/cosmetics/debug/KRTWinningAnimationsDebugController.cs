using ButtonType = KRT.UI.KRTWinningAnimationsDebugElements.ButtonType;

namespace KRT.UI;

/// <summary>A debug view for stepping through the winning animations. The caller supplies the button actions.</summary>
public class KRTWinningAnimationsDebugController : KRTMultiLayoutUI<KRTWinningAnimationsDebugElements>, KRTIPresentableUIView
{
    public void SetButtonAction(ButtonType argType, Action argAction) => ForEachLayout(e => e.SetButtonAction(argType, argAction));

    public void SetButtonText(ButtonType argType, string argText) => ForEachLayout(e => e.SetButtonText(argType, argText));

    public void SetAnimationName(string argName) => ForEachLayout(e => e.SetAnimationName(argName));

    /// <summary>Sets the progress bar, from 0 to 1.</summary>
    public void SetAnimationProgress(float argProgress) => ForEachLayout(e => e.SetAnimationProgress(argProgress));

    public virtual bool HandleBackButtonPressed()
    {
        currentlyDisplayedElement.InvokeButtonAction(ButtonType.Exit);
        return true;
    }
}
