namespace KRT.UI.TimedEvents.CommunityEvents;

/// <summary>The popup that announces an upcoming community event.</summary>
public class KRTCommunityEventStartingSoonController : KRTCommunityEventControllerBase<KRTCommunityEventStartingSoonElements>;
