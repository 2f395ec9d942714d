/*
 * Marks the active event's end popup as seen during Init and plays the window sound once the popup
 * is shown.
 */
using KRT.TimedEvents.CommunityEvents;

namespace KRT.UI.TimedEvents.CommunityEvents;

/// <summary>The end popup of a community event. Showing it unlocks every reward.</summary>
public class KRTCommunityEventEndController : KRTCommunityEventControllerBase<KRTCommunityEventEndElements>
{
    public override void Init(KRTLayout? argCurrentLayout, KRTLayout? argSupportedLayouts)
    {
        // This has to come first: it runs the layouts' Init, which chooses the texts by
        // hasShownEventEndPopup, before the event is marked below.
        base.Init(argCurrentLayout, argSupportedLayouts);
        if (Manager is { activeEvent: { } active } manager)
            manager.MarkDidSeeEventEndPopupForEvent(active);
    }

    public override KRTCommunityEventAudioType GetAlternativeWindowInAudioHook() => KRTCommunityEventAudioType.EndPopupWindowIn;

    public override void ViewWasShown() => KRTCommunityEventManager.PlayAudio(KRTCommunityEventAudioType.EndPopupWindowIn);
}
