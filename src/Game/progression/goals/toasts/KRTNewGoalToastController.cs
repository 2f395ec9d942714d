using KRT.Audio;
using KRT.UI;

namespace KRT.Goals;

/// <summary>The toast that announces new goals, collapses and flies to the toolbar's goals button. It ignores taps.</summary>
public class KRTNewGoalToastController : KRTToastController
{
    public override void ViewWillBeShown()
    {
        base.ViewWillBeShown();
        KRTCoreAudioHooks.instance.newGoalsNotify.PlayNullCheck();
    }

    public override void ViewWasShown()
    {
        base.ViewWasShown();
        (currentlyDisplayedElement as KRTNewGoalToastElement)?.StartAnimatingAfterDelay();
    }

    public override void HandleScreenSizeChanged(KRTLayout argNewLayout)
    {
        base.HandleScreenSizeChanged(argNewLayout);
        ForEachLayout<KRTNewGoalToastElement>(static element => element.CleanUpAnimations());
    }
}
