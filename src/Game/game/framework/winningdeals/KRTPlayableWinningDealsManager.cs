using System.Globalization;
using KRT.Common;
using KRT.Networking;
using KRT.Timer;

namespace KRT.WinningDeals;

/// <summary>Manages the winning deals (winnable deals, to the player) for normal play.</summary>
public abstract class KRTPlayableWinningDealsManager : KRTWinningDealsManagerBase<KRTPlayableWinningDealsManager>
{
    private const int MAX_REQUEST_RETRIES = 5;
    private const float REQUEST_RETRY_DELAY_SECS = 0.1f;

    public string randomDealsReportURL { get; set; } = "";

    public string betterSolutionsReportURL { get; set; } = "";

    /// <summary>The callback for the server's response to the latest cache fill. It clears itself when called.</summary>
    public Action<KRTRESTResponse>? fillCacheResponseHandler { get; private set; }

    public abstract Dictionary<string, object?> GetPlayableWinningDealRequestParams(KRTPlayableWinningDealRequestInfo info);

    public abstract KRTDealBase? CreateDealFromParserResult(KRTWinDealParserResult? result);

    public override void DoFirstUpdate()
    {
        base.DoFirstUpdate();
        FillCache();
    }

    public override Dictionary<string, object?>? GetRequestParams(KRTWinningDealRequestInfoBase info)
    {
        if (info is KRTPlayableWinningDealRequestInfo playable)
            return GetPlayableWinningDealRequestParams(playable);
        KRTLogger.LogError("Info object is null or an incorrect type.");
        return null;
    }

    public void RequestWinningDealAsynch(Action<KRTRESTResponse> callback) =>
        RequestWinningDealAsynch(callback, GetCurrentDealTypeIndex(), 0);

    public void RequestWinningDealAsynch(Action<KRTRESTResponse> callback, int typeIndex, int gameId)
    {
        if (GetRequestParams(new KRTPlayableWinningDealRequestInfo(gameId, typeIndex)) is { } parameters)
            RequestWinningDealAsynch(parameters, callback);
    }

    public override void FillCache() => FillCache(GetCurrentDealTypeIndex(), retryCount: 0, gameId: 0);

    /// <summary>There is no server, so this sends no request and only sets <see cref="fillCacheResponseHandler"/>.</summary>
    public void FillCache(int typeIndex, int retryCount, int gameId) =>
        fillCacheResponseHandler = response => OnFillCacheResponse(response, typeIndex, retryCount, gameId);

    public virtual void FillSubsequentCache(int typeIndex) => FillCache(typeIndex, retryCount: 0, gameId: 0);

    public void GetWinningDealForGameID(int gameId, Action<KRTDealBase?> callback) =>
        GetWinningDealForGameID(gameId, callback, GetCurrentDealTypeIndex());

    public void GetWinningDealForGameID(int gameId, Action<KRTDealBase?> callback, int typeIndex)
    {
        if (GetWinningDealFromCache(gameId, typeIndex) is { } cached)
            callback(cached);
        else
            RequestWinningDealAsynch(response => callback(HandleRESTResponseForWinningDeal(response)), typeIndex, gameId);
    }

    public KRTDealBase? GetWinningDealFromCache(int gameId) => GetWinningDealFromCache(gameId, GetCurrentDealTypeIndex());

    public KRTDealBase? GetWinningDealFromCache(int gameId, int typeIndex) => GetCachedDeals(typeIndex).Find(deal => deal.gameId == gameId);

    public KRTDealBase? DequeueWinningDeal() => DequeueWinningDeal(GetCurrentDealTypeIndex());

    public KRTDealBase? DequeueWinningDeal(int typeIndex)
    {
        KRTDealBase? deal = GetCachedDeals(typeIndex).FirstOrDefault();
        if (deal is not null)
            RemoveDealFromCache(deal);
        return deal;
    }

    public KRTDealBase? HandleRESTResponseForWinningDeal(KRTRESTResponse response) =>
        IsSuccess(response) ? CreateDealFromParserResult(ParseResponseXml(response.content)) : null;

    /// <summary>Always reports failure: there is no server to fetch a specific deal from.</summary>
    public void DebugFillCacheWithSpecificGame(Action<bool> callback, int typeIndex, int gameId) => callback(false);

    /// <summary>Reports a won random deal, with its moves, to the deal server.</summary>
    public void ReportNewDealOrSolution(KRTGameLogicState state, KRTGameWonResult result)
    {
        if (state.currDealBase is not { type: KRTDealBase.Type.Random } deal)
            return;
        Send(randomDealsReportURL, new Dictionary<string, object?>
        {
            ["s"] = state.GetEncodedMoves(),
            ["l"] = Text(deal.layoutId),
            ["j"] = "0",
            ["v"] = "0",
            ["g"] = Text(result.score),
            ["t"] = Text(result.time),
            ["m"] = Text(result.moves),
            ["d"] = deal.GetEncodedDealOrder(),
            ["a"] = KRTGameManagerBase.instance.nicknameManager is { HasValidNickname: true } name ? name.nicknameUuid : ".",
            ["c"] = KRTUtil.GetCountryCode(true),
            ["u"] = Text(state.undosUsed),
            ["h"] = Text(state.hintsUsed),
        }, null);
    }

    private void OnFillCacheResponse(KRTRESTResponse response, int typeIndex, int retryCount, int gameId)
    {
        fillCacheResponseHandler = null;
        if (!IsSuccess(response))
            OnFillCacheRequestFailed(typeIndex, retryCount, gameId);
        else if (!IsCacheFull(typeIndex) && ParseResponseXml(response.content) is { } result)
            CacheWinningDealFromParserResult(result, typeIndex);
    }

    private void CacheWinningDealFromParserResult(KRTWinDealParserResult result, int typeIndex)
    {
        result.gameTypeId = typeIndex;
        AddWinningDealToCache(CreateDealFromParserResult(result));
        if (!IsCacheFull(typeIndex))
            FillSubsequentCache(typeIndex);
    }

    private void OnFillCacheRequestFailed(int typeIndex, int retryCount, int gameId)
    {
        if (retryCount < MAX_REQUEST_RETRIES)
            KRTTimerManager.instance.StartCountdownTimer(REQUEST_RETRY_DELAY_SECS, _ => RetryFillCache(typeIndex, retryCount + 1, gameId));
    }

    private void RetryFillCache(int typeIndex, int retryCount, int gameId)
    {
        if (!IsCacheFull(typeIndex))
            FillCache(typeIndex, retryCount, gameId);
    }

    private static bool IsSuccess(KRTRESTResponse response) =>
        response is { responseStatus: KRTResponseStatus.Completed, statusCode: KRTHttpStatusCode.OK };

    private static string Text(int number) => number.ToString(CultureInfo.InvariantCulture);
}
