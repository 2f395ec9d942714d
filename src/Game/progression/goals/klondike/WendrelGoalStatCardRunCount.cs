using KRT.Common;
using KRT.Goals;

namespace Wendrel;

/// <summary>
/// Goal stat: build one or more simultaneous runs of alternating colors. Their length is chosen at random when the goal is assigned.
/// </summary>
public sealed class WendrelGoalStatCardRunCount : KRTGoalStatBase
{
    private const string CARD_RUN_LENGTH_KEY = "CARD_RUN_LENGTH";

    public int totalCardRuns = 1;

    // Both ends of the range are inclusive.
    public int cardRunRangeMin;
    public int cardRunRangeMax;

    public bool useWrittenOutNumberForTotalCardRuns;
    public bool useWrittenOutNumberForCardRunLength;

    private int cardRunCount, totalValidCardRuns;

    public override bool canEvaluateAtAnyPoint => false;

    public override void DetermineDynamicGoalInfo()
    {
        saveGoalStatData = true;
        cardRunCount = Engine.Random.Next(cardRunRangeMin, cardRunRangeMax + 1);
    }

    public override bool Evaluate(KRTGameLogic logic)
    {
        totalValidCardRuns = 0;
        if (logic is GameLogic klondike && logic.GetNewMove() is { toStack: WenTableauStack } move)
        {
            // The move is not applied yet, so its cards are subtracted from one run and added to the other.
            totalValidCardRuns = klondike.tableaus.Count(pile => pile.GetStackRunCount() +
                (pile == move.toStack ? move.numCards : 0) - (pile == move.fromStack ? move.numCards : 0) >= cardRunCount);
        }
        return IsAchieved();
    }

    public override bool IsAchieved() => totalValidCardRuns >= totalCardRuns;

    public override void GetDescriptionFormatParams(List<string> parameters)
    {
        parameters.Add(FormatNumber(cardRunCount, useWrittenOutNumberForCardRunLength));
        parameters.Add(FormatNumber(totalCardRuns, useWrittenOutNumberForTotalCardRuns));
    }

    public override void GetStringEditorDisplayParameters(List<string> labels) => labels.AddRange(["Card Run Count", "Total Runs Count"]);

    public override void LoadMyData(KRTIStorageReader reader) => cardRunCount = reader.GetInt(CARD_RUN_LENGTH_KEY, 0);

    public override void SaveMyData(KRTIStorageWriter writer) => writer.SetInt(CARD_RUN_LENGTH_KEY, cardRunCount);
}
