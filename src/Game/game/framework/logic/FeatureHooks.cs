using KRT.Goals;
using KRT.SpecialEvents;
using KRT.TimedEvents;
using KRT.UI;
using KRT.WeeklyEvents;
using KRT.WinningDeals;
using static KRT.Common.GuardedStep;

namespace KRT.Common;

/// <summary>
/// The hooks through which the game logic notifies the features, in the order of a game. This base class does nothing and serves the
/// headless table; the program uses <see cref="GameFeatureHooks"/>.
/// </summary>
public class FeatureHooks
{
    /// <summary>A valid deal was accepted. The previous game is still on the table.</summary>
    public virtual void DealAccepted(KRTDealBase deal) { }

    /// <summary>An unfinished game is abandoned, for another deal or for a replay of the same one.</summary>
    public virtual void Abandoned(KRTDealBase deal, bool replayingSameDeal) { }

    /// <summary>A game or a multiplayer match counts as lost. The statistics do not include it yet.</summary>
    public virtual void Lost(KRTDealBase deal) { }

    /// <summary>The previous game is closed, and the new deal is about to be prepared.</summary>
    public virtual void PreviousGameClosed() { }

    /// <summary>Header and toolbar show the new deal.</summary>
    public virtual void UIPrepared() { }

    /// <summary>The statistics have counted the new deal. Not called for a solution replay.</summary>
    public virtual void DealCounted(KRTDealBase deal, bool isReplay) { }

    public virtual void Dealt() { }

    public virtual void FirstMoveCounted(KRTDealBase deal) { }

    /// <summary>A move or an undo is on the move stacks; see <see cref="KRTGameLogic.moveBeingRecorded"/>.</summary>
    public virtual void MoveRecorded() { }

    /// <summary>The cards of a move are on their new stack. Not called for an undo.</summary>
    public virtual void MoveMade() { }

    /// <summary>Awards everything that a win earns, before it is saved and before any of it is shown.</summary>
    public virtual void Won(KRTDealBase deal, KRTGameWonResult result) { }

    /// <summary>A multiplayer match was won or tied.</summary>
    public virtual void MultiplayerMatchWon(KRTDealBase deal, KRTGameWonResult result) { }

    /// <summary>The win's awards are recorded and a save is requested.</summary>
    public virtual void WinSaved(KRTDealBase deal, KRTGameWonResult result) { }

    /// <summary>The winning sequences are about to be queued.</summary>
    public virtual void WinShown() { }

    public virtual void WinningSequencesQueued() { }

    /// <summary>The winning sequences have completed or were cancelled. Awards that they did not show are applied now.</summary>
    public virtual void WinSettled() { }
}

/// <summary>
/// Notifies goals, progression, puzzle, events and analytics of what happens in a game. An exception in one step is logged with the step's
/// name, and the next step still runs.
/// </summary>
public sealed class GameFeatureHooks(KRTGameLogic logic) : FeatureHooks
{
    public override void DealAccepted(KRTDealBase deal) => Guard(() => MarkDailyChallengeViewed(deal));

    public override void Abandoned(KRTDealBase deal, bool replayingSameDeal)
    {
        Guard(() => ReportAbandonedDeal(deal, replayingSameDeal));
        Guard(() => TellGoalsOfLoss(replayingSameDeal));
        Guard(() => ResetWeeklyEventDeal(deal));
    }

    public override void Lost(KRTDealBase deal) => Guard(() => logic.LogAnalyticsForLostGame(deal));

    public override void PreviousGameClosed() => Guard(UpdateTimedEvents);

    public override void UIPrepared() => Guard(UpdateSpecialEvents);

    public override void DealCounted(KRTDealBase deal, bool isReplay)
    {
        Guard(() => logic.LogAnalyticsForNewDeal(deal, isReplay));
        Guard(CountForTapMovePrompt);
    }

    public override void Dealt() => Guard(TellGoalsOfDeal);

    public override void FirstMoveCounted(KRTDealBase deal) => Guard(() => MarkDailyChallengeAttempted(deal));

    public override void MoveRecorded() => Guard(TellGoalsOfRecordedMove);

    public override void MoveMade()
    {
        Guard(TellGoalsOfMove);
        Guard(EvaluateWeeklyEventObjective);
    }

    public override void Won(KRTDealBase deal, KRTGameWonResult result)
    {
        Guard(() => logic.UpdateWinningDealLeaderboardOnGameWon(deal, result));
        Guard(() => logic.UpdateLocalLeaderboardsOnGameWon(deal, result));
        Guard(() => AwardCrown(deal, result));
        Guard(() => AwardExperience(deal, result, logic.dailyChallengeResults));
        Guard(TellGoalsOfWin);
        Guard(() => AwardPuzzlePiece(deal, result));
        Guard(() => CompleteWeeklyEventDeal(deal));
        Guard(CountForSpecialEvent);
    }

    public override void MultiplayerMatchWon(KRTDealBase deal, KRTGameWonResult result)
    {
        Guard(() => AwardExperience(deal, result, KRTDailyChallengeResults.None));
        Guard(TellGoalsOfWin);
    }

    public override void WinSaved(KRTDealBase deal, KRTGameWonResult result) => Guard(() => ReportWin(deal, result));

    public override void WinShown()
    {
        Guard(RefillWinningDeals);
        Guard(TellTimedEventsOfWin);
    }

    public override void WinningSequencesQueued() => Guard(KRTGameManagerBase.instance.PrepareAppRater);

    public override void WinSettled()
    {
        Guard(SettleGoals);
        Guard(SettleExperience);
        Guard(SettleSpecialEvent);
        Guard(UnlockFeatures);
    }

    // Goals.

    private static void TellGoalsOfDeal()
    {
        if (KRTGoalsManager.IsGoalsEnabled)
            KRTGoalsManager.instance.GameDealt();
    }

    private static void TellGoalsOfRecordedMove()
    {
        if (KRTGoalsManager.IsGoalsEnabled)
            KRTGoalsManager.instance.MoveRecorded();
    }

    private static void TellGoalsOfMove()
    {
        if (KRTGoalsManager.IsGoalsEnabled)
            KRTGoalsManager.instance.MovePerformed();
    }

    private static void TellGoalsOfWin()
    {
        if (KRTGoalsManager.IsGoalsEnabled)
            KRTGoalsManager.instance.GameWon();
    }

    private static void TellGoalsOfLoss(bool replayingSameDeal)
    {
        if (KRTGoalsManager.IsGoalsEnabled)
            KRTGoalsManager.instance.GameLost(replayingSameDeal);
    }

    private static void SettleGoals() => KRTGoalsManager.instance.SettleAllAwards();

    // Progression and puzzle.

    private static void AwardExperience(KRTDealBase deal, KRTGameWonResult result, KRTDailyChallengeResults dailyResults)
    {
        if (KRTProgressionManager.IsProgressionEnabled)
            result.expResult = KRTProgressionManager.instance.AddExpForGameWon(deal, dailyResults);
    }

    private static void SettleExperience() => KRTProgressionManager.instance.SettleAll();

    private void UnlockFeatures()
    {
        if (KRTProgressionManager.IsProgressionEnabled)
            logic.UnlockFeaturesForLevel();
    }

    private void AwardPuzzlePiece(KRTDealBase deal, KRTGameWonResult result)
    {
        if (logic.ShouldAttemptToAwardPuzzlePieces(deal))
            result.puzzleResult = KRTPuzzleManager.instance.AwardNewPieceIfPossible();
    }

    // Daily challenges.

    private static void MarkDailyChallengeViewed(KRTDealBase deal)
    {
        if (deal.type != KRTDealBase.Type.Daily)
            return;
        KRTDailyChallengesManager daily = KRTDailyChallengesManager.instance;
        daily.currentDailyChallengeIsReplay = daily.IsChallengeInProgress(deal.date);
        daily.archives.MarkChallengeViewed(deal.date);
    }

    private static void MarkDailyChallengeAttempted(KRTDealBase deal)
    {
        if (deal.type == KRTDealBase.Type.Daily)
            KRTDailyChallengesManager.instance.archives.MarkChallengeAttempted(deal.date);
    }

    private void AwardCrown(KRTDealBase deal, KRTGameWonResult result) =>
        logic.dailyChallengeResults = logic.GetGameWonDailyChallengeResults(deal, result);

    // Special events.

    private static void UpdateSpecialEvents()
    {
        KRTSpecialEventsManager events = KRTSpecialEventsManager.instance;
        if (!events.IsEligibleForSpecialEvents)
            return;
        events.CheckForActiveEvent();
        // The game may have been running since before the last event.
        events.ScheduleNextAvailableSpecialEvent();
        events.HideToolbarButtonIfNeeded();
        if (KRTUIManager.instance.specialEventToolbar is { } toolbar)
            toolbar.RenewMessage();
    }

    private void CountForSpecialEvent()
    {
        // An event may have begun since the deal. One that has ended since then still counts.
        if (!KRTSpecialEventsManager.HasActiveEvent())
            KRTSpecialEventsManager.instance.CheckForActiveEvent();
        if (KRTSpecialEventsManager.HasActiveEvent())
            logic.RecordSpecialEventWin(KRTSpecialEventsManager.instance.activeEvent!);
    }

    private static void SettleSpecialEvent() => KRTSpecialEventsManager.instance.PayOwedProgress();

    // Weekly and timed events: dormant, their managers may be missing.

    private void EvaluateWeeklyEventObjective()
    {
        if (KRTGameLogic.IsWeeklyEventDeal(logic.currDealBase))
            KRTWeeklyEventsManager.instance.EvaluateDealObjective();
    }

    private static void CompleteWeeklyEventDeal(KRTDealBase deal)
    {
        if (KRTGameLogic.IsWeeklyEventDeal(deal))
            KRTWeeklyEventsManager.instance.OnDealComplete();
    }

    private static void ResetWeeklyEventDeal(KRTDealBase deal)
    {
        if (KRTGameLogic.IsWeeklyEventDeal(deal))
            KRTWeeklyEventsManager.instance.OnEventDealReset();
    }

    private static void UpdateTimedEvents() => KRTTimedEventLibraryManager.instance?.UpdateActiveEventStatusIfNeeded();

    private static void TellTimedEventsOfWin() => KRTTimedEventLibraryManager.instance?.OnGameWon();

    // Reports, prompts and deals.

    private void ReportAbandonedDeal(KRTDealBase deal, bool replayingSameDeal)
    {
        if ((!replayingSameDeal || logic.ShouldSendDealCollectionReportOnReplay()) && KRTGameLogic.ShouldSendDealCollectionReport())
            logic.SendDealCollectionReport(won: false, deal);
    }

    private void ReportWin(KRTDealBase deal, KRTGameWonResult result)
    {
        logic.ReportGameWonAnalytics(deal, result, logic.dailyChallengeResults);
        if (logic.ShouldReportNewDealsOrSolutions(logic.logicStateBase))
            logic.ReportNewDealOrSolution(logic.logicStateBase, result);
        if (KRTGameLogic.ShouldSendDealCollectionReport())
            logic.SendDealCollectionReport(won: true, deal);
    }

    private static void CountForTapMovePrompt() => KRTGameManagerBase.instance.tapMovePrompt?.TrackGameDealt();

    private static void RefillWinningDeals() => KRTPlayableWinningDealsManager.instance.FillCache();
}
