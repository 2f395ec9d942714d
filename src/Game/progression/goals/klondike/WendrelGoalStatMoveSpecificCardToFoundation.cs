/*
 * Draws one rank and one suit, then watches for that card among the moves to a foundation.
 * Evaluate sets isCardInFoundation when it sees the card, and the flag alone drives both
 * IsAchieved and the 0-or-1 progress. The drawn card and the flag are saved together, so a loaded
 * goal keeps its target and result.
 */
using KRT.Common;
using KRT.Goals;

namespace Wendrel;

/// <summary>Goal stat: move a specific card, chosen at random when the goal is assigned, to its foundation.</summary>
public sealed class WendrelGoalStatMoveSpecificCardToFoundation : KRTGoalStatBase
{
    private const string RANK_KEY = "RANK", SUIT_KEY = "SUIT", CARD_IN_FOUNDATION_KEY = "CARD_IN_FOUNDATION";

    // Both ends of the range are inclusive.
    public KRTCard.Rank ranksRangeMin;
    public KRTCard.Rank ranksRangeMax;

    private KRTCard.Rank rankToMatch;
    private KRTCard.Suit suitToMatch;
    private bool isCardInFoundation;

    public override int progressMaxVal => 1;

    public override int progressCurVal => isCardInFoundation ? 1 : 0;

    public override bool canEvaluateAtAnyPoint => false;

    public override void DetermineDynamicGoalInfo()
    {
        saveGoalStatData = true;
        rankToMatch = KRTUtil.GetRandomCardRank(ranksRangeMin, ranksRangeMax);
        suitToMatch = KRTUtil.GetRandomCardSuit();
    }

    public override bool Evaluate(KRTGameLogic logic)
    {
        // The |= keeps the flag set on later moves, which mostly involve other cards.
        // GetCardMovingToFoundation returns null for undos and for moves to other piles, and these
        // leave the flag as it was.
        isCardInFoundation |= logic.GetCardMovingToFoundation() is { } card && card.rank == rankToMatch && card.suit == suitToMatch;
        return IsAchieved();
    }

    /// <summary>
    /// A lost game never achieves the goal here, even if the card reached its foundation earlier.
    /// </summary>
    public override bool EvaluateGameLoss(KRTGameLogic logic, bool isReplayingSameDeal) => false;

    public override bool IsAchieved() => isCardInFoundation;

    public override void GetDescriptionFormatParams(List<string> parameters)
    {
        parameters.Add(KRTCard.GetCardRankName(rankToMatch));
        parameters.Add(KRTCard.FormatSuitToTextLabel(suitToMatch));
    }

    /// <summary>
    /// The labels follow the order in which GetDescriptionFormatParams adds its values, rank before
    /// suit.
    /// </summary>
    public override void GetStringEditorDisplayParameters(List<string> labels) => labels.AddRange(["Card Rank", "Card Suit"]);

    public override void LoadMyData(KRTIStorageReader reader)
    {
        rankToMatch = reader.GetEnum<KRTCard.Rank>(RANK_KEY, default);
        suitToMatch = reader.GetEnum<KRTCard.Suit>(SUIT_KEY, default);
        isCardInFoundation = reader.GetBool(CARD_IN_FOUNDATION_KEY, defaultValue: false);
    }

    public override void SaveMyData(KRTIStorageWriter writer)
    {
        writer.SetInt(RANK_KEY, (int)rankToMatch);
        writer.SetInt(SUIT_KEY, (int)suitToMatch);
        writer.SetBool(CARD_IN_FOUNDATION_KEY, isCardInFoundation);
    }
}
