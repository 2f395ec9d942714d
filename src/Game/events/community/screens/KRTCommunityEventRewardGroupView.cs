/*
 * Builds one item view per tier and moves them from the total the player last saw to the latest
 * cached one. Init draws the old state; AnimateToLatestServerValue then plays each completion in
 * turn and ends with a Refresh for the new state. RefreshItemsForProgress sets curInProgressView,
 * which the percentage label and the completion animation both act on, so it has to run before
 * either. Unload stops the items' animations and releases their sprites.
 */
using KRT.TimedEvents.CommunityEvents;
using KRT.Timer;
using TierState = KRT.UI.TimedEvents.CommunityEvents.KRTCommunityEventRewardItemView.State;

namespace KRT.UI.TimedEvents.CommunityEvents;

/// <summary>
/// Shows an event's tiers side by side with the selected variant's rewards, and animates the progress made since it was last viewed.
/// </summary>
public class KRTCommunityEventRewardGroupView : Component
{
    private readonly List<KRTCommunityEventRewardItemView> rewardItems = [];
    private KRTCommunityEventData? eventData;
    private KRTCommunityEventRewardItemView? curInProgressView;

    public SceneObject rewardItemContainer = null!;
    public Template rewardItemTemplate = null!;

    public void Init(KRTCommunityEventData data)
    {
        eventData = data;
        if (data.GetSelectedVariant() is not { } side)
            return;
        foreach (SceneObject child in rewardItemContainer.Children)
            child.Active = false;
        // Zip stops at the shorter list, so a requirement without rewards, or the reverse, gets no
        // view.
        foreach (var (requirement, rewards) in data.GetTierRequirements().Zip(side.tierRewards))
        {
            KRTCommunityEventRewardItemView view = rewardItemTemplate.Create<KRTCommunityEventRewardItemView>(rewardItemContainer);
            view.Init(requirement, rewards);
            rewardItems.Add(view);
        }
        data.UnlockRewardsIfNeeded();
        // With no newly completed tier there is nothing to animate, so the latest total counts as
        // viewed and Refresh shows it at once. Otherwise the old total stays until the animation.
        if (TiersCompletedSinceLastView() == 0)
            data.serverData.DidViewLatestCommunityValue();
        Refresh();
    }

    public void Refresh()
    {
        if (eventData is not { } data)
            return;
        RefreshItemsForProgress(data.serverData.GetLastViewedCommunityValue());
        SetProgressText(data.GetProgressTowardsNextTierPercentageText(true));
    }

    /// <summary>
    /// The first unreached tier is in progress and later ones are locked. With requirements of 100,
    /// 200 and 300, a total of 250 gives two Completed and one InProgress; 300 completes all three
    /// and leaves curInProgressView null.
    /// </summary>
    public void RefreshItemsForProgress(int total)
    {
        curInProgressView = null;
        foreach (KRTCommunityEventRewardItemView view in rewardItems)
        {
            bool isReached = total >= view.eventTierRequirementsData.requirementCount;
            view.Refresh(isReached ? TierState.Completed : curInProgressView is null ? TierState.InProgress : TierState.Locked);
            if (!isReached)
                curInProgressView ??= view;
        }
    }

    public int TiersCompletedSinceLastView() =>
        eventData is { } data ? data.GetInProgressTierIndex(useLastSeen: false) - data.GetInProgressTierIndex(useLastSeen: true) : 0;

    public void AnimateToLatestServerValue(Action? callback)
    {
        if (eventData is not { } data)
        {
            callback?.Invoke();
            return;
        }
        // These values must be read before DidViewLatestCommunityValue, which closes the gap that
        // tiersToGo measures.
        int tier = data.GetInProgressTierIndex(true), tiersToGo = TiersCompletedSinceLastView();
        float progress = data.GetProgressTowardsNextTierPercentageValue(false);
        data.serverData.DidViewLatestCommunityValue();
        RecurseAnimation(tier, tiersToGo, progress, () =>
        {
            Refresh();
            callback?.Invoke();
        });
    }

    public void SetRewardPreviewEnabled(bool enabled) => rewardItems.ForEach(view => view.SetRewardsPreviewEnabled(enabled));

    public void Unload() => rewardItems.ForEach(static view => view.Unload());

    // Animates each newly completed tier in turn, then the progress of the current one.
    private void RecurseAnimation(int tier, int tiersToGo, float finalValue, Action onDone) =>
        AnimateToProgressValue(tiersToGo > 0 ? 1 : finalValue, () =>
        {
            if (tiersToGo <= 0)
            {
                onDone();
                return;
            }
            // A total of exactly this tier's requirement completes it and makes the following tier
            // curInProgressView for the next step.
            if (tier >= 0 && tier < rewardItems.Count)
                RefreshItemsForProgress(rewardItems[tier].eventTierRequirementsData.requirementCount);
            SetProgressText(KRTCommunityEventData.FormatProgressPercentage(0));
            RecurseAnimation(tier + 1, tiersToGo - 1, finalValue, onDone);
        });

    private void AnimateToProgressValue(float target, Action callback)
    {
        // A target below 1 plays nothing, so partial progress only appears with the closing
        // Refresh.
        if (curInProgressView is not { } view || target < 1)
        {
            callback();
            return;
        }
        // The view may be destroyed while the timer runs; the rest of the chain, including the
        // caller's callback, is then dropped.
        KRTTimerManager.instance.StartCountdownTimer(view.PlayCompletionAnimation(), _ =>
        {
            if (IsAlive)
                callback();
        });
    }

    private void SetProgressText(string text)
    {
        if (curInProgressView is { } view)
            view.inProgressPercentageLabel.Text = text;
    }
}
