using System.Globalization;
using System.Net;
using KRT.Common;
using KRT.Networking;
using KRT.Timer;

namespace KRT.WinningDeals;

/// <summary>The winnable deals for normal play.</summary>
public abstract class KRTPlayableWinningDealsManager : KRTWinningDealsManagerBase<KRTPlayableWinningDealsManager>
{
    private const int MAX_REQUEST_RETRIES = 5;
    private const float REQUEST_RETRY_DELAY_SECS = 0.1f;

    public string randomDealsReportURL { get; set; } = "";

    public string betterSolutionsReportURL { get; set; } = "";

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

    public void RequestWinningDealAsynch(Action<KRTRESTResponse> callback) => RequestWinningDealAsynch(callback, GetCurrentDealTypeIndex(), 0);

    public void RequestWinningDealAsynch(Action<KRTRESTResponse> callback, int typeIndex, int gameId)
    {
        if (GetRequestParams(new KRTPlayableWinningDealRequestInfo(gameId, typeIndex)) is { } parameters)
            RequestWinningDealAsynch(parameters, callback);
    }

    /// <summary>Nothing is asked for: there is no server. <see cref="OnFillCacheResponse"/> takes what one would answer.</summary>
    public override void FillCache() { }

    public virtual void FillSubsequentCache(int typeIndex) => FillCache();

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

    /// <summary>Stores the deal that a server sent and asks for more until the store is full; failures are tried again.</summary>
    public void OnFillCacheResponse(KRTRESTResponse response, int typeIndex, int retryCount)
    {
        if (IsSuccess(response))
        {
            if (IsCacheFull(typeIndex) || ParseResponseXml(response.content) is not { } result)
                return;
            result.gameTypeId = typeIndex;
            AddWinningDealToCache(CreateDealFromParserResult(result));
            if (!IsCacheFull(typeIndex))
                FillSubsequentCache(typeIndex);
        }
        else if (retryCount < MAX_REQUEST_RETRIES)
        {
            KRTTimerManager.instance?.StartCountdownTimer(REQUEST_RETRY_DELAY_SECS, _ =>
            {
                if (!IsCacheFull(typeIndex))
                    FillCache();
            });
        }
    }

    /// <summary>There is no server to fetch a certain deal from.</summary>
    public void DebugFillCacheWithSpecificGame(Action<bool> callback, int typeIndex, int gameId) => callback(false);

    /// <summary>Tells the makers of deals of a random deal that was won.</summary>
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
            ["a"] = KRTGameManagerBase.instance?.nicknameManager is { HasValidNickname: true } name ? name.nicknameUuid : ".",
            ["c"] = KRTUtil.GetCountryCode(true),
            ["u"] = Text(state.undosUsed),
            ["h"] = Text(state.hintsUsed),
        }, null);
    }

    private static bool IsSuccess(KRTRESTResponse response) =>
        response is { responseStatus: KRTResponseStatus.Completed, statusCode: HttpStatusCode.OK };

    private static string Text(int number) => number.ToString(CultureInfo.InvariantCulture);
}
