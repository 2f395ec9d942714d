namespace KRT.UI.TimedEvents.CommunityEvents;

/// <summary>An event is about to begin.</summary>
public class KRTCommunityEventStartingSoonController : KRTCommunityEventControllerBase<KRTCommunityEventStartingSoonElements>;
