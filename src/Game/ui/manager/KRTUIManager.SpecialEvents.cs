/*
 * Shows the popups of a special event and holds the event's toolbar. ShowSpecialEventsUI checks
 * eligibility, picks a template by popup kind, fills the popup, pauses the gameplay timer and
 * shows it. The toolbar is left to subclasses, as its setup method is empty here.
 */
using KRT.Common;
using KRT.SpecialEvents;
using PopUpType = KRT.UI.KRTSpecialEventsController.SpecialEventsPopUpType;

namespace KRT.UI;

// Special events (journeys, to the player): their toolbar and popups.
public abstract partial class KRTUIManager
{
    public KRTSpecialEventToolbarController? specialEventToolbar { get; protected set; }

    /// <summary>The most recently shown popup.</summary>
    public KRTSpecialEventsController? specialEventsController { get; private set; }

    /// <summary>Sets up the special event's toolbar button.</summary>
    public virtual void SetupSpecialEventToolbar(KRTSpecialEventData argEvent) { }

    public virtual void ShowSpecialEventsUI(KRTSpecialEventData argEvent, PopUpType argKind)
    {
        if (!KRTSpecialEventsManager.instance.IsEligibleForSpecialEvents)
        {
            KRTLogger.LogErrorFormat("Attempting to call ShowSpecialEventsUI({0}) while ineligible for Special Events", argKind);
            return;
        }
        // Souvenir, for example, uses the message popup template and NewEvent the full one. A kind
        // not listed throws before the assignment, so the previous popup stays in the property.
        specialEventsController = InstantiateMultiLayoutUI<KRTSpecialEventsController>(argKind switch
        {
            PopUpType.ComingSoon or PopUpType.NewEvent or PopUpType.ActiveEvent => templateDefs.specialEventsPath,
            PopUpType.Souvenir or PopUpType.NextEvent or PopUpType.NextEventInfo => templateDefs.specialEventsMessagePopupPath,
            _ => throw new ArgumentOutOfRangeException(nameof(argKind), argKind, "popUpType"),
        });
        // Returning here leaves the timer running, since no popup would be there to cover the
        // game.
        if (specialEventsController is not { } popup)
            return;
        popup.SetupPopup(argEvent, argKind);
        gameManager.PauseGameplayTimer();
        ShowView(popup);
    }
}
