/*
 * Checks the goal files themselves, the daily goals and the first ones, for mistakes an author can
 * make. The tests read the templates once into shared arrays and examine each goal's fields and
 * text, whether enough goals remain under each combination of settings, and whether the numbered
 * deals they name can be won. A HeadlessTable is made before goals are examined, because checks
 * such as IsGoalValidForSettings take no settings as arguments.
 */
using System.Globalization;
using System.Text.RegularExpressions;
using KRT.Goals;

namespace Wendrel.Tests;

/// <summary>What authors of goals can get wrong.</summary>
public partial class GoalContentTests
{
    private static readonly KRTGoal[] s_daily = KRTGoalReader.Read<WendrelGoal>("goals/daily"),
        s_first = KRTGoalReader.Read<WendrelGoal>("goals/first");

    [Fact]
    public void Every_goal_has_a_name_a_number_conditions_and_a_text_that_they_fill()
    {
        using var table = new HeadlessTable();
        IdleManagers.AddForGoals();
        KRTGoal[] goals = [.. s_first, .. s_daily];
        Assert.Equal(goals.Length, goals.DistinctBy(static goal => goal.name).Count());
        Assert.Equal(goals.Length, goals.DistinctBy(static goal => goal.goalID).Count());
        Assert.All(goals, static goal =>
        {
            Assert.NotEmpty(goal.stats);
            Assert.DoesNotContain(null, goal.stats);
            Assert.True(goal.goalID > 0 && goal.xpAwarded > 0);
            // A progress bar needs at least one condition that supplies its value.
            Assert.True(!goal.showProgressBar || goal.stats.Exists(static stat => stat.ShouldUseForGoalProgress));
            // Conditions that read the moving card need it on its old stack, the others need the table as it is then.
            Assert.All(goal.stats, stat => Assert.Equal(goal.onlyEvaluatePostMovePerformed, stat.requiresPostMoveEvaluation));

            List<string> labels = [], parameters = [];
            goal.GetInspectorStringParameters(labels);
            KRTGoal live = KRTGoalLibrary.CreateRuntimeGoalFromTemplate(goal);
            live.stats.ForEach(stat => stat.GetDescriptionFormatParams(parameters));
            // Counts the values a text needs: the highest place number plus one, or 0 without
            // places. A text with {0} and {2} needs 3. Conditions may offer more values than the
            // text uses, but not fewer.
            int places = Places().Matches(goal.displayFormatString.GetEnglish())
                .Select(static m => int.Parse(m.ValueSpan[1..^1], CultureInfo.InvariantCulture) + 1)
                .DefaultIfEmpty(0).Max();
            Assert.InRange(places, 0, parameters.Count);
            Assert.False(string.IsNullOrWhiteSpace(live.GetGoalDisplayDescription()));
        });
    }

    public static TheoryData<DrawOption, ScoringOption, bool, bool> Ways
    {
        get
        {
            var ways = new TheoryData<DrawOption, ScoringOption, bool, bool>();
            // The four lowest bits of i give the 16 combinations. 13 is 1101 in binary: draw
            // option 1, scoring option 0, quick play on, new player.
            for (int i = 0; i < 16; i++)
                ways.Add((DrawOption)(i & 1), (ScoringOption)(i >> 1 & 1), (i & 4) != 0, (i & 8) != 0);
            return ways;
        }
    }

    /// <summary>
    /// Seven is one more than the six goals that are taken, so a skip still finds another. The
    /// count has to hold for each difficulty by itself and for the goals allowed in the fourth
    /// slot.
    /// </summary>
    [Theory]
    [MemberData(nameof(Ways))]
    public void However_somebody_plays_there_are_goals_to_choose_from(DrawOption draw, ScoringOption scoring, bool quickPlay, bool isNew)
    {
        // Three are on show and three more were skipped.
        const int needed = 7;
        using var table =
            new HeadlessTable(new WendrelUserSettings { drawOption = draw, scoringOption = scoring, quickPlayEnabled = quickPlay });
        // The new player has no wins and little experience, the other has plenty of both, so goals
        // that ask for a minimum fall away only for the first.
        int wins = isNew ? 0 : 1000;
        uint experience = isNew ? 2500u : 1_000_000;
        KRTGoal[] suitable = Array.FindAll(s_daily, goal =>
            goal.IsGoalValidForSettings() && KRTGoalLibrary.AreAllAdditionalRequirementsMet(goal) &&
            KRTGoalLibrary.HasPlayedRequiredNumberOfGames(goal, wins) && KRTGoalLibrary.HasRequiredXP(goal, experience));
        Assert.All(Enum.GetValues<KRTGoal.GoalDifficulty>(),
            difficulty => Assert.InRange(suitable.Count(goal => goal.difficulty == difficulty), needed, 100));
        Assert.InRange(suitable.Count(static goal => goal.canBeFourthSlotGoal), needed, 100);
        Assert.All(s_first, static goal => Assert.True(goal.IsGoalValidForSettings()));
    }

    /// <summary>
    /// A deal number without a known solution fails at the lookup in the dictionary; one with a
    /// solution is played through to the win.
    /// </summary>
    [Fact]
    public void Numbered_deals_that_goals_ask_for_can_be_won()
    {
        Dictionary<int, string> solutions =
            SolvedDeals.ReadDeals(DrawOption.DrawThree).ToDictionary(static deal => deal.id, static deal => deal.solutionString);
        string[] lists = [.. s_daily.SelectMany(static goal => goal.stats).Select(static stat => stat.GetGameDealList())
            .Where(static list => list.Length > 0)];
        // Assert.All passes on an empty sequence, so without this line the test would check
        // nothing if no goal named a deal.
        Assert.NotEmpty(lists);
        using var table =
            new HeadlessTable(new WendrelUserSettings { isReducedAnimationsEnabled = true, drawOption = DrawOption.DrawThree });
        // Whatever is possible in draw three is possible in draw one.
        Assert.All(lists.SelectMany(static list => list.Split(',', StringSplitOptions.RemoveEmptyEntries)), text =>
        {
            int number = int.Parse(text, CultureInfo.InvariantCulture);
            WendrelDeal deal = WendrelDeal.CreateNumberedDeal(number, number);
            deal.solution = solutions[number];
            Assert.True(table.PlaySolution(deal).IsWon);
        });
    }

    /// <summary>
    /// Finds plain places such as {0}; the caller cuts off the braces before reading the number.
    /// </summary>
    [GeneratedRegex(@"\{\d+\}")]
    private static partial Regex Places();
}
