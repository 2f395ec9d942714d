namespace KRT.UI.TimedEvents.CommunityEvents;

/// <summary>How far the community has come, and how much the player has helped.</summary>
public class KRTCommunityEventHubController : KRTCommunityEventControllerBase<KRTCommunityEventHubElements>
{
    public override KRTCommunityEventAudioType GetAlternativeWindowInAudioHook() => KRTCommunityEventAudioType.HubPopupWindowIn;

    public override void ViewWasShown() => currentlyDisplayedElement.rewardView.AnimateToLatestServerValue(null);
}
