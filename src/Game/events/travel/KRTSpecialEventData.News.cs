using KRT.Common;

namespace KRT.SpecialEvents;

// Tracks which popups and messages were shown for a special event, so that each appears only once.
public sealed partial class KRTSpecialEventData
{
    private bool hasShownComingSoonPopup, hasShownNextEventPopup, hasShownNewEventPopup, hasShownSouvenirPopup,
        hasChosenClassicOnNewDealPopup, hasParticipatedInEvent;

    /// <summary>Whether the playfield button has shown its first message for this event.</summary>
    public bool hasShownFirstMessage { get; set; }

    private static bool AreEventsEnabledByUser => KRTSpecialEventsManager.instance.specialEventsEnabledByUser;

    public bool ShouldShowComingSoonPrompt() =>
        AreEventsEnabledByUser && currentEventStatus == KRTSpecialEventStatus.Upcoming && !hasShownComingSoonPopup;

    public void ComingSoonPopupShown() => hasShownComingSoonPopup = true;

    public bool ShouldShowNewEventPrompt() =>
        AreEventsEnabledByUser && currentEventStatus == KRTSpecialEventStatus.Active && !hasShownNewEventPopup;

    public void NewEventPopupShown() => hasShownNewEventPopup = hasShownComingSoonPopup = true;

    public bool ShouldShowSouvenirPopup() => AreEventsEnabledByUser && IsEventCompleted() && !hasShownSouvenirPopup;

    public void SouvenirPopupShown() => hasShownSouvenirPopup = true;

    public bool GetSouvenirPopupShown() => hasShownSouvenirPopup;

    /// <summary>A participant gets the next event popup as soon as this event is completed or has ended.</summary>
    public bool ShouldShowNextEventPopup() =>
        AreEventsEnabledByUser && hasParticipatedInEvent && !hasShownNextEventPopup &&
        KRTSpecialEventsManager.instance.GetNextEvent() is not null &&
        (IsEventCompleted() || (eventEndDate <= KRTDateTime.Now && currentEventStatus == KRTSpecialEventStatus.Inactive));

    public void NextEventPopupShown() => hasShownNextEventPopup = true;

    public void ParticipatedInEvent() => hasParticipatedInEvent = true;

    public bool HasUserParticipatedInEvent() => hasParticipatedInEvent;

    public bool ShouldShowNewDealPrompt() => !hasChosenClassicOnNewDealPopup;

    public void NewDealPromptChoseClassic() => hasChosenClassicOnNewDealPopup = true;
}
