/*
 * Holds one audio hook per community event sound and maps the audio type enum onto them. The field
 * initializers call the load delegate for each hook while the object is being constructed, so
 * GetHook only picks from hooks already requested.
 */
using KRT.Audio;

namespace KRT.UI.TimedEvents.CommunityEvents;

/// <summary>The audio hooks of community events, loaded on first use.</summary>
public sealed class KRTCommunityEventAudioHooks(Func<string, KRTAudioHook> load)
{
    /// <summary>
    /// The field's own name is the key passed to load, so renaming a field also changes which hook
    /// is requested.
    /// </summary>
    public KRTAudioHook pickChoiceCheckboxOn = load(nameof(pickChoiceCheckboxOn));

    public KRTAudioHook pickChoiceCheckboxOff = load(nameof(pickChoiceCheckboxOff));

    public KRTAudioHook pickChoiceConfirmation = load(nameof(pickChoiceConfirmation));

    public KRTAudioHook hubWindowIn = load(nameof(hubWindowIn));

    public KRTAudioHook endPopupWindowIn = load(nameof(endPopupWindowIn));

    public KRTAudioHook endPopupCustomize = load(nameof(endPopupCustomize));

    /// <summary>
    /// None and unlisted values give null, which the caller must handle.
    /// </summary>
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
