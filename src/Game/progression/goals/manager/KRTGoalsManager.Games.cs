/*
 * Passes game events on to the current goals and pays out the achieved ones after a win. Deals,
 * moves and losses only update the goals; a goal that becomes achieved raises onGoalWasAchieved
 * through HandleGoalStateChanged but earns nothing yet. GameWon lets the goals see the win first
 * and then calls ProcessCompletedGoalsOnGameWon, which awards each achieved goal and, when the
 * day's three standard goals are complete, the bonus. Each payment goes through AddExperience,
 * which also queues its delta for the award display.
 */
using KRT.Common;

namespace KRT.Goals;

// Evaluating the goals on deals, moves, wins and losses, and awarding completed ones.
public partial class KRTGoalsManager
{
    /// <summary>The all-time totals per difficulty, followed by the fourth slot's.</summary>
    private readonly int[] numGoalsWon = new int[MAX_NUM_GOAL_SLOTS];

    public int numTotalGoalsWon => numGoalsWon.Sum();

    public int totalXPEarnedFromGoals { get; private set; }

    public int numTimesBonusEarned { get; private set; }

    public void GameDealt() => ForEachGoal(static (goal, _) => goal.ProcessGameDealt());

    /// <summary>Called when a move is recorded, before its cards change stacks.</summary>
    public void MoveRecorded() => ProcessMove(postMovePerformed: false);

    public void MovePerformed() => ProcessMove(postMovePerformed: true);

    /// <summary>Evaluates the goals against the current game state, without a move.</summary>
    public virtual void EvaluateGoals()
    {
        if (ShouldGoalsProcessCurrentGameState())
            ForEachGoal(static (goal, _) => goal.ProcessCurrentGameState(KRTGameLogic.instance, notTriggeredByMove: true));
    }

    /// <summary>Called after a win, once the win's own experience has been added.</summary>
    public virtual void GameWon()
    {
        // Counted before the goals are evaluated and awarded, so the number reported with a
        // completed goal includes the game just won.
        ForEachGoal(static (goal, _) =>
        {
            if (goal.currentGoalState is KRTGoal.GoalState.InProgress or KRTGoal.GoalState.Achieved)
                goal.numGamesCompletedWhileInProgress++;
        });
        ForEachGoal((goal, _) => goal.ProcessGameWon(KRTGameLogic.instance));
        ProcessCompletedGoalsOnGameWon();
    }

    public void GameLost(bool isReplayingSameDeal)
    {
        ForEachGoal((goal, _) => goal.ProcessGameLost(KRTGameLogic.instance, isReplayingSameDeal));
    }

    /// <summary>
    /// The pattern also yields false when there is no game logic instance. Replayed games are left
    /// out, so watching one cannot advance a goal.
    /// </summary>
    public static bool ShouldGoalsProcessCurrentGameState() =>
        KRTGameLogic.instance is { IsGameBeingReplayed: false, logicStateBase.gameInProgress: true };

    /// <summary>Whether the current game counts for the goal.</summary>
    public bool IsCurrentGameValidForGoalAtIndex(int slot) =>
        KRTGameLogic.instance is { IsGameInProgress: true, currDealBase: { } deal } logic &&
        GetActiveGoalAtIndex(slot) is { currentGoalState: KRTGoal.GoalState.InProgress } goal &&
        logic.DealMatchesDescription(deal, GetRequiredDeal(goal));

    /// <summary>
    /// A goal that accepts random deals, or whose description names no deal, gives false, as does
    /// an empty slot or a goal no longer in progress.
    /// </summary>
    public virtual bool IsSpecificDealRequiredForGoalAtIndex(int slot) =>
        GetActiveGoalAtIndex(slot) is { currentGoalState: KRTGoal.GoalState.InProgress } goal &&
        GetRequiredDeal(goal) is { dealType: not KRTDealBase.Type.Random, dealInfo.Length: > 0 };

    public void DealGameForGoalAtIndex(int slot)
    {
        if (GetActiveGoalAtIndex(slot) is { } goal)
            DealGameForGoal(goal);
    }

    public virtual void DealGameForGoal(KRTGoal goal) =>
        KRTGameLogic.instance.DealGameForDealDescriptions(goal.GetRequiredDealDescriptions());

    private static KRTDealDescription GetRequiredDeal(KRTGoal goal) =>
        KRTDealDescription.GetCombinedDealDescription(goal.GetRequiredDealDescriptions());

    /// <summary>
    /// Runs twice for a move, before and after the cards change stacks. Each goal takes part in
    /// just one of the two passes, chosen by its onlyEvaluatePostMovePerformed, so a move is not
    /// evaluated twice for the same goal.
    /// </summary>
    private void ProcessMove(bool postMovePerformed)
    {
        if (!ShouldGoalsProcessCurrentGameState())
            return;
        KRTGameLogic logic = KRTGameLogic.instance;
        foreach (KRTGoal? goal in currentGoals)
        {
            if (goal is not null && goal.onlyEvaluatePostMovePerformed == postMovePerformed)
                goal.ProcessCurrentGameState(logic, notTriggeredByMove: false);
        }
    }

    private void HandleGoalStateChanged(KRTGoal goal)
    {
        if (goal.currentGoalState == KRTGoal.GoalState.Achieved)
            onGoalWasAchieved.Trigger(goal);
    }

    private void ProcessCompletedGoalsOnGameWon()
    {
        // Separates goals completed by earlier wins from those paid now, because the bonus depends
        // on both.
        int done = 0, awarded = 0;
        for (int slot = 0; slot < STANDARD_GOAL_SLOTS; slot++)
        {
            if (currentGoals[slot] is { isDone: true })
                done++;
            else if (AwardIfAchieved(currentGoals[slot]))
                awarded++;
        }
        // Paid before the bonus, so its delta is also shown before the bonus. It is not counted
        // towards the three goals.
        AwardIfAchieved(GetActiveGoalAtIndex(FOURTH_SLOT_INDEX));
        // The bonus needs a goal awarded by this very win, or it would be paid again with later
        // wins. With two goals done earlier and one awarded now, 2 + 1 reaches 3 and the bonus is
        // due; at the next win awarded is 0 and the method stops here.
        if (awarded == 0 || done + awarded < STANDARD_GOAL_SLOTS)
            return;
        AddExperience(bonusExperience);
        numTimesBonusEarned++;
        totalXPEarnedFromGoals += bonusExperience;
        LogEvent(
            KRTAnalyticsKeys.GOALS_BONUS_COMPLETED, (KRTAnalyticsKeys.GOALS_NUM_TIMES_BONUS_AWARDED, InvariantText(numTimesBonusEarned)));
        KRTAnalyticsManager.instance.conversionAnalytics.LogEvent(KRTConversionEventType.BonusCompleted, numTimesBonusEarned);
    }

    private bool AwardIfAchieved(KRTGoal? goal)
    {
        if (goal is not { currentGoalState: KRTGoal.GoalState.Achieved })
            return false;
        // Leaving the Achieved state first ensures that a second call for the same goal pays
        // nothing.
        goal.currentGoalState = KRTGoal.GoalState.Awarded;
        AddExperience(GetReward(goal));
        // Must precede the conversion event below, which reports a total that includes this goal.
        UpdateGoalCompletedStatistics(goal);
        LogGoalAnalyticEvent(KRTAnalyticsKeys.GOALS_COMPLETED, goal, ("goal_games", InvariantText(goal.numGamesCompletedWhileInProgress)));
        KRTAnalyticsManager.instance.conversionAnalytics.LogEvent(KRTConversionEventType.GoalCompleted, numTotalGoalsWon);
        return true;
    }

    private void UpdateGoalCompletedStatistics(KRTGoal goal)
    {
        totalXPEarnedFromGoals += GetReward(goal);
        // A fourth slot goal counts under its slot, whatever its difficulty. For the others the
        // difficulty value is the index.
        numGoalsWon[goal.isFourthSlotGoal ? FOURTH_SLOT_INDEX : (int)goal.difficulty]++;
    }

    /// <summary>
    /// A fourth slot goal with 100 experience and a bonus of 50 gives 150; in a standard slot the
    /// same goal gives 100.
    /// </summary>
    private static int GetReward(KRTGoal goal) => goal.xpAwarded + (goal.isFourthSlotGoal ? goal.fourthSlotXpBonus : 0);

    /// <summary>
    /// The amount must not be negative, as it is cast to an unsigned number. Each call appends one
    /// delta, and SettleNextAward later removes them from the front in the same order.
    /// </summary>
    private void AddExperience(int experience)
    {
        var delta = KRTProgressionManager.instance.AddExpToPlayer((uint)experience, queueDelta: true, allowNewTitleList: true);
        _goalsProgressionDeltas.AddLast(delta);
    }
}
