/*
 * Fills the choice views from the active event's variants and reports the player's pick to the
 * manager. A click only triggers onVariantClicked; the check marks change when the controller
 * answers with SetSelectedVariant, and the done handler reads the pick back from them.
 */
using KRT.Common;
using KRT.TimedEvents.CommunityEvents;

namespace KRT.UI.TimedEvents.CommunityEvents;

/// <summary>One layout of the choice popup. It shows as many variants as it has choice views.</summary>
public class KRTCommunityEventChoiceElements : KRTCommunityEventElementsBase
{
    /// <summary>
    /// Lies below the first valid index, so SetSelectedVariant(NONE) deselects each view.
    /// </summary>
    public const int NONE = -1;

    private KRTCommunityEventData? eventData;

    public KRTCommunityEventChoiceItemView[] choiceViews = [];

    /// <summary>Passes the variant's index and whether to select it.</summary>
    public KRTEvent<int, bool> onVariantClicked { get; set; } = new();

    public override KRTCommunityEventPopupType popupType => KRTCommunityEventPopupType.Choice;

    public override void Init()
    {
        base.Init();
        eventData = ActiveEvent;
        // With three variants and two views this is 2, and the third variant is not shown; without
        // an active event it is 0.
        int sides = Math.Min(eventData?.GetVariants().Count ?? 0, choiceViews.Length);
        for (int i = 0; i < choiceViews.Length; i++)
        {
            KRTCommunityEventChoiceItemView view = choiceViews[i];
            // The lambda needs a copy for each pass, because the loop variable is shared and would
            // equal choiceViews.Length by the time of a click.
            int index = i;
            view.Object.Active = i < sides;
            if (i < sides)
                view.Init(eventData!.GetVariants()[i], () => onVariantClicked.Trigger(index, !view.IsSelected));
        }
        // With no variant shown there is nothing to pick, so the button is enabled at once and the
        // player can still leave the popup.
        _buttonDone.Interactable = sides == 0;
    }

    public void SetSelectedVariant(int index)
    {
        for (int i = 0; i < choiceViews.Length; i++)
            choiceViews[i].SetSelected(i == index);
    }

    public override void HandleDoneButtonClicked()
    {
        base.HandleDoneButtonClicked();
        if (eventData is null || Manager is not { } manager)
            return;
        // No view is selected when none was shown; the manager then receives an empty id.
        KRTCommunityEventVariant? chosen = Array.Find(choiceViews, static view => view.IsSelected)?.variant;
        manager.OnVariantChosen(chosen?.variantId ?? "");
        manager.AttemptToShowNextPopupInQueue(true);
    }

    public override void PlayDoneButtonAudio() => KRTCommunityEventManager.PlayAudio(KRTCommunityEventAudioType.PickChoiceConfirmation);

    public override void Unload()
    {
        foreach (KRTCommunityEventChoiceItemView view in choiceViews)
            view.resources.Unload();
    }
}
