namespace KRT.UI.TimedEvents.CommunityEvents;

/// <summary>A popup of a community event.</summary>
public interface KRTICommunityEventController : KRTIPresentableUIView
{
    /// <summary>The sound to play in place of the default one when the popup opens.</summary>
    KRTCommunityEventAudioType GetAlternativeWindowInAudioHook();
}
