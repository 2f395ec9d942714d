/*
 * Plays solved deals on a headless table until a single goal is done, once for each goal name
 * offered by Goals. The test warms up the table, builds a goals manager around that one goal,
 * hooks it to the game logic and then plays game after game through Play. The hooks are set after
 * the warm-up, so the manager hears nothing of those first games, and before the counted ones.
 */
using System.Globalization;
using KRT.Common;
using KRT.Goals;
using KRT.Ostrel;

namespace Wendrel.Tests;

/// <summary>Goals are reached by playing: real games, with every move going through the game logic.</summary>
public class GoalPlayTests
{
    // Conditions that only other features can fulfil.
    private static readonly string[] s_notPlayed = ["level", "trophy-bronze", "trophy-silver", "trophy-gold", "puzzle", "win-journey"];

    public static TheoryData<string> Goals()
    {
        Engine.Reset();
        // Except works on sets, so a name that stood in both goal lists would give one case here,
        // and Single in the test would then throw on it.
        return [.. ReadGoals().Select(static goal => goal.name).Except(s_notPlayed)];
    }

    /// <summary>The games played here are short and without a detour, but nobody aims at the goal: a player gets there sooner.</summary>
    [Theory]
    [MemberData(nameof(Goals))]
    public void Each_goal_can_be_reached(string name)
    {
        const int warmUp = 10, enough = 100;
        // The parity of the name's length picks the draw option, so a goal is tested with the same
        // one on every run.
        DrawOption draw = name.Length % 2 == 0 ? DrawOption.DrawOne : DrawOption.DrawThree;
        using var table =
            new HeadlessTable(new WendrelUserSettings { isReducedAnimationsEnabled = true, drawOption = draw }, new KRTDictionaryStorage());
        KRTOstrelSavedDeal[] deals = SolvedDeals.ReadDeals(draw);
        // The warm-up takes its deals from the end of the list, the counted games take theirs from
        // the start.
        for (int i = 0; i < warmUp; i++)
            Play(table, Deal(deals[^(i + 1)], draw), seconds: 60);

        KRTGoal template = ReadGoals().Single(goal => goal.name == name);
        Assert.True(KRTGoalLibrary.AreAllAdditionalRequirementsMet(template));
        IdleManagers.AddForGoals();
        KRTGoalsManager goals = new SceneObject("Goals", table.Logic.Object).Add<HeadlessGoals>(m => m.goalLibrary = new KRTGoalLibrary
        {
            starterGoals = new KRTStarterGoalLibrary { easyGoals = [template] },
        });
        table.Logic.hooks = new GoalHooks(goals);
        goals.RefreshGoalsIfNeeded(true);
        KRTGoal goal = Assert.Single(goals.GetActiveGoals());
        KRTDealDescription wish = KRTDealDescription.GetCombinedDealDescription(goal.GetRequiredDealDescriptions());
        for (int i = 0; !goal.isDone; i++)
        {
            // After 100 games without success the test fails and names the goal.
            Assert.True(i < enough, goal.GetGoalDisplayDescription());
            WendrelDeal deal = Deal(deals[i], draw);
            if (wish.dealType != KRTDealBase.Type.Invalid)
                deal.type = wish.dealType;
            if (wish.dealInfo.Length > 0)
                deal.gameId = int.Parse(wish.dealInfo, CultureInfo.InvariantCulture);
            Play(table, deal, isReplay: i % 2 == 1);
            // A race's deal that is played again is no race.
            Assert.False(goal.isDone && deal is { type: KRTDealBase.Type.Multi, isDealReplay: true });
        }
    }

    private static IEnumerable<KRTGoal> ReadGoals() =>
        [.. KRTGoalReader.Read<WendrelGoal>("goals/first"), .. KRTGoalReader.Read<WendrelGoal>("goals/daily")];

    private static void Play(HeadlessTable table, WendrelDeal deal, float seconds = 0, bool isReplay = false)
    {
        table.Logic.DealGame(deal, isReplay);
        table.Logic.FinishDealAnimationImmediately();
        List<KRTMoveData> moves = deal.GetSolutionMoves();
        Assert.True(table.Play(moves[0]));
        // Time runs after the first move, so the seconds fall within a game under way.
        table.Run(seconds);
        Assert.All(moves.Skip(1), move => Assert.True(table.Play(move)));
        Assert.True(table.Logic.HasGameBeenWon());
    }

    private static WendrelDeal Deal(KRTOstrelSavedDeal deal, DrawOption draw) => WendrelDeal.CreateWinningDealForOstrel(deal, new(draw));
}
