namespace KRT.UI.TimedEvents.CommunityEvents;

/// <summary>The hub popup: the community's progress and the player's helper ranking.</summary>
public class KRTCommunityEventHubController : KRTCommunityEventControllerBase<KRTCommunityEventHubElements>
{
    public override KRTCommunityEventAudioType GetAlternativeWindowInAudioHook() => KRTCommunityEventAudioType.HubPopupWindowIn;

    public override void ViewWasShown()
    {
        currentlyDisplayedElement.rewardView.AnimateToLatestServerValue(null);
        // The hidden layouts show the new total at once.
        ForEachLayout(e =>
        {
            if (e != currentlyDisplayedElement)
                e.rewardView.Refresh();
        });
    }
}
