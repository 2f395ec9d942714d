using KRT.SpecialEvents;

namespace KRT.UI;

// Travel events: their button beside the table and their boxes.
public abstract partial class KRTUIManager
{
    public KRTSpecialEventToolbarController? specialEventToolbar { get; protected set; }

    /// <summary>Brings the button of an event to the table.</summary>
    public virtual void SetupSpecialEventToolbar(KRTSpecialEventData argEvent) { }

    public virtual void ShowSpecialEventsUI(KRTSpecialEventData data) { }

    public virtual void ShowSpecialEventSouvenirPopup(KRTSpecialEventData data) { }
}
