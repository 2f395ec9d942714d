using KRT.Common;
using KRT.Networking;

namespace KRT.WinningDeals;

/// <summary>A source of winning deals (winnable deals, to the player) that also keeps their leaderboards.</summary>
public interface KRTIWinningDealsManagerBase
{
    void RequestWinningDealAsynch(Dictionary<string, object?> parameters, Action<KRTRESTResponse> callback);

    void ReportWinningDealStatsAsynch(Dictionary<string, object?> parameters, Action<KRTRESTResponse>? callback);

    KRTWinningDealLeaderboardResults UpdateWinningDealResults(KRTDealBase deal, KRTGameWonResult result);

    void ReportWinningDealResults(KRTDealBase deal, KRTGameWonResult result);

    /// <summary>The server's address; empty if there is no server.</summary>
    string baseURL { get; }

    string createAliasURL { get; }
}
