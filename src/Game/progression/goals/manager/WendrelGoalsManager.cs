using KRT.Common;
using KRT.Goals;

namespace Wendrel;

/// <summary>This game's goals manager. Goals unlock at a certain player level.</summary>
public sealed class WendrelGoalsManager : KRTGoalsManager
{
    private const string GOALS_AVAILABLE_KEY = "GoalsAvailable";

    private bool goalsAvailable;

    public static WendrelGoalsManager gameInstance => (WendrelGoalsManager)instance;

    public override bool AreGoalsAvailable() => goalsAvailable;

    protected override void OnCreate()
    {
        goalLibrary = new KRTGoalLibrary
        {
            allGoals = KRTGoalReader.Read<WendrelGoal>("goals/daily"),
            starterGoals = new KRTStarterGoalLibrary(KRTGoalReader.Read<WendrelGoal>("goals/first")),
        };
        base.OnCreate();
    }

    /// <summary>Unlocks goals if the player's level is high enough, which rolls the first ones at once.</summary>
    public void UpdateGameStateForGoalsUnlock() => SetGoalsAreAvailable(
        KRTProgressionManager.instance is { } progression &&
        progression.GetPlayerLevel() >= WendrelProgressionManager.GOALS_UNLOCK_LEVEL_FOR_USER);

    public void SetGoalsAreAvailable(bool available)
    {
        if (goalsAvailable == available)
            return;
        goalsAvailable = available;
        if (available)
            RefreshGoalsIfNeeded(force: false);
    }

    /// <summary>Aborts a multiplayer series first, even between two of its matches.</summary>
    public override void DealGameForGoal(KRTGoal goal)
    {
        GameLogic logic = GameLogic.gameInstance;
        if (logic.currDeal is { type: KRTDealBase.Type.Multi })
            logic.AbortMultiplayerMatch();
        base.DealGameForGoal(goal);
    }

    public override void LoadMyData(KRTIStorageReader argReader)
    {
        base.LoadMyData(argReader);
        goalsAvailable = argReader.GetBool(GOALS_AVAILABLE_KEY, defaultValue: false);
    }

    public override void SaveMyData(KRTIStorageWriter argWriter)
    {
        base.SaveMyData(argWriter);
        argWriter.SetBool(GOALS_AVAILABLE_KEY, goalsAvailable);
    }
}
