/*
 * Fits the shared daily challenge flow of the base class to Klondike, where the draw option serves
 * as the deal type. The overrides supply storage keys, deal objects, request parameters and type
 * indexes, and pass winning deal results on to WinningDealsManagerUtils. SetDataForDay wraps the
 * base call to find out whether a result brought a new trophy. OnCreate has to run before
 * gameInstance is read, and DoFirstUpdate sets the Ostrel manager before it hands over to the base
 * class.
 */
using System.Globalization;
using KRT.Common;
using KRT.UI.DailyChallenges;
using KRT.WinningDeals;

namespace Wendrel;

/// <summary>The daily challenges manager for Klondike. Each day has one deal per draw option.</summary>
public sealed class WendrelDailyChallengesManager : KRTDailyChallengesManager
{
    private const string WINNING_DEALS_KEY = "WEN_DCM_DEAL_{0}", WINNING_DEALS_CACHE_COUNT_KEY = "WEN_DCM_CACHE_COUNT";

    private static readonly Static<WendrelDailyChallengesManager> s_gameInstance = new();

    public static WendrelDailyChallengesManager gameInstance => s_gameInstance.Value!;

    private static DrawOption ChosenDraw => GameLogic.gameInstance.settings.drawOption;

    protected override void OnCreate()
    {
        base.OnCreate();
        s_gameInstance.Value = this;
        useSeasonalTrophyIcons = true;
        themes = new KRTDailyChallengeThemeList([.. Enum.GetValues<Month>().Select(static month => new KRTDailyChallengeTheme(
            month, new KRTResourceDefinition(month.ToString().ToLowerInvariant()) { assetBundleName = "art/months" }))]);
    }

    public override void DoFirstUpdate()
    {
        ostrelDailyChallengeManager = new WendrelOstrelDailyChallengeManager();
        base.DoFirstUpdate();
    }

    public override string GetWinningDealsKey() => WINNING_DEALS_KEY;

    public override string GetWinningDealsCacheCountKey() => WINNING_DEALS_CACHE_COUNT_KEY;

    public override int GetCurrentDealTypeIndex() => (int)ChosenDraw;

    public override int GetDealTypeIndexFromDeal(KRTDealBase deal) => (int)((WendrelDeal)deal).origDrawOption;

    public override KRTDealBase CreateGameDeal() => new WendrelDeal();

    /// <summary>
    /// The day archive sizes its attempt counts by this number and is indexed by draw option, so it
    /// must exceed each index that GetDailyChallengeDealTypeIndex returns.
    /// </summary>
    public override int GetNumDailyChallengeDealTypes() => 2;

    /// <summary>
    /// With useCurrentDeal set and a deal in play, the deal's own draw option counts, even if the
    /// settings now select another. Without a deal the settings decide in either case.
    /// </summary>
    public override int GetDailyChallengeDealTypeIndex(bool useCurrentDeal) =>
        (int)(useCurrentDeal && GameLogic.gameInstance.currDeal is { } deal ? deal.origDrawOption : ChosenDraw);

    public override void SetDataForDay(DateTime day, KRTDailyChallengeStatus status, int score, int time, int moves)
    {
        // Reading the trophy on both sides of the base call shows a change: going from 9 to 10
        // crowns turns None into Bronze and is reported, while an unchanged crown count reports
        // nothing.
        KRTDailyChallengeTrophyType before = archives.GetCurrentTrophyForMonth(day);
        base.SetDataForDay(day, status, score, time, moves);
        KRTDailyChallengeTrophyType trophy = archives.GetCurrentTrophyForMonth(day);
        if (trophy != before && trophy != KRTDailyChallengeTrophyType.None)
            KRTAnalyticsManager.Report($"Earned{trophy}Trophy");
    }

    public override KRTWinningDealLeaderboardResults UpdateWinningDealResults(KRTDealBase deal, KRTGameWonResult result) =>
        WinningDealsManagerUtils.UpdateWinningDealResults(deal, result);

    public override void ReportWinningDealResults(KRTDealBase deal, KRTGameWonResult result) =>
        WinningDealsManagerUtils.ReportWinningDealResults(this, deal, result);

    public override KRTDealBase? CreateDealFromParserResult(KRTWinDealParserResult? result, DateTime day) =>
        WendrelDeal.CreateDailyChallengeDeal(result, day);

    /// <summary>
    /// The invariant culture keeps the date and numbers the same in every locale, for example
    /// 2024-03-05. The draw comes from the settings, not from the deal in play.
    /// </summary>
    public override Dictionary<string, object?> GetDailyChallengeRequestParams(KRTDailyChallengeRequestInfo info) => new()
    {
        ["g"] = Text(info.gameId),
        ["c"] = info.date.ToString("yyyy-MM-dd", CultureInfo.InvariantCulture),
        ["d"] = ChosenDraw == DrawOption.DrawThree ? "3" : "1",
        ["z"] = Text(Engine.Random.Next(1000)),
        ["v"] = "0",
        ["b"] = "1",
        ["statRows"] = "100",
        ["statTabs"] = "3",
    };

    private static string Text(int number) => number.ToString(CultureInfo.InvariantCulture);
}
