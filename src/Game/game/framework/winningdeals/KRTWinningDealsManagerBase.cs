using System.Globalization;
using KRT.Common;
using KRT.Core;
using KRT.Networking;

namespace KRT.WinningDeals;

/// <summary>
/// Fetches winning deals from a server and caches a few of each type across restarts. Without a server, the cache holds only what was
/// loaded from the save.
/// </summary>
public abstract class KRTWinningDealsManagerBase<T> : KRTSingletonManagerBehaviour<T>, KRTIWinningDealsManagerBase
    where T : KRTWinningDealsManagerBase<T>
{
    private const int MAX_CACHE_COUNT_DEFAULT = 1;

    // A corrupt count in the save must not stall startup.
    private const int MAX_LOADED_DEALS = 100;

    private readonly SortedDictionary<int, List<KRTDealBase>> winningDealsCache = [];

    public string baseURL { get; set; } = "";

    public string winningDealsRequestURL { get; set; } = "";

    public string winningDealsReportURL { get; set; } = "";

    public string createAliasURL { get; set; } = "";

    public virtual int RequestTimeout => 10;

    /// <summary>How many deals of each type are cached.</summary>
    public virtual int GetMaxCacheCount() => MAX_CACHE_COUNT_DEFAULT;

    public abstract string GetWinningDealsKey();

    public abstract string GetWinningDealsCacheCountKey();

    public abstract Dictionary<string, object?>? GetRequestParams(KRTWinningDealRequestInfoBase info);

    public abstract KRTWinningDealLeaderboardResults UpdateWinningDealResults(KRTDealBase deal, KRTGameWonResult result);

    public abstract void ReportWinningDealResults(KRTDealBase deal, KRTGameWonResult result);

    /// <summary>Creates an empty deal to load a saved one into.</summary>
    public abstract KRTDealBase CreateGameDeal();

    public abstract int GetCurrentDealTypeIndex();

    public abstract int GetDealTypeIndexFromDeal(KRTDealBase deal);

    public abstract void FillCache();

    public virtual KRTWinDealParserResult? ParseResponseXml(string text) => new KRTWinDealParser().ParseXml(text);

    public virtual void RequestWinningDealAsynch(Dictionary<string, object?> parameters, Action<KRTRESTResponse> callback) =>
        Send(winningDealsRequestURL, parameters, callback);

    public virtual void ReportWinningDealStatsAsynch(Dictionary<string, object?> parameters, Action<KRTRESTResponse>? callback) =>
        Send(winningDealsReportURL, parameters, callback);

    public override void DoFirstUpdate() { }

    public override void DoUpdate(KRTTimeVals argTimeVals) { }

    public void ClearCache() => winningDealsCache.Clear();

    public int GetCurrentCacheSize(int typeIndex) =>
        winningDealsCache.TryGetValue(typeIndex, out List<KRTDealBase>? deals) ? deals.Count : 0;

    /// <summary>Always true: the built-in deals never run out.</summary>
    public bool HasCachedWinningDeals() => true;

    public bool HasCachedWinningDeals(int typeIndex) => true;

    public bool IsCacheFull() => IsCacheFull(GetCurrentDealTypeIndex());

    public bool IsCacheFull(int typeIndex) =>
        winningDealsCache.ContainsKey(typeIndex) && GetCurrentCacheSize(typeIndex) >= GetMaxCacheCount();

    public void AddWinningDealToCache(KRTDealBase? deal)
    {
        if (deal is null)
            return;
        int typeIndex = GetDealTypeIndexFromDeal(deal);
        if (!winningDealsCache.TryGetValue(typeIndex, out List<KRTDealBase>? deals))
            winningDealsCache[typeIndex] = deals = [];
        deals.Add(deal);
    }

    public bool RemoveDealFromCache(KRTDealBase deal) => GetCachedDealsOfSameType(deal)?.Remove(deal) ?? false;

    public bool CacheContainsDealId(KRTDealBase deal) =>
        GetCachedDealsOfSameType(deal)?.Exists(cached => cached == deal || cached.gameId == deal.gameId) ?? false;

    public override void SaveMyData(KRTIStorageWriter argWriter)
    {
        int count = 0;
        foreach (KRTDealBase deal in winningDealsCache.Values.SelectMany(deals => deals))
            argWriter.SaveMyDataWithPrefix(deal, KeyFor(count++));
        argWriter.SetInt(GetWinningDealsCacheCountKey(), count);
    }

    public override void LoadMyData(KRTIStorageReader argReader)
    {
        int count = Math.Min(argReader.GetInt(GetWinningDealsCacheCountKey(), 0), MAX_LOADED_DEALS);
        for (int i = 0; i < count; i++)
        {
            KRTDealBase deal = CreateGameDeal();
            argReader.LoadMyDataWithPrefix(deal, KeyFor(i));
            if (deal.IsValidDeal())
                AddWinningDealToCache(deal);
            else
                KRTLogger.LogError("Bad cached winning deal");
        }
    }

    protected List<KRTDealBase> GetCachedDeals(int typeIndex) =>
        winningDealsCache.TryGetValue(typeIndex, out List<KRTDealBase>? deals) ? deals : [];

    protected void Send(string command, Dictionary<string, object?> parameters, Action<KRTRESTResponse>? callback)
    {
        parameters["signature"] = KRTUtil.CalcServerSignatureFromDictionary(parameters, includeKeys: true, "");
        KRTNetworkingManager.ExecuteAsyncRESTRequest(
            KRTRESTMethod.GET, baseURL, command, response => callback?.Invoke(response), parameters, RequestTimeout);
    }

    private List<KRTDealBase>? GetCachedDealsOfSameType(KRTDealBase deal) =>
        winningDealsCache.GetValueOrDefault(GetDealTypeIndexFromDeal(deal));

    private string KeyFor(int index) => string.Format(CultureInfo.InvariantCulture, GetWinningDealsKey(), index);
}
