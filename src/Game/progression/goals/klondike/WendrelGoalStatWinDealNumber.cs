/*
 * Picks one deal number from a list, asks for that deal through GetRequiredDealDescription, and
 * marks the goal as achieved when a game with that number is won. The selected number is shared by
 * the description, the deal request and the win check, and it is saved so that all three still
 * agree after loading.
 */
using System.Globalization;
using KRT.Common;
using KRT.Goals;

namespace Wendrel;

/// <summary>Goal stat: win a specific numbered deal.</summary>
public sealed class WendrelGoalStatWinDealNumber : KRTGoalStatBase
{
    private const string DEAL_NUMBER_KEY = "GOAL_STAT_DEAL_NUMBER";
    private const int DEFAULT_DEAL = 507015;

    /// <summary>Comma-separated deal numbers. If there are several, the last one only ends the list and is never chosen.</summary>
    public string requiredDealList = "";

    private int selectedDeal;
    private bool validGameWon;

    public override void DetermineDynamicGoalInfo()
    {
        saveGoalStatData = true;
        string[] numbers = requiredDealList.Split(',');
        // For three entries, Next(2) gives index 0 or 1. Math.Max keeps the bound at 1 for a
        // single entry, which is then always chosen.
        string drawn = numbers[Engine.Random.Next(Math.Max(1, numbers.Length - 1))];
        selectedDeal = int.TryParse(drawn, NumberStyles.Integer, CultureInfo.InvariantCulture, out int number) ? number : DEFAULT_DEAL;
    }

    public override bool EvaluateGameWin(KRTGameLogic logic)
    {
        // Set before Evaluate runs, because IsAchieved looks only at this flag. Without a current
        // deal the comparison is false.
        validGameWon |= logic.currDealBase?.gameId == selectedDeal;
        return Evaluate(logic);
    }

    public override bool IsAchieved() => validGameWon;

    public override bool GetRequiredDealDescription(out KRTDealDescription description)
    {
        description = new KRTDealDescription(KRTDealBase.Type.Numbered, selectedDeal.ToString(CultureInfo.InvariantCulture));
        return true;
    }

    public override string GetGameDealList() => requiredDealList;

    public override void GetDescriptionFormatParams(List<string> parameters) =>
        parameters.Add(selectedDeal.ToString(CultureInfo.InvariantCulture));

    public override void GetStringEditorDisplayParameters(List<string> labels) => labels.Add("Game Number to Win");

    public override void LoadMyData(KRTIStorageReader reader) => selectedDeal = reader.GetInt(DEAL_NUMBER_KEY, 0);

    public override void SaveMyData(KRTIStorageWriter writer) => writer.SetInt(DEAL_NUMBER_KEY, selectedDeal);
}
