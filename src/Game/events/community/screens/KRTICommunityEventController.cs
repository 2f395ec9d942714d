namespace KRT.UI.TimedEvents.CommunityEvents;

/// <summary>A screen of a community event.</summary>
public interface KRTICommunityEventController : KRTIPresentableUIView
{
    /// <summary>What is heard in place of the usual sound when it opens.</summary>
    KRTCommunityEventAudioType GetAlternativeWindowInAudioHook();
}
