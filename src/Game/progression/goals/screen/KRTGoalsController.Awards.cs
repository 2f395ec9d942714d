/*
 * Builds the award steps on the shared sequence queue; the steps themselves run later.
 * AddGoalAwardAnimationToSequences splits a snapshot of the goals into awarded slots and the rest,
 * then queues the bar's entry, three steps per awarded slot, an optional bonus, the bar's exit and
 * a closing step. A step's action reports its end through done, and its cleanup puts the end state
 * in place after a finish or a skip. Pay shows the first progression delta and SettlePayment
 * settles an award, so the two must stay paired.
 */
using KRT.Common;
using KRT.Timer;

namespace KRT.Goals;

// The award sequence: each awarded goal lights up and sends its experience to the progression bar, followed by the bonus. A skipped step
// still applies its end state.
public partial class KRTGoalsController
{
    private KRTCountdownTimer? _bonusPayTimer;

    private void AddGoalAwardAnimationToSequences(bool awardingOldGoals)
    {
        if (!goals.IsAnyGoalAwarded())
            return;
        // The goals are captured now, as old goals may be cleared by a flip before later steps
        // run.
        KRTGoal?[] set = [.. Enumerable.Range(0, goals.numGoalSlots).Select(slot =>
            awardingOldGoals ? goals.GetOldGoalAtIndex(slot) : goals.GetActiveGoalAtIndex(slot))];
        List<int> awarded = [], others = [];
        for (int slot = 0; slot < set.Length; slot++)
            (set[slot] is { currentGoalState: KRTGoal.GoalState.Awarded } ? awarded : others).Add(slot);
        // Dimmed at once for the opening frame, and again in the first step, because an earlier
        // award run or a flip may have changed the cards in between.
        DisableOthers();
        int seen = Count(KRTGoal.GoalState.AwardedAndSeen), paidNow = Count(KRTGoal.GoalState.Awarded);
        // Goals seen earlier count towards the bonus, but at least one must be paid now. With a
        // threshold of 3, two seen and one awarded show it, while three seen and none awarded do
        // not.
        bool showsBonus = paidNow > 0 && seen + paidNow >= KRTGoalsManager.STANDARD_GOAL_SLOTS;

        Enqueue(done =>
        {
            awardSequenceRunning = true;
            DisableOthers();
            ui.ShowProgressionUI(argWithInteraction: false, done);
        }, canBeSkipped: false);
        foreach (int slot in awarded)
            AddGoalAward(slot, set);
        if (showsBonus)
            AddBonusAward();
        Enqueue(HideProgressionBar, canBeSkipped: false);
        // Read while the queue is being built, before these steps settle anything. Several gains
        // share one level-up: deltas from level 4 to 5 and from 5 to 6 queue a single sequence for
        // level 6.
        IReadOnlyCollection<KRTProgressionDelta> deltas = goals.goalsProgressionDeltas;
        if (deltas.Count > 0 && deltas.First().startingLevel < deltas.Last().endingLevel)
            sequencesQueue.Enqueue([new KRTLevelUpSequence(deltas.Last().endingLevel)]);
        if (showsBonus)
        {
            Enqueue(static done =>
            {
                // If the prompt isn't shown, done has to be called here or the queue would wait
                // forever.
                if (!goals.notificationPrompt.AttemptToShow(done))
                    done();
            }, canBeSkipped: false);
        }
        Enqueue(done =>
        {
            ForEachLayout(
                static element => Array.ForEach(element.goalViews, static card => card.SetViewEnabled(enabled: true, animate: true)));
            awardSequenceRunning = false;
            done();
        }, canBeSkipped: false);

        void DisableOthers() =>
            others.ForEach(slot => currentlyDisplayedElement.GetGoalViewAtIndex(slot)?.SetViewEnabled(enabled: false, animate: false));

        int Count(KRTGoal.GoalState state) => set.Count(goal => goal is { isFourthSlotGoal: false } && goal.currentGoalState == state);
    }

    /// <summary>
    /// The layout is looked up when a step runs rather than when it is queued, so a resize between
    /// steps moves the animation to the new layout.
    /// </summary>
    private void AddGoalAward(int slot, KRTGoal?[] set)
    {
        Enqueue(done => currentlyDisplayedElement.ScrollToGoalAtIndex(slot, animated: true, done), isSkipped =>
        {
            if (!isSkipped)
                return;
            ForEachLayout(static element => element.CancelScrollToGoalAtIndex(performCallback: false));
            currentlyDisplayedElement.ScrollToGoalAtIndex(slot, animated: false, null);
        });
        Enqueue(done =>
        {
            currentlyDisplayedElement.AnimateGoalCompletion(slot, done);
            currentlyDisplayedElement.ScrollToGoalAtIndex(slot, animated: false, null);
        }, isSkipped =>
        {
            if (isSkipped)
                ForEachLayout(element => element.CancelAnimateGoalCompletion(slot, performCallback: false));
            // Only the displayed layout was animated, so the checked state is set on the others
            // too, whether or not the step was skipped.
            ForEachLayout(element =>
            {
                element.GetGoalViewAtIndex(slot)?.SetViewChecked(true);
                element.SetGoalChecked(slot, isChecked: true, animated: false);
            });
        });
        Enqueue(done =>
        {
            currentlyDisplayedElement.ScrollToGoalAtIndex(slot, animated: false, null);
            if (currentlyDisplayedElement.GetGoalViewAtIndex(slot) is { } card)
                Pay(card.coinIconTransform, done);
            else
                done();
        }, isSkipped =>
        {
            SettlePayment(isSkipped);
            // Marking the goal as seen comes before the search for remaining awards. With slots 0
            // and 2 awarded, card 0 is dimmed after its payment, but card 2 stays lit because none
            // is left.
            set[slot]!.currentGoalState = KRTGoal.GoalState.AwardedAndSeen;
            if (Array.Exists(set, static goal => goal is { currentGoalState: KRTGoal.GoalState.Awarded }))
            {
                ForEachLayout(element =>
                    element.GetGoalViewAtIndex(slot)?.SetViewEnabled(enabled: false, animate: element == currentlyDisplayedElement));
            }
        });
    }

    private void AddBonusAward() => Enqueue(done =>
    {
        KRTGoalsElements element = currentlyDisplayedElement;
        Array.ForEach(element.goalViews, static card => card.SetViewEnabled(enabled: false, animate: true));
        element.AnimateBonusAchieved(null);
        _bonusPayTimer = new KRTCountdownTimer(BONUS_PAY_DELAY, _ => Pay(element.bonusCoinIconTransform, done));
        _bonusPayTimer.Start();
    }, isSkipped =>
    {
        if (isSkipped)
        {
            ForEachLayout(static element => element.CancelAnimateBonusAchieved(useOnCompleteCallback: false));
            // Without this, the delayed payment could still start and call done for a step that
            // has already been left.
            _bonusPayTimer?.Stop();
        }
        ForEachLayout(static element => element.SetBonusAchieved(achieved: true, animated: false, null));
        SettlePayment(isSkipped);
    });

    private static void Pay(Transform start, Action done)
    {
        // Ends an earlier payment without its callback, which belongs to a previous step. If there
        // is no delta or no bar to animate, done runs at once and the cleanup still settles the
        // award.
        ui.CancelProgressionAnimations(argRunCallbacks: false);
        if (goals.goalsProgressionDeltas.FirstOrDefault() is { } delta && ui.progressionBarController is not null)
            ui.StartProgressionAnimation(start, delta.expAdded, done);
        else
            done();
    }

    private static void SettlePayment(bool isSkipped)
    {
        if (isSkipped)
            ui.CancelProgressionAnimations(argRunCallbacks: false);
        goals.SettleNextAward();
    }

    // HideProgressionUI never calls back if the bar is already hidden.
    private static void HideProgressionBar(Action done)
    {
        if (ui.progressionBarController is { visible: true })
            ui.HideProgressionUI(done);
        else
            done();
    }
}
