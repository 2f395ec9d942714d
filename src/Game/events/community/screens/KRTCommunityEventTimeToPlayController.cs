namespace KRT.UI.TimedEvents.CommunityEvents;

/// <summary>The popup that announces that a community event has started.</summary>
public class KRTCommunityEventTimeToPlayController : KRTCommunityEventControllerBase<KRTCommunityEventTimeToPlayElements>;
