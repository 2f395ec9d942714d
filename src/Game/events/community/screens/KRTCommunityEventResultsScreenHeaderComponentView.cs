/*
 * Fills the reward tiers in Init, animates new progress once the container is shown and releases
 * the tier sprites only after it was dismissed.
 */
using KRT.Common;
using KRT.TimedEvents;
using KRT.TimedEvents.CommunityEvents;

namespace KRT.UI.TimedEvents.CommunityEvents;

/// <summary>Shows the event's reward tiers in place of the results screen's header.</summary>
public class KRTCommunityEventResultsScreenHeaderComponentView : Component, KRTResultsController.IModularContent
{
    public KRTCommunityEventRewardGroupView rewardView = null!;

    public void Init(KRTResultsController argController)
    {
        // Runs before the event check, so the puzzle piece timer is turned off even without an
        // active event.
        argController.SetPuzzlePieceTimerEnabled(false);
        if (KRTTimedEventLibraryManager.instance?.GetManager<KRTCommunityEventManager>()?.activeEvent is { } active)
            rewardView.Init(active);
    }

    public void ContainerWasShown(KRTResultsController argController) => rewardView.AnimateToLatestServerValue(null);

    public void ContainerWillBeDismissed(KRTResultsController argController) { }

    public void ContainerWasDismissed(KRTResultsController argController) => rewardView.Unload();

    public void DoUpdate(KRTTimeVals argTimeVals) { }
}
