/*
 * Checks single goal conditions, mostly by playing real moves on a table without a screen. Lay
 * sets out the columns, Begin makes a goal with one condition the active one and connects it to
 * the table, and after each move the test reads the goal's state or progress. Two tests need no
 * moves and work on goals made directly from the daily templates. Begin relies on the current
 * GameLogic, so a table has to exist before it is called.
 */
using KRT.Common;
using KRT.Goals;
using static Wendrel.Tests.TableFixture;

namespace Wendrel.Tests;

/// <summary>Conditions at the moments that are easily read wrongly.</summary>
public class GoalConditionTests
{
    private static readonly WendrelUserSettings s_plain = new() { isReducedAnimationsEnabled = true };

    /// <summary>
    /// Both goals come from the same template, but only one is given progress and saved. Equal
    /// descriptions and values after loading therefore show that the second took them from the save
    /// and not from its own start.
    /// </summary>
    [Fact]
    public void What_a_goal_has_drawn_and_counted_survives_a_restart()
    {
        using var table = new HeadlessTable(s_plain, new KRTDictionaryStorage());
        IdleManagers.AddForGoals();
        Assert.All(KRTGoalReader.Read<WendrelGoal>("goals/daily"), template =>
        {
            KRTGoal before = KRTGoalLibrary.CreateRuntimeGoalFromTemplate(template),
                after = KRTGoalLibrary.CreateRuntimeGoalFromTemplate(template);
            before.currentGoalState = KRTGoal.GoalState.InProgress;
            before.numGamesCompletedWhileInProgress = 3;
            // Conditions that keep a number get a stored 1, so that their progress differs from
            // that of a fresh goal where it can.
            foreach (KRTGoalStatInt stat in before.stats.OfType<KRTGoalStatInt>().Where(static stat => stat.HasSaveData))
                stat.LoadMyData(Saved(stat, ("StoredValue", 1), ("PendingMax", 0)));
            var save = new KRTDictionaryStorage();
            before.SaveMyData(save);
            after.LoadMyData(save);
            Assert.Equal(before.GetGoalDisplayDescription(), after.GetGoalDisplayDescription());
            Assert.Equal(
                (before.currentGoalState, before.GetProgressCurValue(), 3),
                (after.currentGoalState, after.GetProgressCurValue(), after.numGamesCompletedWhileInProgress));
        });
    }

    /// <summary>
    /// In each column the last card named is the one on top. The first move takes JH to QC and
    /// leaves cards behind; the second takes the lone 2H to 3S and empties column 3, which is the
    /// one that counts.
    /// </summary>
    [Fact]
    public void A_column_counts_as_empty_when_its_last_card_goes()
    {
        using HeadlessTable table = Lay(s_plain, "0: KH QS JH", "1: KD QC", "2: KS", "3: 2H", "4: 3S", "5: 4H", "6: 5S");
        KRTGoal goal = Begin(new WendrelGoalStatEmptyColumnCount { backingLogicalOp = AtLeast(1) });
        // Half of the stack stays, also when somebody looks at the table afterwards.
        table.Play(Move(0, 1));
        // A look at the table that no move has caused must not count the earlier move again or
        // find an empty column.
        goal.ProcessCurrentGameState(table.Logic, notTriggeredByMove: true);
        Assert.Equal(KRTGoal.GoalState.InProgress, goal.currentGoalState);
        table.Play(Move(3, 4));
        Assert.Equal(KRTGoal.GoalState.Achieved, goal.currentGoalState);
    }

    /// <summary>
    /// Moving all four cards from 5H to 2S onto 6S may count as one run only, so the goal of two
    /// stays open. 8S on 9D then completes JD TS 9D 8S, the second run.
    /// </summary>
    [Fact]
    public void A_run_that_moves_is_one_run()
    {
        using HeadlessTable table = Lay(s_plain, "0: 5H 4S 3H 2S", "1: 6S", "2: JD TS 9D", "3: 8S", "4: 7C", "5: 7S", "6: 9C");
        KRTGoal goal = Begin(new WendrelGoalStatCardRunCount { totalCardRuns = 2, cardRunRangeMin = 4, cardRunRangeMax = 4 });
        table.Play(Move(0, 1, 4));
        Assert.Equal(KRTGoal.GoalState.InProgress, goal.currentGoalState);
        table.Play(Move(3, 2));
        Assert.Equal(KRTGoal.GoalState.Achieved, goal.currentGoalState);
    }

    /// <summary>
    /// A pair is a heart followed directly by a spade. In AH 2H AS 2S only 2H and AS make one; a
    /// diamond in between breaks it, unless undo takes the diamond back. Undoing the heart itself
    /// leaves nothing to pair.
    /// </summary>
    [Theory]
    // Hearts, then spades. A move may be taken back by "undo".
    [InlineData("AH AS", 1)]
    [InlineData("AH 2H AS 2S", 1)]
    [InlineData("AH AD AS", 0)]
    [InlineData("AH AD undo AS", 1)]
    [InlineData("AH undo AS", 0)]
    [InlineData("AS AH 2S 2H", 1)]
    public void Pairs_need_their_order(string moves, int pairs)
    {
        using HeadlessTable table = Lay(s_plain, "0: 2H AH", "1: 2S AS", "2: 2D AD", "3: KC", "4: KD", "5: KH", "6: KS");
        // Nine pairs are out of reach here, so the goal stays open and its progress can be read
        // after the last move.
        var pair = new WendrelGoalStatMoveSuitPairToFoundation { backingLogicalOp = AtLeast(9), useStatProgress = true };
        KRTGoal goal = Begin(pair);
        // The suits are pinned by loading them into the running goal's own condition, because pair
        // is only the template it was made from.
        goal.stats[0].LoadMyData(Saved(goal.stats[0], ("FIRST_SUIT", (int)KRTCard.Suit.Hearts), ("SECOND_SUIT", (int)KRTCard.Suit.Spades)));
        foreach (string move in moves.Split(' '))
        {
            if (move == "undo")
                table.Logic.PerformUndo();
            else
                Assert.True(table.Play(Move("HSD".IndexOf(move[1]), TableFixture.Foundation + "HSD".IndexOf(move[1]))));
        }
        Assert.Equal(pairs, goal.GetProgressCurValue());
    }

    /// <summary>
    /// A replay of the same deal does not break the row: win, loss with a replay, win gives 2. A
    /// loss without a replay sets it back to 0.
    /// </summary>
    [Fact]
    public void A_lost_game_breaks_a_row_of_wins_but_a_new_try_does_not()
    {
        using HeadlessTable table = Lay(s_plain);
        KRTGoal goal = KRTGoalLibrary.CreateRuntimeGoalFromTemplate(
            KRTGoalReader.Read<WendrelGoal>("goals/daily").Single(static g => g.name == "win-3-in-a-row"));
        goal.currentGoalState = KRTGoal.GoalState.InProgress;
        goal.ProcessGameWon(table.Logic);
        goal.ProcessGameLost(table.Logic, isReplayingSameDeal: true);
        goal.ProcessGameWon(table.Logic);
        Assert.Equal(2, goal.GetProgressCurValue());
        goal.ProcessGameLost(table.Logic, isReplayingSameDeal: false);
        Assert.Equal(0, goal.GetProgressCurValue());
    }

    private static KRTLogicOperatorInt AtLeast(int target) =>
        new() { logicOp = KRTLogicOperatorInt.LogicalOperators.GreaterThanOrEqual, storedRhs = target };

    /// <summary>Gives the player of the table a goal with one condition.</summary>
    private static KRTGoal Begin(KRTGoalStatBase condition)
    {
        var template = new WendrelGoal { name = "test", goalID = 1 };
        template.stats.Add(condition);
        IdleManagers.AddForGoals();
        // The goals manager hangs below the current game and gets its library while it is being
        // added. The library holds a single easy goal, so the first active goal must be the one
        // with this condition.
        KRTGoalsManager goals = new SceneObject("Goals", GameLogic.gameInstance.Object).Add<HeadlessGoals>(
            m => m.goalLibrary = new KRTGoalLibrary { starterGoals = new KRTStarterGoalLibrary { easyGoals = [template] } });
        // The hooks have to be in place before the first move, since they carry what happens on
        // the table to the goals.
        GameLogic.gameInstance.hooks = new GoalHooks(goals);
        goals.RefreshGoalsIfNeeded(true);
        return goals.GetActiveGoals()[0];
    }

    /// <summary>
    /// Starts from what the condition itself saves and then overwrites the named keys, so that a
    /// test states only the values it cares about and the rest stays complete.
    /// </summary>
    private static KRTDictionaryStorage Saved(KRTGoalStatBase stat, params (string Key, int Value)[] values)
    {
        var save = new KRTDictionaryStorage();
        stat.SaveMyData(save);
        foreach (var (key, value) in values)
            save.SetInt(key, value);
        return save;
    }
}
