using KRT.Audio;
using KRT.SpecialEvents;
using KRT.WeeklyEvents;
using KRT.WinningDeals;
using static KRT.Common.GuardedStep;

namespace KRT.Common;

// A game ends once: as a win when its last card has landed, or as a loss when another deal replaces it.
public abstract partial class KRTGameLogic
{
    private const string AD_PARAMS_KEY_DEAL_COLLECTION_ENABLED = "DealCollection_Enabled", AD_PARAMS_KEY_REPORT_DEALS = "DC2";

    /// <summary>How the last finished game ended.</summary>
    public string lastGameScoreInfo { get; protected set; } = "";

    public DateTime? currGameWonDateTime { get; private set; }

    /// <summary>What the last won game earned in the daily challenges.</summary>
    public KRTDailyChallengeResults dailyChallengeResults { get; internal set; } = KRTDailyChallengeResults.None;

    /// <summary>Whether the game is won but its last card is still moving.</summary>
    public abstract bool IsWaitingOnAnimationForGameWon();

    /// <summary>
    /// Ends a won game now instead of when its last card lands. Must run before a save begins: the win's awards go to managers that may be
    /// saved before the game logic.
    /// </summary>
    public void SettlePendingWin()
    {
        if (IsWaitingOnAnimationForGameWon())
            OnGameWon();
    }

    public virtual bool ShouldDoWinningSequence() => !IsSpecialGameDealt && IsGameInProgress;

    public virtual void OnGameWon()
    {
        presenter.DismissGoalToasts();
        if (!ShouldDoWinningSequence() || currDealBase is not { } deal)
            return;
        if (ShouldPlayVictorySoundImmediately())
            PlayVictorySound();
        HandleDataForGameWon();
        KRTGameWonResult result = gameWonResultBase = GetGameWonResults(deal);
        dailyChallengeResults = KRTDailyChallengeResults.None;
        hooks.Won(deal, result);
        Guard(presenter.SaveSoon);
        hooks.WinSaved(deal, result);
        Guard(StopAutoComplete);
        Guard(() => HandleUIForGameWon(deal, result, dailyChallengeResults));
        hooks.WinShown();
        QueueWinningSequences(deal, dailyChallengeResults);
        lastGameScoreInfo = "Won";
        currGameWonDateTime = KRTDateTime.Now;
        hooks.WinningSequencesQueued();
    }

    public virtual bool ShouldPlayVictorySoundImmediately() => true;

    public virtual void PlayVictorySound() => presenter.Play<KRTCoreAudioHooks>(static sounds => sounds.victorySound);

    public virtual void HandleDataForGameWon() => EndGameInProgress();

    public virtual void HandleDataForGameLost() => EndGameInProgress();

    /// <summary>Enters the win into the statistics.</summary>
    public abstract KRTGameWonResult GetGameWonResults(KRTDealBase deal);

    public virtual bool HasWinningDealLeaderboards(KRTDealBase deal) => false;

    public virtual void UpdateWinningDealLeaderboardOnGameWon(KRTDealBase deal, KRTGameWonResult result)
    {
        if (!HasWinningDealLeaderboards(deal) || GetWinningDealManagerForDeal(deal) is not { } manager)
            return;
        result.winningDealLeaderboardResults = manager.UpdateWinningDealResults(deal, result);
        if (gameManager.nicknameManager is { HasValidNickname: true })
            manager.ReportWinningDealResults(deal, result);
    }

    public virtual KRTIWinningDealsManagerBase? GetWinningDealManagerForDeal(KRTDealBase deal) => deal.type switch
    {
        KRTDealBase.Type.Daily => KRTDailyChallengesManager.instance,
        KRTDealBase.Type.Winning => KRTPlayableWinningDealsManager.instance,
        _ => null,
    };

    public virtual void UpdateLocalLeaderboardsOnGameWon(KRTDealBase deal, KRTGameWonResult result) { }

    public virtual KRTDailyChallengeResults GetGameWonDailyChallengeResults(KRTDealBase deal, KRTGameWonResult result)
    {
        if (deal.type != KRTDealBase.Type.Daily)
            return KRTDailyChallengeResults.None;
        KRTDailyChallengesManager daily = KRTDailyChallengesManager.instance;
        DateTime day = deal.date;
        bool wasCompleted = daily.archives.HasChallengeBeenCompleted(day);
        KRTDailyChallengeTrophyType nextTrophy = daily.archives.GetNextTrophyForMonth(day);
        KRTDailyChallengeStatus status = GetDailyChallengeStatusForResult(deal, result);
        daily.SetDataForDay(day, status, result.score, result.time, result.moves);
        daily.RefreshNotifications();
        bool earnsTrophy = !wasCompleted && daily.archives.GetNextTrophyForMonth(day) != nextTrophy;
        daily.RemoveDealFromCache(deal);
        daily.FillCache();
        return new KRTDailyChallengeResults(
            wasCompleted ? KRTDailyChallengeStatus.Viewed : status, earnsTrophy ? nextTrophy : KRTDailyChallengeTrophyType.None);
    }

    /// <summary>A daily challenge dealt on its own day is on time, however late it is finished.</summary>
    public virtual KRTDailyChallengeStatus GetDailyChallengeStatusForResult(KRTDealBase deal, KRTGameWonResult result) =>
        KRTDailyChallengesManager.instance.lastDailyChallengeDealtAtTime.Date <= deal.date.Date
            ? KRTDailyChallengeStatus.CompletedOnTime
            : KRTDailyChallengeStatus.CompletedLate;

    public virtual bool ShouldAttemptToAwardPuzzlePieces(KRTDealBase deal) =>
        KRTPuzzleManager.instance is not null && gameManager.PuzzleFeaturesEnabled() && deal.type != KRTDealBase.Type.Daily;

    public virtual void HandleUIForGameWon(KRTDealBase deal, KRTGameWonResult result, KRTDailyChallengeResults dailyResults) { }

    /// <summary>A game with at least one move can be lost; one that was only dealt cannot.</summary>
    public virtual bool CanGameBeLost(KRTGameLogicState state) =>
        state.gameInProgress && (IsWeeklyEventDeal(state.currDealBase) || state.movesMade > 0);

    /// <summary>Counts an unfinished game as lost, unless the same deal is being replayed.</summary>
    public virtual void CheckForLostGame(KRTGameLogicState state, bool replayingSameDeal)
    {
        if (!CanGameBeLost(state) || state.currDealBase is not { } deal)
            return;
        if (!replayingSameDeal)
            OnGameLost();
        hooks.Abandoned(deal, replayingSameDeal);
    }

    public virtual void OnGameLost()
    {
        if (currDealBase is not { } deal)
            return;
        hooks.Lost(deal);
        statisticsBase.UpdateGameLostStatistics(deal, logicStateBase);
        lastGameScoreInfo = "Lost";
    }

    /// <summary>Ends the game as a loss without dealing another, when an event's objective can no longer be met.</summary>
    public virtual void LoseGame()
    {
        KRTGameLogicState state = logicStateBase;
        if (!CanGameBeLost(state))
            return;
        CheckForLostGame(state, replayingSameDeal: false);
        HandleDataForGameLost();
        uiManager.SetUIForAfterGame();
        uiManager.ShowHUD(true);
        CancelOutOfMovesCheckTimer();
        if (!IsWeeklyEventDeal(state.currDealBase))
            return;
        KRTWeeklyEventsManager.ClearCurrDeal();
        uiManager.ShowWeeklyEventDealObjectiveFailedPopup();
    }

    /// <summary>Records a win for the active special event.</summary>
    protected internal virtual void RecordSpecialEventWin(KRTSpecialEventData specialEvent) => specialEvent.ParticipatedInEvent();

    private void EndGameInProgress()
    {
        logicStateBase.gameInProgress = false;
        logicStateBase.gameplayTimer.Stop();
    }
}
