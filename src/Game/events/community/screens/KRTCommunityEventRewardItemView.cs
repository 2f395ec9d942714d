/*
 * Switches between three containers according to the state that the owner passes to Refresh, and
 * plays the completed container's clips through a tweener. Init has to come first, as it loads the
 * reward sprite and registers the clips that Play looks up by name. At most one tweener runs, held
 * in running; Play and Refresh stop the old one before they go on. PlayCompletionAnimation leaves
 * curState alone, so the owner calls Refresh once the returned time has passed.
 */
using KRT.Animations;
using KRT.TimedEvents.CommunityEvents;

namespace KRT.UI.TimedEvents.CommunityEvents;

/// <summary>The view of one tier: locked, in progress or completed. Tapping a completed tier previews its rewards.</summary>
public class KRTCommunityEventRewardItemView : Component
{
    public enum State { Locked, InProgress, Completed }

    private const string COMPLETED_COMPLETION_ANIMATION_NAME = "completion", COMPLETED_IDLE_ANIMATION_NAME = "idle";

    private KRTCommunityEventTierRewards? eventTierRewardsData;
    private KRTCommunityEventResourceDefinition? previewDefinition;
    private KRTTweenerBase? running;
    /// <summary>
    /// Kept apart from the button's own state, so that a later Refresh to Completed still respects
    /// the last choice made through SetRewardsPreviewEnabled.
    /// </summary>
    private bool isTapPreviewEnabled = true;

    public float inactiveScaleValue = 0.9f;
    public float activeScaleValue = 1;
    public Transform scaleContainer = null!;
    public SceneObject completedContainer = null!;
    public ClipPlayer completedAnimator = null!;
    public Clip? completedCompletionAnimation;
    public Clip? completedIdleAnimation;
    public SceneObject inProgressContainer = null!;
    public Label inProgressPercentageLabel = null!;
    public SceneObject lockedContainer = null!;

    /// <summary>Shown when the tier has several rewards.</summary>
    public SceneObject unknownRewardImage = null!;

    public KRTCommunityEventTextureLoader resources = null!;
    public Button itemButton = null!;

    public State curState { get; private set; }

    public KRTCommunityEventTierRequirements eventTierRequirementsData { get; private set; } = new();

    public void Init(KRTCommunityEventTierRequirements requirements, KRTCommunityEventTierRewards rewards)
    {
        eventTierRequirementsData = requirements;
        eventTierRewardsData = rewards;
        previewDefinition = rewards.GetPreviewDefinitionForRewards();
        // A null definition is filtered out by Load, which then only clears the images; Refresh
        // shows unknownRewardImage instead.
        resources.Load([previewDefinition]);
        itemButton.Clicked.Set(HandleItemClicked);
        if (completedCompletionAnimation is { } completion)
            completedAnimator.Add(COMPLETED_COMPLETION_ANIMATION_NAME, completion);
        if (completedIdleAnimation is { } idle)
            completedAnimator.Add(COMPLETED_IDLE_ANIMATION_NAME, idle);
        itemButton.Interactable = false;
    }

    public void Refresh(State state)
    {
        curState = state;
        // The idle clip loops, so without this it would go on being sampled after the tier has
        // left Completed.
        Stop();
        completedContainer.Active = state == State.Completed;
        inProgressContainer.Active = state == State.InProgress;
        lockedContainer.Active = state == State.Locked;
        scaleContainer.LocalScale = new Vector3(state == State.InProgress ? activeScaleValue : inactiveScaleValue);
        if (state == State.Completed)
            Play(COMPLETED_IDLE_ANIMATION_NAME, KRTTweenerBase.PlayStyle.Loop);
        unknownRewardImage.Active = previewDefinition is null;
        resources.ToggleVisibility(previewDefinition is not null);
        SetRewardsPreviewEnabled(isTapPreviewEnabled);
    }

    /// <summary>Returns the animation's length in seconds.</summary>
    public float PlayCompletionAnimation()
    {
        // A tier that is not in progress, or has no completion clip, gives the caller nothing to
        // wait for.
        if (curState != State.InProgress || completedCompletionAnimation is not { } clip)
            return 0;
        // The in progress container stays active as well until the next Refresh.
        completedContainer.Active = true;
        Play(COMPLETED_COMPLETION_ANIMATION_NAME, KRTTweenerBase.PlayStyle.Once);
        return clip.Length;
    }

    public void SetRewardsPreviewEnabled(bool enabled)
    {
        isTapPreviewEnabled = enabled;
        itemButton.Interactable = enabled && curState == State.Completed;
    }

    public void HandleItemClicked() =>
        KRTCommunityEventManager.PreviewRewards(eventTierRewardsData?.GetAllDefinitionsForRewards() ?? [], null, null);

    /// <summary>
    /// Sprites are released here and not in OnDestroy, so the owner has to call this.
    /// </summary>
    public void Unload()
    {
        Stop();
        resources.Unload();
    }

    protected override void OnDestroy() => Stop();

    private void Play(string clip, KRTTweenerBase.PlayStyle style)
    {
        Stop();
        // Both clips are optional, so a name that Init did not register plays nothing.
        if (completedAnimator.Find(clip) is not { } found)
            return;
        running = new KRTGenericTweener(factor => completedAnimator.Sample(found, factor), found.Length, argPlayStyle: style);
        running.Start();
    }

    private void Stop()
    {
        // With both arguments false, an interrupted clip neither jumps to its end nor reports
        // completion.
        running?.Remove(argTweenValueToEnd: false, argCallOnComplete: false);
        running = null;
    }
}
