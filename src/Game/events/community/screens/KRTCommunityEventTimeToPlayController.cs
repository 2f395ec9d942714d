namespace KRT.UI.TimedEvents.CommunityEvents;

/// <summary>An event has begun.</summary>
public class KRTCommunityEventTimeToPlayController : KRTCommunityEventControllerBase<KRTCommunityEventTimeToPlayElements>;
