/*
 * Selects the hook that KRTCommunityEventAudioHooks.GetHook returns; None, the default, selects
 * none.
 */
namespace KRT.UI.TimedEvents.CommunityEvents;

public enum KRTCommunityEventAudioType
{
    None, PickChoiceCheckboxOn, PickChoiceCheckboxOff, PickChoiceConfirmation, HubPopupWindowIn, EndPopupWindowIn, EndPopupCustomize,
}
