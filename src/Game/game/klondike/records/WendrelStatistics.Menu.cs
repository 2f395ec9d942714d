/*
 * Turns the records into two outputs: rows for the statistics menu and a dictionary for reports.
 * The menu rows carry delegates that format a value when the row asks for it, while the dictionary
 * gets plain values at the time of the call. Both walk DRAW_TYPES by index, where 1 means draw
 * three, and build the record keys through GetKeyForDrawType. The overall figures in the report
 * use the plain keys instead.
 */
using KRT.Common;
using KRT.Localization;
using KRT.UI;

namespace Wendrel;

// The entries of the statistics menu, and the statistics that reports include.
public partial class WendrelStatistics
{
    public override List<KRTListViewEntryModelBase> GetEntriesForStatisticsMenu()
    {
        var entries = new List<KRTListViewEntryModelBase>();
        for (int i = 0; i < DRAW_TYPES.Length; i++)
            AddDrawSection(entries, i == 1);
        entries.Add(Header("Multiplayer", KRTLocalization.Get(LocKey.KRT.MULTIPLAYER)));
        entries.Add(Stat("MultiConfirmedWins", LocKey.KRT.WINS, () => GetRecord(STAT_MULTI_WINS)!.ValueString()));
        entries.Add(Stat("MultiTies", LocKey.KRT.TIES, () => GetRecord(STAT_MULTI_TIES)!.ValueString()));
        entries.Add(Stat("MultiLosses", LocKey.KRT.LOSSES, () => GetRecord(STAT_MULTI_LOSSES)!.ValueString()));
        entries.Add(Header("DailyChallenge", KRTLocalization.Get(LocKey.KRT.DAILY_CHALLENGE)));
        entries.Add(Stat("Crowns", LocKey.KRT.CROWNS, static () => Archives.totalChallengesCompleted.ToDelimitedString()));
        entries.Add(Stat(
            "Trophies", LocKey.KRT.TROPHIES, static () => Archives.GetTotalNumberOfTrophiesEarned().ToDelimitedString()));
        // Returning here leaves out the whole leveling section and avoids touching the progression
        // manager's instance.
        if (!KRTProgressionManager.IsProgressionEnabled)
            return entries;
        entries.Add(Header("LEVELING", KRTLocalization.Get(LocKey.KRT.LEVELING)));
        entries.Add(Stat("LEVEL", LocKey.KRT.LEVEL, static () => KRTProgressionManager.instance.GetPlayerLevel().ToDelimitedString()));
        entries.Add(Stat(
            "TOTAL_XP", LocKey.KRT.TOTAL_XP, static () => KRTProgressionManager.instance.GetTotalPlayerExp().ToDelimitedString()));
        entries.Add(Stat(
            "XP_TO_NEXT_LEVEL", LocKey.KRT.XP_TO_NEXT_LEVEL,
            static () => KRTProgressionManager.instance.GetRemainingExpThresholdForNextPlayerLevel().ToDelimitedString()));
        return entries;
    }

    /// <summary>Adds the player's statistics under the keys that reports use.</summary>
    public override void AddPlayerStatsToDictionary(IDictionary<string, object> data)
    {
        // The base fills the dictionary first. The writes below use the indexer, so a name that is
        // already present is overwritten rather than causing an exception.
        base.AddPlayerStatsToDictionary(data);
        Add("stat_totaltime", STAT_TOTAL_TIME);
        Add("stat_totalwins", STAT_WINS);
        Add("stat_winnoundos", STAT_WINS_NO_UNDO);
        Add("stat_winsnohints", STAT_WINS_NO_HINTS);
        // Counts recorded results, not deals: 30 wins and 20 losses give 50 even if more games
        // were dealt.
        data["stat_totalwinsandlosses"] = ValueOf(STAT_WINS) + ValueOf(STAT_LOSSES);
        // The average time record is fed by wins alone, so its sum is the time spent on won games.
        // STAT_TOTAL_TIME above also includes lost games.
        data["stat_totalwintime"] = SumOf(STAT_AVERAGE_TIME);
        Add("stat_shortestwintime", STAT_BEST_TIME);
        Add("stat_longestwintime", STAT_WORST_TIME);
        Add("stat_bestmoves", STAT_FEWEST_MOVES);
        Add("stat_currwinstreak", STAT_CURRENT_WIN_STREAK);
        Add("stat_highestwinstreak", STAT_BEST_WIN_STREAK);
        Add("stat_highestscore", STAT_BEST_STANDARD_SCORE);
        data["stat_averagescore"] = GetAverageRecord(STAT_AVERAGE_STANDARD_SCORE)!.value;
        data["stat_averagetime"] = GetAverageRecord(STAT_AVERAGE_TIME)!.value;
        data["stat_averagemoves"] = GetAverageRecord(STAT_AVERAGE_MOVES)!.value;
        data["stat_totaldailychallengeswon"] = Archives.totalChallengesCompleted;
        data["stat_totaldailychallengetrophies"] = Archives.GetTotalNumberOfTrophiesEarned();
        data["stat_events_won"] = KRT.SpecialEvents.KRTSpecialEventsManager.instance.GetCompletedEventsString();
        data["stat_events_seen"] = KRT.SpecialEvents.KRTSpecialEventsManager.instance.GetParticipatedEventsString();
        // The placeholder takes the draw type, so this line writes stat_draw1loses and
        // stat_draw3loses.
        AddForDraws("stat_draw{0}loses", STAT_LOSSES);
        AddForDraws("stat_draw{0}wins", STAT_WINS);
        AddForDraws("stat_fewest{0}winningmoves", STAT_FEWEST_MOVES);
        AddForDraws("stat_most{0}winningmoves", STAT_MOST_MOVES);
        AddForDraws("stat_highstd{0}score", STAT_BEST_STANDARD_SCORE);
        AddForDraws("stat_highvegas{0}score", STAT_BEST_VEGAS_CUMULATIVE_SCORE);
        AddForDraws("stat_shortest{0}wintime", STAT_BEST_TIME);
        AddForDraws("stat_longest{0}wintime", STAT_WORST_TIME);
        AddForDraws("stat_replay{0}games", STAT_REPLAYS);
        AddForDraws("stat_tot{0}time", STAT_TOTAL_TIME);
        AddForDraws("stat_win{0}noundos", STAT_WINS_NO_UNDO);
        // The average records are used here for their sums: two wins with 120 and 80 moves report
        // 200, not 100.
        AddForDraws("stat_tot{0}winmoves", STAT_AVERAGE_MOVES);
        AddForDraws("stat_tot{0}wintime", STAT_AVERAGE_TIME);

        // A key without a single-integer record is reported as 0, because ValueOf falls back to
        // that.
        void Add(string name, string key) => data[name] = ValueOf(key);

        long SumOf(string key) => GetAverageRecord(key)!.sum;

        void AddForDraws(string nameFormat, string baseKey)
        {
            for (int i = 0; i < DRAW_TYPES.Length; i++)
            {
                string key = GetKeyForDrawType(i == 1, baseKey);
                // An average record contributes its sum, a long, and other records their int
                // value. The cast to object keeps the int from being widened to long by the
                // conditional, so the boxed types differ between entries.
                data[string.Format(System.Globalization.CultureInfo.InvariantCulture, nameFormat, DRAW_TYPES[i])] =
                    GetRecord(key) is AverageRecord ? SumOf(key) : (object)ValueOf(key);
            }
        }
    }

    /// <summary>
    /// Read through the manager on each use, so a delegate made earlier still sees the current
    /// archives.
    /// </summary>
    private static KRTDailyChallengesArchives Archives => KRTDailyChallengesManager.instance.archives;

    /// <summary>
    /// Adds the header and rows for one draw option. The local helpers capture isDrawThree, which
    /// lets the calls below pass only base keys; each of these keys needs a row in s_gameRecords.
    /// </summary>
    private void AddDrawSection(List<KRTListViewEntryModelBase> entries, bool isDrawThree)
    {
        entries.Add(Header(
            $"Draw_{DRAW_TYPES[isDrawThree ? 1 : 0]}_Statistics",
            KRTLocalization.Get(isDrawThree ? LocKey.Game.STATISTICS_DRAW_3 : LocKey.Game.STATISTICS_DRAW_1)));
        entries.Add(Stat("WonGames", LocKey.KRT.GAMES_WON, () => GetWinsText(isDrawThree)));
        Add("LostGames", LocKey.KRT.GAMES_LOST, STAT_LOSSES);
        Add("ShortestWinningTime", LocKey.KRT.SHORTEST_WINNING_TIME, STAT_BEST_TIME);
        Add("LongestWinningTime", LocKey.KRT.LONGEST_WINNING_TIME, STAT_WORST_TIME);
        Add("AverageWinningTime", LocKey.KRT.AVERAGE_WINNING_TIME, STAT_AVERAGE_TIME);
        Add("FewestWinningMoves", LocKey.KRT.FEWEST_WINNING_MOVES, STAT_FEWEST_MOVES);
        Add("MostWinningMoves", LocKey.KRT.MOST_WINNING_MOVES, STAT_MOST_MOVES);
        Add("AverageWinningMoves", LocKey.KRT.AVERAGE_WINNING_MOVES, STAT_AVERAGE_MOVES);
        Add("StatWinsNoUndo", LocKey.KRT.STAT_WINS_NO_UNDO, STAT_WINS_NO_UNDO);
        AddOwn("HighStandardScore", LocKey.Game.HIGH_STANDARD_SCORE, STAT_BEST_STANDARD_SCORE);
        AddOwn("AverageStandardScore", LocKey.Game.AVERAGE_STANDARD_SCORE, STAT_AVERAGE_STANDARD_SCORE);
        AddOwn("HighestVegasCumulativeScore", LocKey.Game.HIGH_VEGAS_CUMULATIVE_SCORE, STAT_BEST_VEGAS_CUMULATIVE_SCORE);
        Add("CurrentWinningStreak", LocKey.KRT.CURRENT_WINNING_STREAK, STAT_CURRENT_WIN_STREAK);
        Add("LongestWinningStreak", LocKey.KRT.LONGEST_WINNING_STREAK, STAT_BEST_WIN_STREAK);

        void Add(string id, LocKey.KRT text, string baseKey) => entries.Add(Stat(id, text, ValueText(baseKey)));

        // The texts from LocKey.Game are a different type from LocKey.KRT, so they are localized
        // here and go to the string overload of Stat.
        void AddOwn(string id, LocKey.Game text, string baseKey) => entries.Add(Stat(id, KRTLocalization.Get(text), ValueText(baseKey)));

        Func<string> ValueText(string baseKey)
        {
            // The record is looked up while the list is built, but the returned method runs later.
            // A row therefore follows changes to that record object, though not its replacement by
            // another one.
            Record record = GetRecord(GetKeyForDrawType(isDrawThree, baseKey))!;
            // Averages of moves and scores are shown with decimals. Average times are excluded so
            // that they keep their own text form.
            return record is AverageRecord average and not AverageTimeRecord ? average.DecimalValueString : record.ValueString;
        }
    }

    private string GetWinsText(bool isDrawThree)
    {
        // Games here are wins plus losses of this draw option, so deals without a recorded result
        // do not lower the percentage.
        int wins = ValueOf(GetKeyForDrawType(isDrawThree, STAT_WINS)), games = wins + ValueOf(GetKeyForDrawType(isDrawThree, STAT_LOSSES));
        string count = wins.ToDelimitedString();
        int decimals = GetWinPercentagePrecisionForGames(games);
        // With no games the percentage is dropped, which avoids dividing zero by zero. The cast to
        // double prevents integer division: 30 of 50 games gives 0.6 instead of 0.
        return games > 0 ? $"{count} ({KRTLocalization.ToPercent(wins / (double)games, decimals)})" : count;
    }

    private static KRTListViewEntryModelHeader Header(string id, string text) => new() { ID = id, header = text };

    private static KRTListViewEntryModelStat Stat(string id, LocKey.KRT text, Func<string> value) =>
        Stat(id, KRTLocalization.Get(text), value);

    /// <summary>
    /// The name is already localized text while the value stays a delegate, so a change of language
    /// shows in the names only after the list is rebuilt.
    /// </summary>
    private static KRTListViewEntryModelStat Stat(string id, string text, Func<string> value) =>
        new() { ID = id, name = text, stat = value };
}
