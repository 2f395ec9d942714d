/*
 * Draws a suit once and then follows the cards of that suit as they move to a foundation. Evaluate
 * passes the moved card's rank to the inherited Read as the progress value. The suit is saved next
 * to the inherited data.
 */
using KRT.Common;
using KRT.Goals;

namespace Wendrel;

/// <summary>
/// Goal stat: build one suit's foundation up to a number of cards. The suit is chosen at random when the goal is assigned.
/// </summary>
public sealed class WendrelGoalStatMoveSuitToFoundation : KRTGoalStatInt
{
    private const string SUIT_KEY = "SUIT";

    private KRTCard.Suit suitToMatch;

    public override bool canEvaluateAtAnyPoint => false;

    public override void DetermineDynamicGoalInfo()
    {
        saveGoalStatData = true;
        suitToMatch = KRTUtil.GetRandomCardSuit();
    }

    /// <summary>
    /// A foundation is built from the ace without gaps, so the rank of its new top card equals its
    /// size: a Seven means 7 cards. Other moves, including undos, leave the value unread and return
    /// the current state.
    /// </summary>
    public override bool Evaluate(KRTGameLogic logic) =>
        logic.GetCardMovingToFoundation() is { } card && card.suit == suitToMatch ? Read((int)card.rank) : IsAchieved();

    public override string GetBackingLogicalOpName() => "Num of Cards";

    public override void GetDescriptionFormatParams(List<string> parameters)
    {
        base.GetDescriptionFormatParams(parameters);
        parameters.Add(KRTCard.FormatSuitToTextLabel(suitToMatch));
    }

    public override void GetStringEditorDisplayParameters(List<string> labels) => labels.AddRange(["Cards Count", "Card Suit"]);

    public override void LoadMyData(KRTIStorageReader reader)
    {
        suitToMatch = reader.GetEnum<KRTCard.Suit>(SUIT_KEY, default);
        base.LoadMyData(reader);
    }

    public override void SaveMyData(KRTIStorageWriter writer)
    {
        writer.SetInt(SUIT_KEY, (int)suitToMatch);
        base.SaveMyData(writer);
    }
}
