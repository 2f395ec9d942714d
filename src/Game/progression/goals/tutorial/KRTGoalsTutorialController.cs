using KRT.Localization;
using KRT.UI;

namespace KRT.Goals;

/// <summary>The goals tutorial: a paginated popup with an example goal that is completed in a loop.</summary>
public class KRTGoalsTutorialController : KRTPaginatedPopupController
{
    /// <summary>Sets the example goal's description.</summary>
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
        KRTGoalsManager.instance.OnGoalsTutorialWasShown();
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
