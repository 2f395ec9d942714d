/*
 * Hands the active event to the title, reward, countdown and ranking views of the hub; afterwards
 * DoUpdate drives the countdown and Unload releases the reward view.
 */
using KRT.Common;

namespace KRT.UI.TimedEvents.CommunityEvents;

/// <summary>One layout of the hub popup.</summary>
public class KRTCommunityEventHubElements : KRTCommunityEventElementsBase
{
    public Label titleLabel = null!;
    public KRTCommunityEventRewardGroupView rewardView = null!;
    public KRTTimedEventCountdownTimer countdownTimer = null!;
    public KRTCommunityEventRankingView rankingView = null!;

    public override KRTCommunityEventPopupType popupType => KRTCommunityEventPopupType.Hub;

    public override void Init()
    {
        base.Init();
        // The base call has already connected the done button, so the popup can be closed even
        // when no event is active.
        if (ActiveEvent is not { } active)
            return;
        titleLabel.Text = active.GetSelectedVariantName();
        rewardView.Init(active);
        countdownTimer.Init(active, "");
        rankingView.Init(active);
    }

    public override void DoUpdate(KRTTimeVals argTimeVals) => countdownTimer.DoUpdate(argTimeVals);

    public override void Unload() => rewardView.Unload();
}
