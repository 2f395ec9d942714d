/*
 * Keeps a second count of wins, crowns, experience, goals, Vegas money and journey stops, for
 * tests to hold against the game's own. The caller reports each event as it happens, and level,
 * title and daily goals are worked out when they are read. Deal has to be reported before WinGame,
 * because it settles whether the win pays into the Vegas total. Days are compared as whole
 * DateTime values, so callers must pass dates without a time.
 */
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Wendrel.Tests;

/// <summary>What a player has earned, counted by the rules. It shares only the content's tables with the game.</summary>
internal sealed class Ledger
{
    public const int LevelOfGoals = 9;

    private const int GoalsOfADay = 3, AllGoalsBonus = 300, VegasStake = 52, VegasCardPrize = 5;

    private readonly JsonNode _rates = Table("levels/experience"), _titles = Table("levels/titles");
    private readonly List<DateTime> _daysOfWins = [];
    private readonly List<(DateTime Day, string Name)> _goals = [];
    private readonly Dictionary<string, int> _stops = [];
    /// <summary>
    /// Settled at the deal and cleared by any choice of scoring, so a game already on the table
    /// pays nothing after such a choice.
    /// </summary>
    private bool _gameCountsForVegas;

    public int Wins { get; private set; }

    public int RaceWins { get; private set; }

    public HashSet<DateTime> Crowns { get; } = [];

    public int Experience { get; private set; }

    public int GoalsWon => _goals.Count;

    public bool IsVegasCumulative { get; private set; }

    public int VegasTotal { get; private set; }

    /// <summary>The level, and the experience gathered within it.</summary>
    public (int Level, int Experience) Standing
    {
        get
        {
            JsonArray thresholds = _rates["levelData"]!.AsArray();
            int level = 1, left = Experience;
            // Each table entry is the step from the level before, not a running total. With steps
            // of 100 and 150 to levels 2 and 3, 270 experience leaves 170 and then 20, which is
            // level 3 with 20. The table must reach one level past the player's, or the index
            // throws.
            while (left >= (int)thresholds[level + 1]!)
            {
                level++;
                left -= (int)thresholds[level]!;
            }
            return (level, left);
        }
    }

    /// <summary>The newest one: this player never picks another.</summary>
    public int Title => (int)_titles.AsArray().Last(title => (int)title!["levelEarned"]! <= Standing.Level)!["titleID"]!;

    public IEnumerable<string> GoalsOf(DateTime day) => _goals.Where(goal => goal.Day == day).Select(static goal => goal.Name);

    public int StopsOf(string journey) => _stops.GetValueOrDefault(journey);

    /// <summary>
    /// The total may fall below zero: from 0, a deal and a win make -52 + 5 = -47.
    /// </summary>
    public void Deal(bool isVegas)
    {
        _gameCountsForVegas = isVegas && IsVegasCumulative;
        if (_gameCountsForVegas)
            VegasTotal -= VegasStake;
    }

    public void ChooseScoring(bool isVegasCumulative)
    {
        IsVegasCumulative = isVegasCumulative;
        _gameCountsForVegas = false;
    }

    public void EraseVegasTotal() => VegasTotal = 0;

    /// <summary>The last card is the only one that this player moves to a foundation.</summary>
    public void WinGame(DateTime today)
    {
        Wins++;
        if (_gameCountsForVegas)
            VegasTotal += VegasCardPrize;
        EarnExperience(today);
    }

    public void WinRace(DateTime today)
    {
        RaceWins++;
        EarnExperience(today);
    }

    public void ReachGoal(DateTime today, string name, int experience)
    {
        // The goal is added before the count, so the third of a day brings the bonus and a fourth
        // does not bring it again. A third goal worth 50 gives 350.
        _goals.Add((today, name));
        Experience += experience + (GoalsOf(today).Count() == GoalsOfADay ? AllGoalsBonus : 0);
    }

    /// <summary>
    /// A win after the last stop changes nothing: with 3 stops of 3, the result stays 3.
    /// </summary>
    public void Travel(string journey, int length) => _stops[journey] = Math.Min(length, StopsOf(journey) + 1);

    private void EarnExperience(DateTime today)
    {
        // Today's win must be in the list before the count below, which is then 1 for the first
        // win of the day. The second to fourth wins get only the two rates that every win earns.
        _daysOfWins.Add(today);
        Experience += Rate("expEarnedOnGameWon") + Rate("extraWinExpBonus") + _daysOfWins.Count(day => day == today) switch
        {
            1 => Rate("firstWinOfTheDayExpBonus"),
            5 => Rate("fifthWinOfTheDayExpBonus"),
            10 => Rate("tenthWinOfTheDayExpBonus"),
            _ => 0,
        };
    }

    private int Rate(string name) => (int)_rates[name]!;

    /// <summary>
    /// The parser throws on comments unless told to skip them.
    /// </summary>
    private static JsonNode Table(string path) =>
        JsonNode.Parse(Content.Load<string>(path)!, documentOptions: new() { CommentHandling = JsonCommentHandling.Skip })!;
}
