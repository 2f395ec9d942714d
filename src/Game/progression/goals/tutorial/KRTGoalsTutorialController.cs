using KRT.Localization;
using KRT.UI;

namespace KRT.Goals;

/// <summary>Explains the goals on a few pages, with one that is reached again and again.</summary>
public class KRTGoalsTutorialController : KRTPaginatedPopupController
{
    /// <summary>What the example asks for.</summary>
    public virtual void SetGoalDescription(LocString argText) => SetGoalDescText(argText.Get());

    public void SetGoalDescText(string argText) =>
        ForEachLayout<KRTGoalsTutorialElements>(e => e.goalView.OverrideGoalDescText(argText, argText));

    public override void HandleScreenSizeChanged(KRTLayout argNewLayout)
    {
        StopTutorialAnimation();
        base.HandleScreenSizeChanged(argNewLayout);
        StartTutorialAnimation();
    }

    public override void ViewWasShown()
    {
        base.ViewWasShown();
        KRTGoalsManager.instance?.OnGoalsTutorialWasShown();
        StartTutorialAnimation();
    }

    public override void ViewWasDismissed()
    {
        StopTutorialAnimation();
        base.ViewWasDismissed();
    }

    private void StartTutorialAnimation() => (currentlyDisplayedElement as KRTGoalsTutorialElements)?.StartAnimation();

    private void StopTutorialAnimation() => (currentlyDisplayedElement as KRTGoalsTutorialElements)?.StopAnimation();
}
