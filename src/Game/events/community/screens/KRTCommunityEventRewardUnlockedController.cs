namespace KRT.UI.TimedEvents.CommunityEvents;

/// <summary>
/// The popup that shows the rewards of a completed tier. Dismissing it shows the next one, until every completed tier has been announced.
/// </summary>
public class KRTCommunityEventRewardUnlockedController : KRTCommunityEventControllerBase<KRTCommunityEventRewardUnlockedElements>
{
    private bool didInitializeProperly;

    public override void Init(KRTLayout? argCurrentLayout, KRTLayout? argSupportedLayouts)
    {
        base.Init(argCurrentLayout, argSupportedLayouts);
        didInitializeProperly = SetupForNextUnlock();
        // The view is not on the view stack yet, and a destroyed view is never pushed.
        if (!didInitializeProperly)
            ViewWasDismissed();
    }

    public override void ViewWasDismissed()
    {
        base.ViewWasDismissed();
        if (didInitializeProperly)
            Manager?.ShowNextUnlockedPopupIfNeeded();
    }

    private bool SetupForNextUnlock()
    {
        if (Manager?.activeEvent is not { } active || active.GetTierForNextUnlockPopup() is not (>= 0 and var tier) ||
            active.GetSelectedVariant() is not { } side || tier >= side.tierRewards.Count)
            return false;
        ForEachLayout(e => e.SetRewardsToPreview(side.tierRewards[tier]));
        active.MarkUnlockedPopupShown(tier);
        return true;
    }
}
