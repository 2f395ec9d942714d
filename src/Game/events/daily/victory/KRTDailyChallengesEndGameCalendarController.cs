namespace KRT.UI.DailyChallenges;

/// <summary>
/// The small calendar shown after a daily challenge win. The winning sequences show and hide it; the player cannot dismiss it.
/// </summary>
public class KRTDailyChallengesEndGameCalendarController
    : KRTMultiLayoutUI<KRTDailyChallengesEndGameCalendarElements>, KRTIPresentableUIView
{
    public bool HandleBackButtonPressed() => true;

    public void ViewWasDismissed() => ForEachLayout(static e => e.UnloadResources());

    public override KRTPresentationParams? GetPresentationParams() => currentlyDisplayedElement.GetPresentationParams();

    public override Transform? GetPresentationTarget() => currentlyDisplayedElement.GetPresentationTarget();
}
