using KRT.Audio;

namespace KRT.UI.TimedEvents.CommunityEvents;

/// <summary>The sounds of community events, loaded when the first one is on.</summary>
public sealed class KRTCommunityEventAudioHooks(Func<string, KRTAudioHook> load)
{
    public KRTAudioHook pickChoiceCheckboxOn { get; } = load(nameof(pickChoiceCheckboxOn));

    public KRTAudioHook pickChoiceCheckboxOff { get; } = load(nameof(pickChoiceCheckboxOff));

    public KRTAudioHook pickChoiceConfirmation { get; } = load(nameof(pickChoiceConfirmation));

    public KRTAudioHook hubWindowIn { get; } = load(nameof(hubWindowIn));

    public KRTAudioHook endPopupWindowIn { get; } = load(nameof(endPopupWindowIn));

    public KRTAudioHook endPopupCustomize { get; } = load(nameof(endPopupCustomize));

    public KRTAudioHook? GetHook(KRTCommunityEventAudioType type) => type switch
    {
        KRTCommunityEventAudioType.PickChoiceCheckboxOn => pickChoiceCheckboxOn,
        KRTCommunityEventAudioType.PickChoiceCheckboxOff => pickChoiceCheckboxOff,
        KRTCommunityEventAudioType.PickChoiceConfirmation => pickChoiceConfirmation,
        KRTCommunityEventAudioType.HubPopupWindowIn => hubWindowIn,
        KRTCommunityEventAudioType.EndPopupWindowIn => endPopupWindowIn,
        KRTCommunityEventAudioType.EndPopupCustomize => endPopupCustomize,
        _ => null,
    };
}
