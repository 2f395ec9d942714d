/*
 * Loads the tier's preview sprite and opens the full reward preview on a click, handing it
 * WillClosePopup for both of its callbacks.
 */
using KRT.TimedEvents.CommunityEvents;

namespace KRT.UI.TimedEvents.CommunityEvents;

/// <summary>One layout of the reward unlocked popup.</summary>
public class KRTCommunityEventRewardUnlockedElements : KRTCommunityEventElementsBase
{
    private KRTCommunityEventTierRewards? rewards;

    public KRTTextButton previewButton = null!;
    public KRTCommunityEventTextureLoader resources = null!;

    public override KRTCommunityEventPopupType popupType => KRTCommunityEventPopupType.RewardUnlocked;

    public override void Init()
    {
        base.Init();
        // The handler reads rewards at click time, so SetRewardsToPreview may run after Init;
        // until then the preview gets an empty list.
        previewButton.Clicked.Set(() =>
            KRTCommunityEventManager.PreviewRewards(rewards?.GetAllDefinitionsForRewards() ?? [], WillClosePopup, WillClosePopup));
    }

    public void SetRewardsToPreview(KRTCommunityEventTierRewards rewards)
    {
        this.rewards = rewards;
        resources.Load([rewards.GetPreviewDefinitionForRewards()]);
    }

    public override void Unload() => resources.Unload();
}
