/*
 * Draws a target rank and a higher limit rank, then counts the foundations whose top lies between
 * them. DetermineDynamicGoalInfo must draw the target first, because the limit is computed from
 * it. Evaluate takes the tops from GetFoundationTops, which already counts the card being moved,
 * and passes the count to the inherited Read.
 */
using KRT.Common;
using KRT.Goals;

namespace Wendrel;

/// <summary>
/// Goal stat: have a number of foundations at or above a target rank but below a limit rank. Both ranks are chosen at random when the goal
/// is assigned.
/// </summary>
public sealed class WendrelGoalStatMoveRankToFoundationBeforeRank : KRTGoalStatInt
{
    private const string TARGET_RANK_KEY = "TARGET_RANK", MAX_RANK_KEY = "MAX_RANK";

    public KRTCard.Rank targetRankMin;
    public KRTCard.Rank targetRankMax;

    // The range of how many ranks the limit is above the target.
    public int maxRankHigherMin;
    public int maxRankHigherMax;

    private KRTCard.Rank targetRank, maxRank;

    public override bool canEvaluateAtAnyPoint => false;

    public override void DetermineDynamicGoalInfo()
    {
        saveGoalStatData = true;
        // Capping the target at Queen leaves at least King free as the limit. Without the cap, a
        // King target would give Math.Clamp a minimum above its maximum, and it would throw.
        targetRank = KRTUtil.GetRandomCardRank(targetRankMin, (KRTCard.Rank)Math.Min((int)KRTCard.Rank.Queen, (int)targetRankMax));
        // For a target of Nine and offsets 2 to 6, the limit is drawn from Jack to King, as the
        // upper end is cut off at King.
        maxRank = KRTUtil.GetRandomCardRank(Limit(maxRankHigherMin), Limit(maxRankHigherMax));
        KRTCard.Rank Limit(int higher) => (KRTCard.Rank)Math.Clamp((int)targetRank + higher, (int)targetRank + 1, (int)KRTCard.Rank.King);
    }

    /// <summary>
    /// The limit is exclusive: for target Five and limit Eight, tops of Five, Seven and Eight give
    /// 2. A foundation built too far stops counting.
    /// </summary>
    public override bool Evaluate(KRTGameLogic logic) =>
        Read(logic.GetFoundationTops().Count(rank => rank >= targetRank && rank < maxRank));

    public override bool EvaluateGameLoss(KRTGameLogic logic, bool isReplayingSameDeal) => false;

    public override string GetBackingLogicalOpName() => "Num of Foundations";

    public override void GetDescriptionFormatParams(List<string> parameters)
    {
        base.GetDescriptionFormatParams(parameters);
        parameters.Add(KRTCard.GetCardRankName(targetRank));
        parameters.Add(KRTCard.GetCardRankName(maxRank));
    }

    public override void GetStringEditorDisplayParameters(List<string> labels) =>
        labels.AddRange(["Num Foundations", "Target Card Rank", "Limit Card Rank"]);

    public override void LoadMyData(KRTIStorageReader reader)
    {
        targetRank = reader.GetEnum<KRTCard.Rank>(TARGET_RANK_KEY, default);
        maxRank = reader.GetEnum<KRTCard.Rank>(MAX_RANK_KEY, default);
        base.LoadMyData(reader);
    }

    public override void SaveMyData(KRTIStorageWriter writer)
    {
        writer.SetInt(TARGET_RANK_KEY, (int)targetRank);
        writer.SetInt(MAX_RANK_KEY, (int)maxRank);
        base.SaveMyData(writer);
    }
}
