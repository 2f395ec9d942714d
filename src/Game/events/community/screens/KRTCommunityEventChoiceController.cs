/*
 * Keeps the layouts of the choice popup in step: a click in one layout arrives here as an index,
 * and the new selection is applied to each layout.
 */
using KRT.TimedEvents.CommunityEvents;

namespace KRT.UI.TimedEvents.CommunityEvents;

/// <summary>The popup in which the player chooses a variant.</summary>
public class KRTCommunityEventChoiceController : KRTCommunityEventControllerBase<KRTCommunityEventChoiceElements>
{
    public override void Init(KRTLayout? argCurrentLayout, KRTLayout? argSupportedLayouts)
    {
        base.Init(argCurrentLayout, argSupportedLayouts);
        ForEachLayout(e => e.onVariantClicked += HandleVariantClicked);
    }

    private void HandleVariantClicked(int index, bool select)
    {
        KRTCommunityEventManager.PlayAudio(
            select ? KRTCommunityEventAudioType.PickChoiceCheckboxOn : KRTCommunityEventAudioType.PickChoiceCheckboxOff);
        // NONE matches no view, so deselecting clears the check marks and disables the done button
        // until the player picks again.
        ForEachLayout(e =>
        {
            e.SetSelectedVariant(select ? index : KRTCommunityEventChoiceElements.NONE);
            e.buttonDone.Interactable = select;
        });
    }
}
