/*
 * Decides what plays when the view opens and keeps the view usable if that is interrupted.
 * QueueOpening fills the queue before the view is shown, ViewWasShown starts it, and
 * OnSequencesComplete enables the buttons at the end. UpdateFailsafe runs beside the queue as a
 * time limit. New goals arriving at midnight join the same queue, and a resize during an award
 * skips the current step.
 */
using KRT.Common;
using KRT.Timer;
using KRT.UI;

namespace KRT.Goals;

// The sequences that run when the view opens: awarding goals, flipping old goals to new ones, and the first visit's tutorial. The buttons
// are disabled until they finish.
public partial class KRTGoalsController
{
    private const int FAILSAFE_BUTTON_INTERACTABLE_TIMEOUT_AWARD = 15, FAILSAFE_BUTTON_INTERACTABLE_TIMEOUT_DEFAULT = 6;
    /// <summary>
    /// OFF is negative so that it can't be mistaken for elapsed time, which starts at 0.
    /// </summary>
    private const float OFF = -1, FLIP_INTERVAL = 0.5f, BONUS_PAY_DELAY = 1.25f;

    private readonly KRTWinningSequenceQueue sequencesQueue = new();
    private bool awardSequenceRunning;
    private float timeSinceShown = OFF, timeToFailsafeRefresh;

    public override void HandleScreenSizeChanged(KRTLayout argNewLayout)
    {
        base.HandleScreenSizeChanged(argNewLayout);
        // The fit waits for a zero-length timer, and the view may have been destroyed by the time
        // it fires.
        KRTTimerManager.instance.StartCountdownTimer(0, _ =>
        {
            if (this.Live() is not null)
                FitPopupOnScreenIfNeeded();
        });
        if (!awardSequenceRunning)
            return;
        ui.progressionBarController?.HandleScreenSizeChanged(argNewLayout);
        HandleAwardAnimationSequenceInterrupted();
    }

    private void QueueOpening()
    {
        sequencesQueue.CancelAllSequences(performComplete: false);
        // Both flags are taken before anything is queued. Old awards must precede the flip, which
        // clears the old goals, and current awards must follow it, since their cards appear only
        // then.
        bool paysOld = shouldAwardGoalsIfNeeded && goals.IsAnyOldGoalAwarded();
        bool paysCurrent = shouldAwardGoalsIfNeeded && goals.IsAnyCurrentGoalAwarded();
        if (paysOld)
            AddGoalAwardAnimationToSequences(awardingOldGoals: true);
        if (goals.hasOldGoals)
            Enqueue(FlipToNextGoals);
        if (paysCurrent)
            AddGoalAwardAnimationToSequences(awardingOldGoals: false);
        if (paysOld || paysCurrent)
            SetSkipButtonsVisible(false);
        else if (goals.hasEverShownGoalsTutorial)
            Enqueue(ScrollToNextRelevantGoal);
        else
            Enqueue(static done => ui.ShowGoalsTutorialPopup(done));
        timeToFailsafeRefresh = paysOld || paysCurrent
            ? FAILSAFE_BUTTON_INTERACTABLE_TIMEOUT_AWARD
            : FAILSAFE_BUTTON_INTERACTABLE_TIMEOUT_DEFAULT;
        // Starts the failsafe clock, which allows 15 seconds with awards and 6 without.
        timeSinceShown = 0;
    }

    private void OnSequencesComplete() => SetButtonsInteractable(true);

    /// <summary>Called when midnight passes while the view is open.</summary>
    private void OnNewGoalsReady()
    {
        Enqueue(FlipToNextGoals);
        // A playing queue will reach the added flip by itself; an idle one has to be started, with
        // the buttons disabled again.
        if (sequencesQueue.IsSequencePlaying())
            return;
        SetButtonsInteractable(false);
        sequencesQueue.BeginSequences(OnSequencesComplete, null, null);
    }

    // Re-enables the buttons even if a sequence never completes.
    private void UpdateFailsafe(float delta)
    {
        if (timeSinceShown < 0)
            return;
        timeSinceShown += delta;
        if (timeSinceShown < timeToFailsafeRefresh)
            return;
        SetButtonsInteractable(true);
        // Switches itself off after firing once, so later frames don't override the button state.
        timeSinceShown = OFF;
    }

    /// <summary>Flips the goal views one after another from the old goals to the new ones.</summary>
    private void FlipToNextGoals(Action onCompleted)
    {
        if (!goals.hasOldGoals)
        {
            onCompleted();
            return;
        }
        // Counts the layouts whose last slot has yet to flip, not single cards.
        int slots = goals.numGoalSlots, cardsToFlip = GetInstancedLayouts.Count;
        bool allSeen = Enumerable.Range(0, slots).All(IsSeen);
        ForEachLayout(element =>
        {
            // The progress bar takes on the new goals' state at once, while the cards are still
            // waiting to flip.
            for (int slot = 0; slot < slots; slot++)
                element.SetGoalChecked(slot, isChecked: IsSeen(slot), animated: true);
            element.SetBonusAchieved(achieved: allSeen, animated: true, null);
        });
        for (int i = 0; i < slots; i++)
        {
            // A copy per iteration, because the delayed callbacks would otherwise share the loop
            // variable and see its final value. The flips start at 0, 0.5, 1 seconds and so on.
            int slot = i;
            KRTTimerManager.instance.StartCountdownTimer(FLIP_INTERVAL * slot, _ =>
            {
                if (this.Live() is null)
                    return;
                ForEachLayout(element => element.ScrollToGoalAtIndex(slot, animated: true, () => element.AnimateFlipToGoal(
                    slot, goals.GetActiveGoalAtIndex(slot), () => FinishFlip(slot)), alwaysDelay: true));
            });
        }
        // Runs before the flips finish, which is possible because their callbacks read only the
        // active goals.
        goals.ClearOldGoals();
        ui.UpdateGoalsButtonBadgeIfNeeded();
        ui.DismissToastsOfType(KRTToastManager.ToastType.NewGoals);

        void FinishFlip(int slot)
        {
            // With 4 slots and 2 layouts, slot 3 finishes twice and takes the count from 2 to 0;
            // the second finish completes the step.
            if (slot == slots - 1 && --cardsToFlip == 0)
                onCompleted();
        }

        static bool IsSeen(int slot) => goals.GetActiveGoalAtIndex(slot) is { currentGoalState: KRTGoal.GoalState.AwardedAndSeen };
    }

    private void ScrollToNextRelevantGoal(Action onCompleted)
    {
        int slot = FindSlot(KRTGoal.GoalState.InProgress);
        if (slot < 0)
            slot = FindSlot(KRTGoal.GoalState.Achieved);
        // Both -1 (nothing found) and 0 (the first card) cause no scroll. The step completes
        // without waiting for the scroll to end.
        if (slot > 0)
            ForEachLayout(element => element.ScrollToGoalAtIndex(slot, animated: true, null));
        onCompleted();

        static int FindSlot(KRTGoal.GoalState state) =>
            Enumerable.Range(0, goals.numGoalSlots).FirstOrDefault(i => goals.GetActiveGoalAtIndex(i)?.currentGoalState == state, -1);
    }

    /// <summary>Called after a resize: skips the current step, so that the next one plays on the new layout.</summary>
    private void HandleAwardAnimationSequenceInterrupted()
    {
        // The wait is inserted before the skip so that it comes ahead of the award steps already
        // queued, giving the resized layout a moment before the next one plays.
        sequencesQueue.InsertAtFront(new KRTSequenceableAction(
            static done => KRTTimerManager.instance.StartCountdownTimer(0, _ => done()),
            cleanupAction: null, canBeSkipped: false, canBeAutoSkipped: false));
        sequencesQueue.SkipSequence();
    }

    /// <summary>
    /// The action must invoke the callback it receives, or its step doesn't end; cleanup is told
    /// whether the step was skipped.
    /// </summary>
    private void Enqueue(Action<Action> action, Action<bool>? cleanup = null, bool canBeSkipped = true) =>
        sequencesQueue.Enqueue([new KRTSequenceableAction(action, cleanup, canBeSkipped, canBeAutoSkipped: false)]);
}
