namespace KRT.UI.DailyChallenges;

/// <summary>The month's small calendar after a win. The steps of the celebration show it; nothing can close it.</summary>
public class KRTDailyChallengesEndGameCalendarController
    : KRTMultiLayoutUI<KRTDailyChallengesEndGameCalendarElements>, KRTIPresentableUIView
{
    public bool HandleBackButtonPressed() => true;

    public void ViewWasDismissed() => ForEachLayout(static e => e.UnloadResources());

    public override KRTPresentationParams? GetPresentationParams() => currentlyDisplayedElement.GetPresentationParams();

    public override Transform? GetPresentationTarget() => currentlyDisplayedElement.GetPresentationTarget();
}
