/*
 * Fills a goal's view from its model and animates its changes. ReloadViewFromModel copies the
 * goal's texts, progress and reward into the controls and then picks the complete or incomplete
 * look. AnimateModelToNew wraps that reload in a flip, while AnimateGoalCompletion fades to the
 * complete look without reloading. Clicks are only passed on through the two events, so their
 * listeners decide what a skip or play does.
 */
using KRT.Animations;
using KRT.Audio;
using KRT.Common;
using KRT.Localization;
using Easing = KRT.Animations.KRTTweenerBase.TweenEasing;

namespace KRT.Goals;

public partial class KRTGoalView
{
    private const float FADE_DURATION = 0.33f;

    private readonly KRTCheckmarkPulse _checkmarkPulse = new();
    private KRTCanvasGroupAlphaTweener? completeFadeTweener;

    /// <summary>The goal shown, which the goals manager owns.</summary>
    public KRTGoal? model { get; private set; }

    /// <summary>Set for the tutorial's example, which plays no sounds.</summary>
    public bool isMuted { get; private set; }

    public KRTEvent<KRTGoalView> onSkipClicked { get; set; } = new();

    public KRTEvent<KRTGoalView> onPlayClicked { get; set; } = new();

    private bool canBeHeard => !isMuted && Object.ActiveInTree;

    // The view is checked once the player has seen the goal's award.
    private bool isModelChecked => model is { currentGoalState: KRTGoal.GoalState.AwardedAndSeen };

    protected override void OnCreate()
    {
        base.OnCreate();
        buttonSkip.Clicked.Set(() => onSkipClicked.Trigger(this));
        buttonPlay.Clicked.Set(() => onPlayClicked.Trigger(this));
    }

    public void LoadModelImmediate(KRTGoal goal)
    {
        model = goal;
        ReloadViewFromModel();
    }

    public void ReloadViewFromModel()
    {
        if (model is { } goal)
        {
            string text = goal.GetGoalDisplayDescription();
            OverrideGoalDescText(text, text);
            int current = goal.GetProgressCurValue(), max = goal.GetProgressMaxValue();
            parentProgress.Active = goal.showProgressBar;
            textProgress.Text = KRTLocalization.Get(LocKey.KRT.PROGRESS_LABEL_FORMAT, current, max);
            // The divisor is at least 1, so a maximum of 0 cannot divide by zero, and the clamp
            // keeps the bar in range: 3 of 4 fills 0.75, and 7 of 5 fills 1.
            sliderProgress.FillAmount = Math.Clamp(current / (float)Math.Max(1, max), 0, 1);
            int reward = goal.xpAwarded;
            if (goal.isFourthSlotGoal)
            {
                reward += goal.fourthSlotXpBonus;
                UpdateFourthSlotVisuals();
            }
            textRewardQty.Text = textRewardComplete.Text = reward.ToString("N0", KRTLocalization.currentCulture);
        }
        // Runs without a model too: the old texts then stay, and the view shows as incomplete.
        SetViewChecked(isModelChecked);
    }

    public void SetViewChecked(bool isChecked)
    {
        parentIncomplete.Active = !isChecked;
        parentComplete.Object.Active = isChecked;
        parentComplete.Alpha = isChecked ? 1 : 0;
    }

    /// <summary>Grays out the view, or restores it.</summary>
    public void SetViewEnabled(bool enabled, bool animate)
    {
        // An active overlay means a disabled view, so if the two values differ, the view is
        // already in the requested state and no fade is started.
        if (disableOverlay.Object.Active != enabled)
            return;
        // When enabling with animation, the overlay has to stay active to be seen fading out; the
        // tween's callback turns it off at the end.
        disableOverlay.Object.Active = !enabled || animate;
        if (!animate)
        {
            disableOverlay.Alpha = enabled ? 0 : 1;
            return;
        }
        disableOverlay.Alpha = enabled ? 1 : 0;
        KRTCanvasGroupAlphaTweener.GetPooledTween(enabled ? 1 : 0, enabled ? 0 : 1, disableOverlay, FADE_DURATION, 0, Easing.Linear, () =>
        {
            if (enabled)
                disableOverlay.Object.Active = false;
        }).Start();
    }

    /// <summary>Flips the view to a new goal or, with null, back to the state of its current goal.</summary>
    public void AnimateModelToNew(KRTGoal? newGoal, Action? onComplete)
    {
        if (newGoal is not null)
            model = newGoal;
        // Remembers both button states before switching them off for the flip, so that Finish can
        // restore a button that was already disabled as disabled.
        bool canSkip = buttonSkip.Interactable, canPlay = buttonPlay.Interactable;
        SetButtonsInteractable(false);
        if (flipRootTransform is not { } card)
        {
            ReloadViewFromModel();
            Finish();
            return;
        }
        // The model has already changed, but the controls are reloaded only when the card has
        // shrunk to zero height, which hides the swap. The second flip then opens the card with
        // the new content.
        Flip(card, 1, 0, () =>
        {
            ReloadViewFromModel();
            Flip(card, 0, 1, Finish);
        });
        // Flipping back with null is silent, and so is a view without a card to flip, which has
        // returned by now.
        if (newGoal is not null && canBeHeard)
            (newGoal.isFourthSlotGoal ? KRTCoreAudioHooks.instance.premiumGoalFlip : KRTCoreAudioHooks.instance.goalFlip).PlayNullCheck();

        // Buttons are restored before the callback, so any change that onComplete makes to them is
        // kept.
        void Finish()
        {
            SetSkipButtonInteractable(canSkip);
            SetPlayButtonInteractable(canPlay);
            onComplete?.Invoke();
        }
    }

    /// <summary>Fades in the completed state and pulses its check mark once.</summary>
    public void AnimateGoalCompletion(Action? onComplete)
    {
        parentComplete.Alpha = 0;
        parentComplete.Object.Active = true;
        completeFadeTweener = KRTCanvasGroupAlphaTweener.GetPooledTween(0, 1, parentComplete, FADE_DURATION, 0, Easing.Linear, () =>
        {
            completeFadeTweener = null;
            // The incomplete look stays active beneath the fade and is removed only once the
            // complete one covers it.
            parentIncomplete.Active = false;
        });
        completeFadeTweener.Start();
        _checkmarkPulse.Start(parentCheckmarkScale, onTop: () =>
        {
            KRTCoreAudioHooks sounds = KRTCoreAudioHooks.instance;
            // The index picks the sound for this view's place, and an index outside the array
            // plays nothing.
            if (canBeHeard && goalIndex >= 0 && goalIndex < sounds.goalAwarded.Length)
                sounds.goalAwarded[goalIndex].PlayNullCheck();
        }, onDone: onComplete);
    }

    /// <summary>Skips a running completion animation to its end, without its sound.</summary>
    public void CancelAnimateGoalCompletion(bool performCallback)
    {
        completeFadeTweener?.Remove();
        // With performCallback, a pulse that is still running calls the onComplete given to
        // AnimateGoalCompletion; after it has ended, nothing is called again. The award sound
        // belongs to onTop, which a cancelled pulse skips.
        _checkmarkPulse.Cancel(performCallback);
    }

    public void SetButtonsInteractable(bool interactable)
    {
        SetPlayButtonInteractable(interactable);
        SetSkipButtonInteractable(interactable);
    }

    public void SetPlayButtonInteractable(bool interactable) => buttonPlay.Interactable = interactable;

    public void SetSkipButtonInteractable(bool interactable) => buttonSkip.Interactable = interactable;

    public void SetSkipButtonVisible(bool visible) => buttonSkip.Object.Active = visible;

    public void SetPlayButtonVisible(bool visible) => buttonPlay.Object.Active = visible;

    /// <summary>Replaces the inline suit sprites in the descriptions.</summary>
    public void SetTextSpriteAssetForDescText(Func<string, Sprite?> sprites) =>
        textDescription.Sprites = textDescriptionComplete.Sprites = sprites;

    public void SetIsMuted(bool muted) => isMuted = muted;

    public void UpdateFourthSlotVisuals()
    {
        SetTextForFourthSlotTitle(KRTLocalization.Get(LocKey.KRT.FOURTH_GOAL_TITLE));
        // Each place shows either its gem icon or its number, so the two groups are switched in
        // opposite directions.
        bool showGems = KRTGameManagerBase.instance.ShouldShowGemIcons();
        foreach (Transform icon in fourthSlotIcons)
            icon.Object.Active = showGems;
        foreach (Transform number in goalNumberLabels)
            number.Object.Active = !showGems;
    }

    public void SetTextForFourthSlotTitle(string title)
    {
        if (textFourthSlotTitleIncomplete is { } incomplete)
            incomplete.Text = title;
        if (textFourthSlotTitleComplete is { } complete)
            complete.Text = title;
    }

    public void OverrideGoalDescText(string text, string completeText)
    {
        textDescription.Text = text;
        textDescriptionComplete.Text = completeText;
    }

    /// <summary>
    /// Only the vertical scale changes. Each call takes half of flipAnimationTime, so closing and
    /// reopening together take all of it.
    /// </summary>
    private void Flip(RectTransform card, float from, float to, KRTTweenerBase.OnTweenCompletedCallback onFlipped) =>
        KRTScaleTweener.GetPooledTween(
            new Vector3(1, from, 1), new Vector3(1, to, 1), card, argTweenInWorldSpace: false, flipAnimationTime / 2, 0, Easing.Linear,
            onFlipped).Start();
}
