/*
 * Chooses the texts by a fixed priority: a new best on the leaderboards, then a rank on the local
 * leaderboard, then a personal best. The normal banner and the quick one follow the same order,
 * and ShouldShowPersonalBest applies it to the header and the colour, so that they agree with the
 * line below.
 */
using System.Globalization;
using KRT.Localization;

namespace KRT.Common;

// The texts of the victory banner.
public abstract partial class KRTGameLogic
{
    /// <summary>"You won", or which of the player's bests the game has beaten.</summary>
    public abstract string GetGameWonMessage(bool forResultsScreen, KRTGameWonResult result);

    public abstract string GetLeaderboardRankMessage(KRTGameWonResult result, KRTDealBase deal);

    /// <summary>
    /// A personal best that also earned a rank gets the general congratulations, since the
    /// subheader announces the rank.
    /// </summary>
    public virtual string GetVictoryHeader(KRTGameWonResult result) =>
        KRTLocalization.Get(ShouldShowPersonalBest(result) ? LocKey.KRT.NEW_BEST_ANIM_HEADER : LocKey.KRT.CONGRATULATIONS_HEADER);

    public virtual string GetVictorySubHeader(KRTDealBase deal, KRTGameWonResult result)
    {
        if (result.winningDealLeaderboardResults is { newBestOnLeaderboards: true })
            return GetLeaderboardRankMessage(result, deal);
        if (HasLocalRank(result))
            return GetLocalLeaderboardRankMessage(result.localLeaderboardResults);
        return GetGameWonMessage(forResultsScreen: false, result);
    }

    public virtual bool ShouldUseAlternateVictoryColor(KRTGameWonResult result) => ShouldShowPersonalBest(result);

    public virtual string GetQuickVictoryHeader(KRTDealBase deal, KRTGameWonResult result)
    {
        // Checked first, so a weekly event shows neither ranks nor bests.
        if (deal.type == KRTDealBase.Type.WeeklyEvent)
            return KRTLocalization.Get(LocKey.KRT.WEEKLY_EVENTS_CONGRATULATIONS_YOU_WON);
        if (result.winningDealLeaderboardResults is { newBestOnLeaderboards: true })
            return GetLeaderboardRankMessage(result, deal);
        if (HasLocalRank(result))
            return GetLocalLeaderboardRankMessage(result.localLeaderboardResults);
        // Both kinds of rank are ruled out above, so this equals ShouldShowPersonalBest.
        if (result.newPersonalBest)
            return GetGameWonMessage(forResultsScreen: true, result);
        return result.expResult is { } experience && experience.HasExtraBonus()
            ? KRTVictoryExperienceAnimation.GetBonusXPString(experience)
            : KRTLocalization.Get(LocKey.KRT.CONGRATULATIONS_YOU_WON);
    }

    /// <summary>
    /// A result without experience is shown as 0.
    /// </summary>
    public virtual string GetQuickVictorySubHeader(KRTDealBase deal, KRTGameWonResult result) =>
        KRTLocalization.Get(LocKey.KRT.ADD_XP, result.expResult?.GetTotalExpApplied() ?? 0);

    /// <summary>A personal best is announced only when there is no leaderboard rank to announce.</summary>
    public static bool ShouldShowPersonalBest(KRTGameWonResult result) =>
        result.newPersonalBest && result.winningDealLeaderboardResults is not { newBestOnLeaderboards: true } && !HasLocalRank(result);

    /// <summary>The message for the rank on the local leaderboard with the widest time scope.</summary>
    public static string GetLocalLeaderboardRankMessage(IReadOnlyList<KRTLocalLeaderboardResult>? results)
    {
        // Guards First below, which throws on an empty list.
        if (results is not { Count: > 0 })
            return "";
        // Width is judged by the order of the enum's values, so reordering TimeScope would change
        // which result is announced.
        KRTLocalLeaderboardResult widest = results.OrderByDescending(r => r.timeScope).ThenByDescending(r => r.rank).First();
        // Any scope other than week and month gets the all-time text.
        LocKey.KRT scope = widest.timeScope switch
        {
            KRTLocalLeaderboard.TimeScope.Week => LocKey.KRT.LOCAL_LEADERBOARD_RANK_MESSAGE_WEEK,
            KRTLocalLeaderboard.TimeScope.Month => LocKey.KRT.LOCAL_LEADERBOARD_RANK_MESSAGE_MONTH,
            _ => LocKey.KRT.LOCAL_LEADERBOARD_RANK_MESSAGE_ALL_TIME,
        };
        return KRTLocalization.Get(
            LocKey.KRT.LOCAL_LEADERBOARD_RANK_MESSAGE, widest.rank.ToString(CultureInfo.InvariantCulture), KRTLocalization.Get(scope));
    }

    /// <summary>
    /// Null and an empty list both mean that there is no rank.
    /// </summary>
    private static bool HasLocalRank(KRTGameWonResult result) => result.localLeaderboardResults is { Count: > 0 };
}
