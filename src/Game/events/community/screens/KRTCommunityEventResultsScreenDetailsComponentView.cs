/*
 * Fills two community event panels of the results screen in Init, both from the same active event,
 * and afterwards only passes updates on to the countdown. The results controller drives it through
 * the interface, whose other callbacks need no work here.
 */
using KRT.Common;
using KRT.Localization;
using KRT.TimedEvents;
using KRT.TimedEvents.CommunityEvents;

namespace KRT.UI.TimedEvents.CommunityEvents;

/// <summary>Shows the event's countdown and the helper ranking above the stats of the results screen.</summary>
public class KRTCommunityEventResultsScreenDetailsComponentView : Component, KRTResultsController.IModularContent
{
    public KRTTimedEventCountdownTimer countdownTimer = null!;
    public KRTCommunityEventRankingView rankingView = null!;

    public void Init(KRTResultsController argController)
    {
        // A missing library, manager or active event ends Init here, with both panels left
        // unfilled.
        if (KRTTimedEventLibraryManager.instance?.GetManager<KRTCommunityEventManager>()?.activeEvent is not { } active)
            return;
        countdownTimer.Init(active, $"<b>{KRTLocalization.Get(LocKey.KRT.COMMUNITY_EVENTS_HUB_TIME_LEFT)}</b> ");
        rankingView.Init(active);
    }

    public void ContainerWasShown(KRTResultsController argController) { }

    public void ContainerWillBeDismissed(KRTResultsController argController) { }

    public void ContainerWasDismissed(KRTResultsController argController) { }

    public void DoUpdate(KRTTimeVals argTimeVals) => countdownTimer.DoUpdate(argTimeVals);
}
