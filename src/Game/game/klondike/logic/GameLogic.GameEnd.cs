/*
 * Settles a finished game, whether won, lost or tied, and tidies up after a replay. A win depends
 * on gameWonPendingAnim: PerformMoveMade raises it on the winning move, OnGameWon does nothing
 * without it, and HandleDataForGameWon lowers it. Each of the three outcomes leaves its text in
 * lastGameScoreInfo. The result screen and replay handlers mainly set an entry point or some UI
 * state around the base class's work.
 */
using System.Globalization;
using KRT.Common;
using KRT.Localization;
using KRT.SpecialEvents;

namespace Wendrel;

public sealed partial class GameLogic
{
    private const int WINNING_ANIMATION_COLLECTION_POPUP_LEVEL = 3, EVENT_PROGRESS_POINTS = 1;

    /// <summary>
    /// Ends a won game. A save, a resize and the landing of the last card can all call this; only the first call may add the bonus.
    /// </summary>
    public override void OnGameWon()
    {
        if (!gameWonPendingAnim || !ShouldDoWinningSequence() || score is null)
            return;
        // The bonus goes in before the cumulative score is read and the text is built, so the
        // "Won" text includes it. When CumulativeScore is null, nothing is saved here.
        score.AdjustScoreForGameWon();
        if (CumulativeScore is { } total)
            SetCumulativeSavedScore(total, markDirtyAfter: false, forceSet: false);
        base.OnGameWon();
        lastGameScoreInfo = string.Format(CultureInfo.InvariantCulture, "Won: {0}", score.value);
    }

    public override void OnGameLost()
    {
        base.OnGameLost();
        int value = CalculateGameScore();
        // A lost Vegas game still counts for the best cumulative score, since a Vegas player can
        // end with a good total without clearing the table.
        if (currDeal is { scoringOption: ScoringOption.Vegas } deal)
            stats.UpdateBestVegasCumulativeScore(value, deal);
        lastGameScoreInfo = string.Format(CultureInfo.InvariantCulture, "Lost: {0}", value);
    }

    /// <summary>
    /// OnMultiplayerMatchEnded calls this after it has taken the win results. Without a deal the
    /// event is not logged, but the text is still set.
    /// </summary>
    public void OnGameTied()
    {
        if (currDeal is { } deal)
            LogEvent(AnalyticsServices.FlurryAndTD, "GameTied", GameEndAnalyticsParameters(deal, null));
        lastGameScoreInfo = "Tied";
    }

    public override KRTGameWonResult GetGameWonResults(KRTDealBase deal) => stats.UpdateGameWonStatistics(deal, logicState);

    public override void HandleDataForGameWon()
    {
        base.HandleDataForGameWon();
        // From here on, a further OnGameWon call returns at its first test, and IsOutOfMoves is no
        // longer held back by the flag.
        gameWonPendingAnim = false;
        if (currDeal is { } deal)
            WendrelPlayableWinningDealsManager.gameInstance.OnGameWon(deal);
    }

    public override void HandleUIForGameWon(KRTDealBase deal, KRTGameWonResult result, KRTDailyChallengeResults dailyResults)
    {
        base.HandleUIForGameWon(deal, result, dailyResults);
        SetupUIForGameCompleted();
        UpdateGameScoreLabel(show: true, result.score);
    }

    public void SetupUIForGameCompleted()
    {
        presenter.UpdateAutoCompleteButton();
        presenter.AllowButtons(false);
    }

    public override void UpdateLocalLeaderboardsOnGameWon(KRTDealBase deal, KRTGameWonResult result)
    {
        base.UpdateLocalLeaderboardsOnGameWon(deal, result);
        // A game qualifies for a leaderboard only if its draw option stayed the same throughout,
        // because the table is chosen by the original option. Vegas games are left out, and for
        // them localLeaderboardResults is not touched here.
        if (deal is WendrelDeal { drawDidChange: false, scoringOption: not ScoringOption.Vegas } klondike)
        {
            result.localLeaderboardResults = KRTLocalLeaderboardsManager.instance.UpdateLeaderboardsForGameWonResult(
                GetLocalLeaderboardType(klondike.origDrawOption), result);
        }
    }

    /// <summary>
    /// Any option other than DrawThree goes to the Draw1 table.
    /// </summary>
    public static int GetLocalLeaderboardType(DrawOption drawOption) =>
        (int)(drawOption == DrawOption.DrawThree ? WendrelLocalLeaderboardType.Draw3 : WendrelLocalLeaderboardType.Draw1);

    public override void ReportNewDealOrSolution(KRTGameLogicState state, KRTGameWonResult result) { }

    public override bool IsCollectingWinningAnimations() => true;

    /// <summary>
    /// IsCollectingWinningAnimations is constantly true in this class, so the level decides: 2
    /// gives no popup, 3 does.
    /// </summary>
    public override bool ShouldShowWinningAnimationPopup() =>
        GameManager.AsGM.playerProfile.progressionLevel >= WINNING_ANIMATION_COLLECTION_POPUP_LEVEL && IsCollectingWinningAnimations();

    /// <summary>Any win except in a multiplayer match advances the special event by one step.</summary>
    protected internal override void RecordSpecialEventWin(KRTSpecialEventData specialEvent)
    {
        base.RecordSpecialEventWin(specialEvent);
        specialEvent.OweProgress(EVENT_PROGRESS_POINTS);
    }

    protected internal override void UnlockFeaturesForLevel() => WendrelGoalsManager.gameInstance.UpdateGameStateForGoalsUnlock();

    public override void OnResultScreenNewDealButtonPressed()
    {
        // Set ahead of the base call so that anything it starts already finds the new entry point.
        lastKnownDealEntryPoint = DealEntryPoint.NextDeal;
        base.OnResultScreenNewDealButtonPressed();
    }

    public override void OnResultScreenDailyNextButtonPressed()
    {
        lastKnownDealEntryPoint = DealEntryPoint.NextDeal;
        base.OnResultScreenDailyNextButtonPressed();
    }

    public override bool ShowAfterGamePrompts()
    {
        GameManager game = GameManager.AsGM;
        // Returning true reports that a prompt was shown. The multiplayer popup takes precedence,
        // and the base class's prompts are then not tried.
        if (!game.ShouldShowMultiplayerFeaturePopup())
            return base.ShowAfterGamePrompts();
        game.ShowMultiplayerFeaturePopup();
        return true;
    }

    public override void ReplaySolutionForDeal(KRTDealBase? deal)
    {
        // The argument must be in place before the base call starts the replay. A null deal, or
        // one of another class, is reported as "draw1".
        if (replayer is not null)
            replayer.analyticsEventArgs["drawType"] = deal is WendrelDeal { currDrawOption: DrawOption.DrawThree } ? "draw3" : "draw1";
        base.ReplaySolutionForDeal(deal);
    }

    public override void OnReplayCompleted(bool wasStopped)
    {
        SetUIForNoGameInProgress();
        base.OnReplayCompleted(wasStopped);
        // The builder is shared with the time label, so it is cleared first; otherwise the zero
        // time would be appended to the earlier text.
        presenter.ShowTime(argTimeSb.Clear().Append(KRTLocalization.ToTimeString(0)));
    }

    public override void OnReplayCompleteNewDeal() => gameUI.ShowPlayMenu();

    public override void OnReplayCompleteRedeal()
    {
        lastKnownDealEntryPoint = DealEntryPoint.TryNow;
        base.OnReplayCompleteRedeal();
    }
}
