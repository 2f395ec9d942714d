/*
 * Draws a rank once and then, for each evaluated move, counts the foundations whose top card has
 * reached it. GetFoundationTops supplies the tops as they will be after the move, and the
 * inherited Read receives the count. The rank is saved next to the inherited data, so a loaded
 * goal keeps its description and target.
 */
using KRT.Common;
using KRT.Goals;

namespace Wendrel;

/// <summary>Goal stat: build a number of foundations up to a rank, chosen at random when the goal is assigned.</summary>
public sealed class WendrelGoalStatMoveRankToFoundation : KRTGoalStatInt
{
    private const string RANK_KEY = "RANK";

    // Both ends of the range are inclusive.
    public KRTCard.Rank ranksRangeMin;
    public KRTCard.Rank ranksRangeMax;

    private KRTCard.Rank rankToMatch;

    public override bool canEvaluateAtAnyPoint => false;

    public override void DetermineDynamicGoalInfo()
    {
        saveGoalStatData = true;
        rankToMatch = KRTUtil.GetRandomCardRank(ranksRangeMin, ranksRangeMax);
    }

    /// <summary>
    /// For a target of Five, tops of Six, Five and Two plus an empty foundation give 2. A move that
    /// does not go to a foundation yields no tops, so the count is 0.
    /// </summary>
    public override bool Evaluate(KRTGameLogic logic) => Read(logic.GetFoundationTops().Count(rank => rank >= rankToMatch));

    public override bool EvaluateGameLoss(KRTGameLogic logic, bool isReplayingSameDeal) => false;

    public override string GetBackingLogicalOpName() => "Num of Cards";

    public override void GetDescriptionFormatParams(List<string> parameters)
    {
        base.GetDescriptionFormatParams(parameters);
        parameters.Add(KRTCard.GetCardRankName(rankToMatch));
    }

    public override void GetStringEditorDisplayParameters(List<string> labels) => labels.AddRange(["Cards Count", "Card Rank"]);

    public override void LoadMyData(KRTIStorageReader reader)
    {
        rankToMatch = reader.GetEnum<KRTCard.Rank>(RANK_KEY, default);
        base.LoadMyData(reader);
    }

    public override void SaveMyData(KRTIStorageWriter writer)
    {
        writer.SetInt(RANK_KEY, (int)rankToMatch);
        base.SaveMyData(writer);
    }
}
