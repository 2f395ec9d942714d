/*
 * Builds the parameter sets for analytics events and sends the signed report of a finished random
 * deal. GameBaseAnalyticsParameters makes the common set, and the methods for a dealt and an ended
 * game add their own entries to it. The deal collection report is separate: it filters the deals,
 * collects the values, signs them and passes them to the networking manager.
 */
using System.Globalization;
using KRT.Common;
using KRT.Networking;

namespace Wendrel;

public sealed partial class GameLogic
{
    private const int REPORT_TIMEOUT = 60;
    private const string DEAL_COLLECTION_SALT = "d34l5";

    /// <summary>The server for reports of finished random deals; empty by default.</summary>
    public string baseURL { get; set; } = "";

    public string dealCollectionURL { get; set; } = "";

    /// <summary>
    /// Without a deal the draw option comes from the settings. With one it comes from currDeal, not
    /// from the argument, so the two should be the same deal when this is called.
    /// </summary>
    public Dictionary<string, string> GameBaseAnalyticsParameters(KRTDealBase? deal, bool isReplay)
    {
        DrawOption draw = deal is null ? settings.drawOption : currDeal?.currDrawOption ?? default;
        var parameters = new Dictionary<string, string>
        {
            ["draw"] = draw == DrawOption.DrawThree ? "3" : "1",
            ["scoring"] = GameManager.AsGM.GetScoringOptionName(),
            ["orientation"] = gameUI.GetCurrentDeviceAndOrientationString(),
        };
        if (deal is not null)
            parameters["shuffle"] = GetShuffleTypeString(deal, isReplay);
        if (deal is { type: KRTDealBase.Type.Winning or KRTDealBase.Type.Numbered })
            parameters["GameId"] = deal.gameId.ToString(CultureInfo.InvariantCulture);
        return parameters;
    }

    public override Dictionary<string, string> GameDealtAnalyticsParameters(KRTDealBase deal, bool isReplay)
    {
        Dictionary<string, string> parameters = GameBaseAnalyticsParameters(deal, isReplay);
        parameters["CongratsScreen"] = settings.showResultsScreen ? "ON" : "OFF";
        return parameters;
    }

    public override Dictionary<string, string> GameEndAnalyticsParameters(KRTDealBase deal, KRTGameWonResult? result)
    {
        // A result knows whether its game was a replay; without a result, the flag of the current
        // game decides.
        Dictionary<string, string> parameters = GameBaseAnalyticsParameters(deal, result?.wasReplay ?? logicState.isCurrGameReplay);
        AddUndosAndHints(parameters, result);
        return parameters;
    }

    public override void AddCustomTreasureDataDealParameters(Dictionary<string, string> parameters, KRTDealBase deal, bool isReplay) =>
        AddDealEntryPoint(parameters);

    public override void AddCustomTreasureDataEndGameParameters(
        Dictionary<string, string> parameters, KRTDealBase? deal, KRTGameWonResult? result) => AddDealEntryPoint(parameters);

    public override void SendDealCollectionReport(bool won, KRTDealBase deal)
    {
        // A report needs a random deal whose draw option stayed the same throughout, because it
        // carries a single draw value for the whole move list. Debug wins are left out.
        if (deal is not WendrelDeal { type: KRTDealBase.Type.Random, drawDidChange: false } klondike || wasDebugWin)
            return;
        var parameters = new Dictionary<string, object?>
        {
            ["v"] = "0",
            ["s"] = deal.randomSeed.ToString(CultureInfo.InvariantCulture),
            ["t"] = klondike.currDrawOption == DrawOption.DrawThree ? "draw3" : "draw1",
            ["w"] = won.ToString(),
            ["m"] = KRTMiniMoveData.ConvertListToJson(KRTMoveData.ToMiniMoveData(logicState.totalMovesDataStack.Reverse())!),
            ["d"] = deal.GetEncodedDealOrder(),
        };
        // The signature covers the values gathered above, without their keys, so it must be
        // computed before it is added itself. A value added after this line would go out unsigned.
        parameters["signature"] = KRTUtil.CalcServerSignatureFromDictionary(parameters, includeKeys: false, DEAL_COLLECTION_SALT);
        KRTNetworkingManager.ExecuteAsyncRESTRequest(KRTRESTMethod.GET, baseURL, dealCollectionURL, null, parameters, REPORT_TIMEOUT);
    }

    /// <summary>
    /// Takes the remembered entry point rather than anything in the deal. SaveMyData stores it, so
    /// a game resumed after a restart still reports how it was entered.
    /// </summary>
    private void AddDealEntryPoint(Dictionary<string, string> parameters) =>
        parameters["deal_entry_point"] = lastKnownDealEntryPoint.ToString();
}
