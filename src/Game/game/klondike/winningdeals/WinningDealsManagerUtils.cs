/*
 * Handles a won winning deal in two steps: UpdateWinningDealResults enters the result in the
 * deal's leaderboards, and ReportWinningDealResults sends the game's statistics through the
 * manager. The report depends on result.winningDealLeaderboardResults, so that must be filled in
 * before it is called.
 */
using System.Globalization;
using KRT.Common;
using KRT.Localization;
using KRT.Networking;
using KRT.WinningDeals;

namespace Wendrel;

/// <summary>Enters won games into their winning deals' leaderboards, and reports new bests to the server.</summary>
public static class WinningDealsManagerUtils
{
    public static KRTWinningDealLeaderboardResults UpdateWinningDealResults(KRTDealBase deal, KRTGameWonResult result) =>
        deal.UpdateLeaderboards(result, KRTGameManagerBase.instance.GetPlayerAliases());

    /// <summary>A player without a nickname is asked for one first; if that fails, the callback gets null.</summary>
    public static void ReportWinningDealResults(
        KRTIWinningDealsManagerBase manager, KRTDealBase deal, KRTGameWonResult result, Action<KRTRESTResponse?>? callback = null)
    {
        // The pattern also fails when there are no leaderboard results. In both cases nothing is
        // sent and the callback is not called.
        if (result.winningDealLeaderboardResults is not { newBestOnLeaderboards: true })
            return;
        if (KRTGameManagerBase.instance.nicknameManager is { HasValidNickname: true })
        {
            Report(manager, deal, result, callback);
            return;
        }
        // The success value is ignored because Report reads the player's id from the nickname
        // manager when it runs.
        KRTNicknameConfig.Show(
            success: _ => Report(manager, deal, result, callback), failed: () => callback?.Invoke(null), nameOverride: null,
            LocKey.KRT.NAME_PROMPT_DESCRIPTION, cancelled: null);
    }

    /// <summary>
    /// Numbers travel as text. The value for "n" is "3" just for a WendrelDeal with DrawThree; any
    /// other deal gives "1".
    /// </summary>
    private static void Report(
        KRTIWinningDealsManagerBase manager, KRTDealBase deal, KRTGameWonResult result, Action<KRTRESTResponse>? callback) =>
        manager.ReportWinningDealStatsAsynch(new Dictionary<string, object?>
        {
            ["h"] = Text(result.hintsUsed),
            ["a"] = KRTGameManagerBase.instance.nicknameManager?.nicknameUuid ?? ".",
            ["c"] = KRTUtil.GetCountryCode(true),
            ["s"] = Text(result.score),
            ["n"] = deal is WendrelDeal { origDrawOption: DrawOption.DrawThree } ? "3" : "1",
            ["t"] = Text(result.time),
            ["m"] = Text(result.moves),
            ["u"] = Text(result.undosUsed),
            ["f"] = result.wasReplay ? "0" : "1",
            ["v"] = "0",
            ["g"] = Text(deal.gameId),
        }, callback);

    /// <summary>
    /// The invariant culture keeps the text independent of the device's regional settings.
    /// </summary>
    private static string Text(int number) => number.ToString(CultureInfo.InvariantCulture);
}
