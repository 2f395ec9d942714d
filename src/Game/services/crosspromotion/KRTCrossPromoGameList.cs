/*
 * Reads a table of games from the game's content and reports which of them are installed.
 * ReadTable turns the rows into records, which allGames exposes through s_allGames.
 * GetInstalledGames checks them against the machine, and SendInstalledGameCheckEvent logs its
 * result.
 */
using KRT.Common;

namespace KRT.CrossPromotion;

/// <summary>The list of the publisher's other games.</summary>
public static class KRTCrossPromoGameList
{
    public sealed record KRTCrossPromoGameData(
        string appName, string androidPackageName, string iOSBundleIdentifier, string iOSAppUrl, string iOSPaidBundleIdentifier)
    {
        /// <summary>
        /// On iOS either the normal or the paid identifier may match. The length check keeps an
        /// empty identifier from matching a game that has no paid version.
        /// </summary>
        public bool MatchesIdentifier(string identifier, bool isAndroid) => isAndroid
            ? identifier == androidPackageName
            : identifier == iOSBundleIdentifier || (iOSPaidBundleIdentifier.Length > 0 && identifier == iOSPaidBundleIdentifier);
    }

    private static readonly Static<List<KRTCrossPromoGameData>> s_allGames = new(ReadTable);

    public static IReadOnlyList<KRTCrossPromoGameData> allGames => s_allGames.Value!;

    public static void Initialize() => _ = allGames;

    /// <summary>Logs an analytics event with the games that are installed on this machine.</summary>
    public static void SendInstalledGameCheckEvent() => KRTAnalyticsManager.instance.LogEvent(
        AnalyticsServices.TreasureData, KRTAnalyticsKeys.INSTALLED_GAME_CHECK, GetInstalledGames());

    internal static Dictionary<string, string> GetInstalledGames()
    {
        var installed = new Dictionary<string, string>();
        foreach (KRTCrossPromoGameData game in allGames)
        {
            // The running game is left out, since it would always be found.
            bool isThisGame = game.MatchesIdentifier(KRTGameManagerBase.APP_IDENTIFIER, isAndroid: true);
            if (!isThisGame && KRTUtil.ApplicationInstalled(game.androidPackageName))
                installed["parameter_" + game.appName.ToLowerInvariant()] = "Yes";
        }
        // The event thus carries at least one parameter, even when no other game is found.
        if (installed.Count == 0)
            installed["parameter_nogames"] = "Yes";
        return installed;
    }

    // The file has a header line, followed by space-separated columns.
    private static List<KRTCrossPromoGameData> ReadTable()
    {
        var games = new List<KRTCrossPromoGameData>();
        string table = Content.Load<string>("data/sibling-apps") ?? "";
        foreach (string line in table.Split('\n', StringSplitOptions.RemoveEmptyEntries).Skip(1))
        {
            // A row needs four columns, and shorter ones are skipped. A fifth is the paid
            // identifier; with four columns, or more than five, it is left empty.
            if (line.Split(' ', StringSplitOptions.RemoveEmptyEntries) is [var name, var android, var ios, var scheme, .. var paid])
                games.Add(new KRTCrossPromoGameData(name, android, ios, scheme, paid is [var identifier] ? identifier : ""));
        }
        return games;
    }
}
