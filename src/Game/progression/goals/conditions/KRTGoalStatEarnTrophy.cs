/*
 * Judges the goal by the crown count in the daily challenge archives and keeps no progress of its
 * own. Before assignment it checks that one more crown would complete the trophy and that a daily
 * deal is available this month. On a win it compares the archived count with the same threshold.
 */
using KRT.Common;

namespace KRT.Goals;

/// <summary>Goal stat: earn a daily challenge trophy. The goal is assigned only when exactly one crown is missing.</summary>
public sealed class KRTGoalStatEarnTrophy : KRTGoalStatBase
{
    public KRTDailyChallengeTrophyType trophyToEarn;

    /// <summary>
    /// The win's crown must already be in the archives here, since nothing is added to the count.
    /// If the trophy needs 20 crowns, the goal is allowed at 19 and achieved at 20. The deal must
    /// also belong to the current month.
    /// </summary>
    public override bool EvaluateGameWin(KRTGameLogic logic) =>
        KRTDailyChallengesManager.instance is { archives: { } archives } && logic.currDealBase is { type: KRTDealBase.Type.Daily } deal
            ? KRTUtil.GetFirstDayOfMonth(deal.date) == KRTUtil.GetFirstDayOfMonth(KRTDateTime.Today) &&
                archives.GetNumEarnedCrownsForMonth(deal.date) == archives.GetNumCrownsNeededForTrophy(trophyToEarn, deal.date)
            : Evaluate(logic);

    public override bool GetRequiredDealDescription(out KRTDealDescription description)
    {
        description = new KRTDealDescription(KRTDealBase.Type.Daily, "");
        return true;
    }

    public override bool RequirementsForAllowingGoalMet()
    {
        if (KRTDailyChallengesManager.instance is not { archives: { } archives })
            return false;
        DateTime today = KRTDateTime.Today, first = KRTUtil.GetFirstDayOfMonth(today), last = first.AddMonths(1).AddDays(-1);
        // The pattern accepts a list of exactly one date, so an empty result refuses the goal.
        return archives.GetNextAvailableDailyChallengeDates(first, last, 1) is [var day] && archives.CheckIfDateIsPlayable(day) &&
            archives.GetNumEarnedCrownsForMonth(today) + 1 == archives.GetNumCrownsNeededForTrophy(trophyToEarn, today);
    }

    public override string GetBackingLogicalOpName() => "Trophy to Earn";

    public override void GetDescriptionFormatParams(List<string> parameters) => parameters.Add(trophyToEarn.ToString());

    // Nothing to save: the crowns are stored in the daily challenge archives.
    public override void LoadMyData(KRTIStorageReader reader) { }

    public override void SaveMyData(KRTIStorageWriter writer) { }
}
