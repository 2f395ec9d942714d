/*
 * Builds the parameter dictionaries for analytics events about dealt, lost and won games, and
 * decides whether a won game qualifies as a new deal or solution. GameDealtAnalyticsParameters
 * supplies the base entries that the end-of-game and win variants extend, so a key added there
 * reaches those events too. Details of a finished game come from its result or, without one, from
 * logicStateBase, so a loss has to be logged before the next deal resets that state. Empty virtual
 * methods let a game add its own parameters or reports.
 */
using System.Globalization;
using KRT.Ads;
using KRT.Goals;

namespace KRT.Common;

// Analytics events and reports about deals and games.
public abstract partial class KRTGameLogic
{
    public virtual Dictionary<string, string> GameDealtAnalyticsParameters(KRTDealBase deal, bool isReplay)
    {
        var parameters = new Dictionary<string, string>
        {
            ["shuffle"] = GetShuffleTypeString(deal, isReplay),
            ["orientation"] = uiManager.GetCurrentDeviceAndOrientationString(),
            ["layout"] = deal.GetAnalyticsNameForLayout(),
        };
        AddDailyChallengeDate(parameters, deal);
        return parameters;
    }

    public virtual Dictionary<string, string> GameEndAnalyticsParameters(KRTDealBase deal, KRTGameWonResult? result)
    {
        // A lost game has no result, so the replay flag is then read from the live state.
        Dictionary<string, string> parameters = GameDealtAnalyticsParameters(deal, result?.wasReplay ?? logicStateBase.isCurrGameReplay);
        AddUndosAndHints(parameters, result);
        return parameters;
    }

    public virtual void AddCustomTreasureDataDealParameters(Dictionary<string, string> parameters, KRTDealBase deal, bool isReplay) { }

    /// <summary>
    /// The deal and result can be null: LogAnalyticsForLostGame passes null for both.
    /// </summary>
    public virtual void AddCustomTreasureDataEndGameParameters(
        Dictionary<string, string> parameters, KRTDealBase? deal, KRTGameWonResult? result)
    { }

    /// <summary>
    /// Being a replay takes precedence over the deal type, so a replayed Daily deal yields
    /// "Replay", not "Daily".
    /// </summary>
    public virtual string GetShuffleTypeString(KRTDealBase deal, bool isReplay) => isReplay ? "Replay" : deal.type.ToString();

    public virtual void LogAnalyticsForNewDeal(KRTDealBase deal, bool isReplay)
    {
        Dictionary<string, string> parameters = GameDealtAnalyticsParameters(deal, isReplay);
        // Flurry is called with the base parameters only; the goal, puzzle and custom entries are
        // added to the same dictionary afterwards, for Treasure Data.
        LogEvent(AnalyticsServices.Flurry, "Game dealt", parameters);
        KRTGoalsManager.instance.AddGoalsParameters(parameters);
        KRTPuzzleManager.instance?.AddPuzzleDealParameters(parameters, null);
        AddCustomTreasureDataDealParameters(parameters, deal, isReplay);
        LogEvent(AnalyticsServices.TreasureData, "Game dealt", parameters);
        if (deal.type == KRTDealBase.Type.Daily)
        {
            LogEvent(AnalyticsServices.Flurry, "DailyDealDealt", new Dictionary<string, string>
            {
                ["Notifications"] = KRTDailyChallengesManager.instance.notificationsEnabled ? "On" : "Off",
                ["isReplay"] = isReplay ? "Yes" : "No",
            });
        }
        // DealGame stores the replaced deal's type here before the new deal is prepared. A Random
        // deal after a Daily one logs "RD_after_DC"; types without a name below log nothing.
        if (analyticsComparisonDealType == KRTDealBase.Type.Daily)
        {
            string? follower = deal.type switch
            {
                KRTDealBase.Type.Random => "RD_after_DC",
                KRTDealBase.Type.Winning => "WD_after_DC",
                KRTDealBase.Type.Daily => "DC_after_DC",
                _ => null,
            };
            if (follower is not null)
                LogEvent(AnalyticsServices.Flurry, follower);
        }
        if (deal.type == KRTDealBase.Type.SpecialEvent)
            LogEvent(AnalyticsServices.FlurryAndTD, "SpecialEventSpecialDeal");
        KRTAnalyticsManager.instance.conversionAnalytics.LogEvent(
            KRTConversionEventType.GamesDealt, statisticsBase.numGamesEverStarted);
    }

    internal void LogAnalyticsForLostGame(KRTDealBase deal)
    {
        Dictionary<string, string> parameters = GameEndAnalyticsParameters(deal, null);
        LogEvent(AnalyticsServices.Flurry, "Game lost", parameters);
        AddCustomTreasureDataEndGameParameters(parameters, null, null);
        LogEvent(AnalyticsServices.TreasureData, "Game lost", parameters);
    }

    public virtual bool ShouldReportGameWonEvent() => false;

    public virtual bool ShouldReportMilestoneGameWonEvents() => true;

    public virtual Dictionary<string, string> GetParamsForGameWonAnalyticEvent(KRTDealBase deal, KRTGameWonResult result)
    {
        Dictionary<string, string> parameters = GameDealtAnalyticsParameters(deal, result.wasReplay);
        foreach ((string name, string value) in KRTProgressionManager.instance.GetProgressionEventInformation())
            parameters[name] = value;
        // Runs again after the progression entries, which overwrite equal keys, so on a daily deal
        // the date wins.
        AddDailyChallengeDate(parameters, deal);
        return parameters;
    }

    public virtual void ReportGameWonAnalytics(KRTDealBase deal, KRTGameWonResult result, KRTDailyChallengeResults dailyResults) { }

    /// <summary>
    /// Whether to report the won game to the deal source: it is a newly solved deal, or a shorter solution of a known one.
    /// </summary>
    public virtual bool ShouldReportNewDealsOrSolutions(KRTGameLogicState state)
    {
        // Off unless the ad parameter turns it on. PrepareGameLogicForNewDeal clears wasDebugWin,
        // so a debug win blocks only its own game's report.
        if (wasDebugWin || !KRTAdManager.instance.GetAdParamBool(AD_PARAMS_KEY_REPORT_DEALS, defaultValue: false))
            return false;
        // A missing deal gives null and falls to the last case, false.
        return state.currDealBase?.type switch
        {
            KRTDealBase.Type.Random => true,
            KRTDealBase.Type.Winning or KRTDealBase.Type.Numbered => DidUserBeatSolutionMoves(state),
            _ => false,
        };
    }

    /// <summary>
    /// RecordMoveMade pushes moves other than undos here even when they are not counted, so this
    /// length can differ from movesMade.
    /// </summary>
    public virtual int GetUserSolutionLength(KRTGameLogicState state) => state.moveDataStack.Count;

    public bool DidUserBeatSolutionMoves(KRTGameLogicState state)
    {
        int length = GetUserSolutionLength(state);
        // The comparison is strict: against a 100-move solution, 99 moves beat it and 100 do not.
        // An empty stack never counts as a solution.
        return state.currDealBase is { } deal && deal.CanViewShowMeHowToWin() && length > 0 && length < deal.GetNumSolutionMoves();
    }

    public abstract void ReportNewDealOrSolution(KRTGameLogicState state, KRTGameWonResult result);

    /// <summary>
    /// Unlike the solution reports, this is on unless the ad parameter turns it off.
    /// </summary>
    public static bool ShouldSendDealCollectionReport() =>
        KRTAdManager.instance.GetAdParamBool(AD_PARAMS_KEY_DEAL_COLLECTION_ENABLED, defaultValue: true);

    public virtual bool ShouldSendDealCollectionReportOnReplay() => true;

    public virtual void SendDealCollectionReport(bool won, KRTDealBase deal) { }

    public virtual void PopulatePlayerData(Dictionary<string, string> data) { }

    protected void AddUndosAndHints(Dictionary<string, string> parameters, KRTGameWonResult? result)
    {
        // The invariant culture keeps the number format independent of the device's language.
        parameters["Undos"] = (result?.undosUsed ?? logicStateBase.undosUsed).ToString(CultureInfo.InvariantCulture);
        parameters["Hints"] = (result?.hintsUsed ?? logicStateBase.hintsUsed).ToString(CultureInfo.InvariantCulture);
    }

    private static void AddDailyChallengeDate(Dictionary<string, string> parameters, KRTDealBase deal)
    {
        // Writes the current date, not deal.date, in the invariant month/day/year form. Other deal
        // types get no such key.
        if (deal.type == KRTDealBase.Type.Daily)
            parameters["DailyChallengeDate"] = KRTDateTime.Now.ToString("d", CultureInfo.InvariantCulture);
    }
}
