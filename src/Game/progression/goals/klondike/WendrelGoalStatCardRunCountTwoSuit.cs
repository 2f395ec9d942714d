/*
 * Draws a run length and two suits once, then measures the tableau pile that received the latest
 * move. Evaluate finds that move in the history, GetLongestRun measures its pile, and
 * highestStackRun keeps the best result for IsAchieved to compare with the drawn length. The drawn
 * values must come from DetermineDynamicGoalInfo or LoadMyData before any evaluation.
 */
using KRT.Common;
using KRT.Goals;

namespace Wendrel;

/// <summary>Goal stat: build a run of only two suits, one red and one black, chosen at random when the goal is assigned.</summary>
public sealed class WendrelGoalStatCardRunCountTwoSuit : KRTGoalStatBase
{
    private const string CARD_RUN_LENGTH_KEY = "CARD_RUN_LENGTH", BLACK_SUIT_KEY = "CARD_RUN_BLACK_SUIT",
        RED_SUIT_KEY = "CARD_RUN_RED_SUIT";

    // The maximum is exclusive, unless it equals the minimum.
    public int cardRunRangeMin;
    public int cardRunRangeMax;

    public bool useWrittenOutNumberForCardRunLength;

    private int cardRunCount, highestStackRun;
    private KRTCard.Suit blackCardSuit, redCardSuit;

    /// <summary>
    /// Evaluate reads the target pile as it lies, without adding the moved cards itself, so it has
    /// to run after the move is applied.
    /// </summary>
    public override bool requiresPostMoveEvaluation => true;

    public override void DetermineDynamicGoalInfo()
    {
        saveGoalStatData = true;
        cardRunCount = Engine.Random.Next(cardRunRangeMin, cardRunRangeMax);
        blackCardSuit = KRTUtil.GetRandomCardSuitByColor(KRTCard.SuitColor.Black);
        redCardSuit = KRTUtil.GetRandomCardSuitByColor(KRTCard.SuitColor.Red);
    }

    public override bool Evaluate(KRTGameLogic logic)
    {
        // If the move turned up a card, that flip is the newest entry and the move itself comes next.
        KRTMoveData? move = logic.GetLogicStateForGoal().totalMovesDataStack.FirstOrDefault(static m => m.fromStackIdx != m.toStackIdx);
        // Taking the maximum keeps an earlier, longer run when a later move reaches a shorter pile
        // or splits the run.
        if (logic is GameLogic && move is { isUndo: false, toStack: WenTableauStack pile })
            highestStackRun = Math.Max(highestStackRun, GetLongestRun(pile));
        return IsAchieved();
    }

    public override bool IsAchieved() => highestStackRun >= cardRunCount;

    public override void GetDescriptionFormatParams(List<string> parameters)
    {
        parameters.Add(FormatNumber(cardRunCount, useWrittenOutNumberForCardRunLength));
        parameters.Add(KRTCard.FormatSuitToTextLabel(redCardSuit));
        parameters.Add(KRTCard.FormatSuitToTextLabel(blackCardSuit));
    }

    public override void GetStringEditorDisplayParameters(List<string> labels) =>
        labels.AddRange(["Card Run Count", "Red Card Suit", "Black Card Suit"]);

    public override void LoadMyData(KRTIStorageReader reader)
    {
        cardRunCount = reader.GetInt(CARD_RUN_LENGTH_KEY, 0);
        blackCardSuit = reader.GetEnum<KRTCard.Suit>(BLACK_SUIT_KEY, default);
        redCardSuit = reader.GetEnum<KRTCard.Suit>(RED_SUIT_KEY, default);
    }

    public override void SaveMyData(KRTIStorageWriter writer)
    {
        writer.SetInt(CARD_RUN_LENGTH_KEY, cardRunCount);
        writer.SetInt(BLACK_SUIT_KEY, (int)blackCardSuit);
        writer.SetInt(RED_SUIT_KEY, (int)redCardSuit);
    }

    /// <summary>
    /// Walks from the top card down and stops at the first face-down card. Only suits are tested,
    /// so the result relies on the face-up cards already descending in alternating colors. With
    /// hearts and spades drawn, the suits H S D S H S from the top give 2, then a reset at the
    /// diamond, then 3, so 3 is returned.
    /// </summary>
    private int GetLongestRun(WenTableauStack pile)
    {
        int longest = 0, run = 0;
        for (int i = pile.cards.Count - 1; i >= 0 && pile.cards[i].sideShown == KRTCard.Side.Front; i--)
        {
            run = pile.cards[i].suit == blackCardSuit || pile.cards[i].suit == redCardSuit ? run + 1 : 0;
            longest = Math.Max(longest, run);
        }
        return longest;
    }
}
