/*
 * Fills the winning-deal cache with daily deals from the Ostrel source, and holds a separate route
 * that asks a server for one day's deal. FillCache first drops a cache that holds a solved or
 * unplayable day, then gets dates from the archives and adds the deals that GetChallengeForDay
 * hands back. Lookups compare calendar days and ignore the time of day.
 */
using KRT.Networking;
using KRT.WinningDeals;

namespace KRT.Common;

// Fetching and caching deals. The cache holds the next challenges that have no crown.
public abstract partial class KRTDailyChallengesManager
{
    public override int RequestTimeout => 5;

    /// <summary>The parameters of a server request for one day's deal.</summary>
    public abstract Dictionary<string, object?> GetDailyChallengeRequestParams(KRTDailyChallengeRequestInfo info);

    public abstract KRTDealBase? CreateDealFromParserResult(KRTWinDealParserResult? result, DateTime day);

    /// <summary>
    /// Calls back before returning, with whatever the source gives. Without a source it logs an
    /// error and the callback never runs.
    /// </summary>
    public void GetChallengeForDay(DateTime day, DateTime now, Action<KRTDealBase?>? callback)
    {
        if (ostrelDailyChallengeManager is { } source)
            callback?.Invoke(source.GetChallengeForDay(day));
        else
            KRTLogger.LogError("Requesting dc on Ostrel, but ostrel manager is null.");
    }

    public override void FillCache()
    {
        // Must come before the fullness test: a full cache with one solved day would otherwise
        // return early and keep that deal.
        ValidateCache();
        if (IsCacheFull())
            return;
        int type = GetDailyChallengeDealTypeIndex(false);
        int room = GetMaxCacheCount() - GetCurrentCacheSize(type);
        // More deals than the maximum leave a negative room, such as 5 - 6 = -1. The cache is then
        // emptied, and only a later call fills it.
        if (room < 0)
        {
            ClearCache();
            return;
        }
        DateTime today = Now.Date;
        foreach (DateTime day in archives.GetNextAvailableDailyChallengeDates(today, today, room, GetDailyChallengeDatesInCache(type)))
        {
            GetChallengeForDay(day, today, deal =>
            {
                // Tested again for each deal, because earlier rounds of the loop may have filled
                // the cache.
                if (deal is not null && !IsCacheFull() && !CacheContainsDealId(deal))
                    AddWinningDealToCache(deal);
            });
        }
    }

    public void ValidateCache()
    {
        // One unfit deal clears the whole cache, whereas ClearInvalidCachedDeals removes just the
        // unfit ones.
        if (!CheckIfCacheIsValid())
            ClearCache();
    }

    /// <summary>
    /// An empty cache counts as valid.
    /// </summary>
    public bool CheckIfCacheIsValid() => AllCachedDeals().All(IsPlayableAndUnsolved);

    /// <summary>Returns true if no deal had to be removed.</summary>
    public bool ClearInvalidCachedDeals()
    {
        // Copied to a list first, because removing deals while the lazy query still reads the
        // cache could break the enumeration.
        List<KRTDealBase> closed = [.. AllCachedDeals().Where(deal => !IsPlayableAndUnsolved(deal))];
        closed.ForEach(deal => RemoveDealFromCache(deal));
        return closed.Count == 0;
    }

    public List<DateTime> GetDailyChallengeDatesInCache(int typeIndex) =>
        [.. GetCachedDeals(typeIndex).Select(static deal => deal.date.Date)];

    public KRTDealBase? GetDailyChallengeFromCache(DateTime day) => GetDailyChallengeFromCache(day, GetDailyChallengeDealTypeIndex(false));

    public KRTDealBase? GetDailyChallengeFromCache(DateTime day, int typeIndex) =>
        GetCachedDeals(typeIndex).Find(deal => deal.date.Date == day.Date);

    public bool CacheContainsDate(DateTime day) => GetDailyChallengeFromCache(day) is not null;

    public bool CacheContainsDate(DateTime day, int typeIndex) => GetDailyChallengeFromCache(day, typeIndex) is not null;

    public override Dictionary<string, object?>? GetRequestParams(KRTWinningDealRequestInfoBase info)
    {
        if (info is KRTDailyChallengeRequestInfo daily)
            return GetDailyChallengeRequestParams(daily);
        KRTLogger.LogError("Info object is null or an incorrect type.");
        return null;
    }

    /// <summary>
    /// Without parameters no request is sent here and the callback isn't called.
    /// </summary>
    public virtual void RequestWinningDealAsynch(DateTime day, Action<KRTRESTResponse> callback)
    {
        if (GetRequestParams(new KRTDailyChallengeRequestInfo(0, day)) is { } parameters)
            RequestWinningDealAsynch(parameters, callback);
    }

    public virtual KRTDealBase? HandleRESTResponseForDay(KRTRESTResponse response, DateTime day) =>
        response.responseStatus == KRTResponseStatus.Completed ? CreateDealFromParserResult(ParseResponseXml(response.content), day) : null;

    private bool IsPlayableAndUnsolved(KRTDealBase deal) =>
        archives.CheckIfDateIsPlayable(deal.date) && !archives.HasChallengeBeenCompleted(deal.date);

    private IEnumerable<KRTDealBase> AllCachedDeals() => Enumerable.Range(0, GetNumDailyChallengeDealTypes()).SelectMany(GetCachedDeals);
}
