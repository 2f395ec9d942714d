/*
 * Holds the single-player records and moves them through a game's life. CreateStatisticsManager
 * builds the records, LoadMyData fills them and may rebuild the overall ones once, and the game
 * then reports a start followed by a loss or a win. A game is written under three keys from
 * GetKeysForDeal: overall, kind of deal, and draw option. New multiplayer matches are diverted at
 * each of these steps, because their results are kept by the multiplayer methods. The counts for
 * the session live only in an array that is not saved here.
 */
using KRT.Common;

namespace Wendrel;

/// <summary>
/// The player's Klondike statistics. Each is kept for all games, for winning or random deals, and for draw one or draw three.
/// </summary>
public partial class WendrelStatistics : KRTStatistics
{
    public const string STAT_WINS = "wins", STAT_LOSSES = "losses", STAT_REPLAYS = "replays", STAT_GAMES_DEALT = "gamesDealt",
        STAT_BEST_TIME = "bestTime", STAT_AVERAGE_TIME = "avgTime", STAT_FEWEST_MOVES = "fewestMoves", STAT_WINS_NO_UNDO = "winsNoUndo",
        STAT_CURRENT_WIN_STREAK = "currWinStreak", STAT_BEST_WIN_STREAK = "bestWinStreak", STAT_BEST_STANDARD_SCORE = "bestStandardScore",
        STAT_AVERAGE_STANDARD_SCORE = "avgStandardScore", STAT_BEST_VEGAS_CUMULATIVE_SCORE = "bestVegasCumulativeScore",
        STAT_WINS_NO_HINTS = "winsNoHints", STAT_MOST_MOVES = "mostMoves", STAT_WORST_TIME = "worstTime", STAT_WORST_SCORE = "worstScore",
        STAT_AVERAGE_HINTS = "averageHints", STAT_AVERAGE_UNDOS = "averageUndos", STAT_AVERAGE_MOVES = "averageMoves",
        STAT_TOTAL_TIME = "totalTime";

    private const string STAT_DRAW_FORMAT = "draw_{0}", RECALCULATED_KEY = "RecalculatedGlobalStatsAfterMigration";
    /// <summary>
    /// Starting values that an ordinary result beats: a score above 1, or a time or move count
    /// below 999.
    /// </summary>
    private const int UNBEATEN_SCORE = 1, UNBEATEN_TIME_AND_MOVES = 999;

    /// <summary>
    /// The index is the meaning: 0 is draw one and 1 is draw three. The strings become part of both
    /// the record keys and the report names.
    /// </summary>
    private static readonly string[] DRAW_TYPES = ["1", "3"];

    /// <summary>
    /// One row for each statistic, giving the type of its record. CreateGameRecords calls each
    /// factory once for each of five key forms, so 21 rows make 105 records. The type decides how
    /// updates and merges behave: the worst score is a minimum and the worst time a maximum, while
    /// the current streak is a plain integer because it has to fall back to 0.
    /// </summary>
    private static readonly (string BaseKey, Func<string, Record> Create)[] s_gameRecords =
    [
        (STAT_WINS, static key => new CumulativeRecord(key)),
        (STAT_LOSSES, static key => new CumulativeRecord(key)),
        (STAT_REPLAYS, static key => new CumulativeRecord(key)),
        (STAT_GAMES_DEALT, static key => new CumulativeRecord(key)),
        (STAT_BEST_TIME, static key => new MinimumTimeRecord(key)),
        (STAT_AVERAGE_TIME, static key => new AverageTimeRecord(key)),
        (STAT_FEWEST_MOVES, static key => new MinimumRecord(key)),
        (STAT_WINS_NO_UNDO, static key => new CumulativeRecord(key)),
        (STAT_CURRENT_WIN_STREAK, static key => new IntRecord(key)),
        (STAT_BEST_WIN_STREAK, static key => new MaximumRecord(key)),
        (STAT_WINS_NO_HINTS, static key => new CumulativeRecord(key)),
        (STAT_WORST_TIME, static key => new MaximumTimeRecord(key)),
        (STAT_MOST_MOVES, static key => new MaximumRecord(key)),
        (STAT_WORST_SCORE, static key => new MinimumRecord(key)),
        (STAT_AVERAGE_HINTS, static key => new AverageRecord(key)),
        (STAT_AVERAGE_UNDOS, static key => new AverageRecord(key)),
        (STAT_AVERAGE_MOVES, static key => new AverageRecord(key)),
        (STAT_TOTAL_TIME, static key => new CumulativeTimeRecord(key)),
        (STAT_BEST_STANDARD_SCORE, static key => new MaximumRecord(key)),
        (STAT_AVERAGE_STANDARD_SCORE, static key => new AverageRecord(key)),
        (STAT_BEST_VEGAS_CUMULATIVE_SCORE, static key => new MaximumRecord(key)),
    ];

    /// <summary>
    /// Indexed by the numeric value of the deal type, so the enum's values must run from 0 without
    /// gaps.
    /// </summary>
    private readonly uint[] numGamesPlayedThisSession = new uint[Enum.GetValues<KRTDealBase.Type>().Length];
    private IReadOnlySet<string>? resetExceptions;
    /// <summary>
    /// Saved with the records so that the rebuild of the overall figures is not repeated on a later
    /// load.
    /// </summary>
    private bool hasRecalculatedGlobalStatsAfterMigration;

    private WendrelStatistics(IEnumerable<Record> records) : base(records) { }

    /// <summary>
    /// The spreads enumerate both sequences once, and the base receives the complete set before
    /// anything is loaded.
    /// </summary>
    public static WendrelStatistics CreateStatisticsManager() => new([.. CreateGameRecords(), .. CreateMultiplayerRecords()]);

    public override void LoadMyData(KRTIStorageReader reader)
    {
        // The records have to be loaded first, because the rebuild below reads those of the draw
        // options.
        base.LoadMyData(reader);
        hasRecalculatedGlobalStatsAfterMigration = reader.GetBool(RECALCULATED_KEY, defaultValue: false);
        // A null game manager also fails the pattern. The flag then stays false, so a later load
        // can still do the rebuild.
        if (hasRecalculatedGlobalStatsAfterMigration || GameManager.AsGM is not { isMigratedNativeUser: true })
            return;
        RecalculateGlobalStatistics();
        // Merging twice would add the same games again: 30 and 12 wins make 42 overall, and a
        // second run would make 84.
        hasRecalculatedGlobalStatsAfterMigration = true;
    }

    public override void SaveMyData(KRTIStorageWriter writer)
    {
        base.SaveMyData(writer);
        writer.SetBool(RECALCULATED_KEY, hasRecalculatedGlobalStatsAfterMigration);
    }

    /// <summary>
    /// The order is part of the contract: overall, deal kind, draw option. UpdateRecordsForWin
    /// reads the last flag as the draw option's. Only winning and daily deals use the winning key;
    /// other types, such as special events, go under random.
    /// </summary>
    public override string[] GetKeysForDeal(KRTDealBase deal, string baseKey) =>
    [
        baseKey,
        Join(
            baseKey, STAT_DEAL_FORMAT,
            deal.type is KRTDealBase.Type.Winning or KRTDealBase.Type.Daily ? STAT_WINNING_DEAL : STAT_RANDOM_DEAL),
        GetKeyForDrawType(deal as WendrelDeal, baseKey),
    ];

    public static string GetKeyForDrawType(bool isDrawThree, string baseKey) =>
        Join(baseKey, STAT_DRAW_FORMAT, DRAW_TYPES[isDrawThree ? 1 : 0]);

    /// <summary>
    /// A null deal, which includes a deal of another class after the cast in GetKeysForDeal, counts
    /// as draw one.
    /// </summary>
    public static string GetKeyForDrawType(WendrelDeal? deal, string baseKey) =>
        GetKeyForDrawType(deal?.UseDrawThreeForStatistics() ?? false, baseKey);

    public override void UpdateGameStartedStatistics(KRTDealBase deal, bool isReplay)
    {
        base.UpdateGameStartedStatistics(deal, isReplay);
        // A new match is entered as a loss and skips the dealt count. A replay of a multiplayer
        // deal goes on like an ordinary game.
        if (deal.type == KRTDealBase.Type.Multi && !isReplay)
        {
            RecordProvisionalMatchLoss();
            return;
        }
        // A replay is counted as a dealt game too, and then once more as a replay below.
        UpdateCumulativeRecord(1, GetKeysForDeal(deal, STAT_GAMES_DEALT));
        if (!isReplay)
            return;
        numGamesReplayed++;
        UpdateCumulativeRecord(1, GetKeysForDeal(deal, STAT_REPLAYS));
    }

    public override void UpdateGameLostStatistics(KRTDealBase deal, KRTGameLogicState state)
    {
        // The loss of a match was already entered when it started, so counting it here would add
        // it to the single-player losses as well.
        if (deal.type == KRTDealBase.Type.Multi && !state.isCurrGameReplay)
            return;
        numGamesEverLost++;
        UpdateCumulativeRecord(1, GetKeysForDeal(deal, STAT_LOSSES));
        // Only the current streak ends; the best streak keeps its value.
        UpdateIntRecord(0, GetKeysForDeal(deal, STAT_CURRENT_WIN_STREAK));
        // The cast drops fractions, so 125.9 seconds add 125.
        UpdateCumulativeRecord((int)state.gameplayTimer.time, GetKeysForDeal(deal, STAT_TOTAL_TIME));
    }

    public override KRTGameWonResult UpdateGameWonStatistics(KRTDealBase deal, KRTGameLogicState state)
    {
        // The score is read from the running game instance, so call this while the won game is
        // still the current one.
        int seconds = (int)state.gameplayTimer.time, score = GameLogic.gameInstance.CalculateGameScore();
        bool isNewBestScore = false, isNewBestTime = false, isNewBestMoves = false;
        // A new match won gets only the result object, with all best flags false;
        // UpdateMultiplayerMatchEndedStats handles its records.
        if (deal.type != KRTDealBase.Type.Multi || state.isCurrGameReplay)
        {
            numGamesEverWon++;
            if (state.isCurrGameReplay)
                numGamesReplayed++;
            // A special event win raises the win counter but leaves the records alone, so it
            // cannot report a new best.
            if (deal.type != KRTDealBase.Type.SpecialEvent)
                (isNewBestScore, isNewBestTime, isNewBestMoves) = UpdateRecordsForWin(deal, state, seconds, score);
        }
        return new KRTGameWonResult(
            wasReplay: state.isCurrGameReplay, score, seconds, state.movesMade, state.undosUsed, state.hintsUsed,
            newBestScore: isNewBestScore, newBestTime: isNewBestTime, newBestMoves: isNewBestMoves);
    }

    // A new best is judged by the draw option's record, whose key is the last of the three.
    private (bool Score, bool Time, bool Moves) UpdateRecordsForWin(KRTDealBase deal, KRTGameLogicState state, int seconds, int score)
    {
        // A deal of another class does not match the pattern and is treated as standard scoring.
        bool isVegas = deal is WendrelDeal { scoringOption: ScoringOption.Vegas };
        UpdateCumulativeRecord(1, Keys(STAT_WINS));
        if (state.undosUsed == 0)
            UpdateCumulativeRecord(1, Keys(STAT_WINS_NO_UNDO));
        if (state.hintsUsed == 0)
            UpdateCumulativeRecord(1, Keys(STAT_WINS_NO_HINTS));
        // The update returns a flag for each key in the order given. A time of 90 against a
        // draw-three best of 95 and an overall best of 80 is a new best, because only the last
        // flag is looked at.
        bool isNewBestTime = UpdateMinMaxRecord(seconds, Keys(STAT_BEST_TIME))[^1];
        bool isNewBestMoves = UpdateMinMaxRecord(state.movesMade, Keys(STAT_FEWEST_MOVES))[^1];
        // Vegas and standard scores go to separate records, since their scales are not comparable.
        bool isNewBestScore = UpdateMinMaxRecord(score, Keys(isVegas ? STAT_BEST_VEGAS_CUMULATIVE_SCORE : STAT_BEST_STANDARD_SCORE))[^1];
        UpdateMinMaxRecord(score, Keys(STAT_WORST_SCORE));
        UpdateMinMaxRecord(seconds, Keys(STAT_WORST_TIME));
        UpdateMinMaxRecord(state.movesMade, Keys(STAT_MOST_MOVES));
        if (!isVegas)
            UpdateAverageRecord(score, Keys(STAT_AVERAGE_STANDARD_SCORE));
        UpdateAverageRecord(seconds, Keys(STAT_AVERAGE_TIME));
        UpdateAverageRecord(state.movesMade, Keys(STAT_AVERAGE_MOVES));
        UpdateAverageRecord(state.hintsUsed, Keys(STAT_AVERAGE_HINTS));
        UpdateAverageRecord(state.undosUsed, Keys(STAT_AVERAGE_UNDOS));
        UpdateCumulativeRecord(seconds, Keys(STAT_TOTAL_TIME));
        // Both arrays come from GetKeysForDeal and share its order, so index i pairs a current
        // streak with its own best.
        string[] streaks = Keys(STAT_CURRENT_WIN_STREAK), bestStreaks = Keys(STAT_BEST_WIN_STREAK);
        for (int i = 0; i < streaks.Length; i++)
        {
            // Each key counts its own streak: one win can take the overall streak from 4 to 5 and
            // the draw-three streak from 1 to 2. The best is compared with the raised value, so
            // this win is included.
            int streak = ValueOf(streaks[i]) + 1;
            UpdateIntRecord(streak, streaks[i]);
            UpdateMinMaxRecord(streak, bestStreaks[i]);
        }
        return (isNewBestScore, isNewBestTime, isNewBestMoves);

        string[] Keys(string baseKey) => GetKeysForDeal(deal, baseKey);
    }

    /// <summary>
    /// Lets a Vegas total be recorded apart from a win. The record keeps its old value if the score
    /// is not higher.
    /// </summary>
    public void UpdateBestVegasCumulativeScore(int score, WendrelDeal deal) =>
        UpdateMinMaxRecord(score, GetKeysForDeal(deal, STAT_BEST_VEGAS_CUMULATIVE_SCORE));

    /// <summary>
    /// A total that a launch link restores has no deal type, so it updates the overall record and those of both draw options.
    /// </summary>
    public void RestoreVegasCumulativeScore(int score) => UpdateMinMaxRecord(
        score, STAT_BEST_VEGAS_CUMULATIVE_SCORE, GetKeyForDrawType(isDrawThree: false, STAT_BEST_VEGAS_CUMULATIVE_SCORE),
        GetKeyForDrawType(isDrawThree: true, STAT_BEST_VEGAS_CUMULATIVE_SCORE));

    public int GetBestVegasCumulativeScore(bool isDrawThree) => ValueOf(GetKeyForDrawType(isDrawThree, STAT_BEST_VEGAS_CUMULATIVE_SCORE));

    /// <summary>
    /// Clears the record of this draw option; the overall and deal kind records stay as they are.
    /// </summary>
    public void ResetBestVegasCumulativeScore(bool isDrawThree) =>
        GetRecord(GetKeyForDrawType(isDrawThree, STAT_BEST_VEGAS_CUMULATIVE_SCORE))?.Reset();

    /// <summary>
    /// Reads the record of the deal's draw option, as do the best time and moves below, matching
    /// how a new best is judged.
    /// </summary>
    public int GetBestScore(WendrelDeal deal) => ValueOf(GetKeyForDrawType(deal, STAT_BEST_STANDARD_SCORE));

    public int GetBestTime(WendrelDeal deal) => ValueOf(GetKeyForDrawType(deal, STAT_BEST_TIME));

    public int GetBestMoves(WendrelDeal deal) => ValueOf(GetKeyForDrawType(deal, STAT_FEWEST_MOVES));

    public int GetNumGamesEverLost() => numGamesEverLost;

    public int GetNumGamesEverReplayed() => (int)numGamesReplayed;

    // A session lasts from the start of the program.

    public void IncrementGamesPlayedThisSession(KRTDealBase.Type type) => numGamesPlayedThisSession[(int)type]++;

    public uint GetGamesPlayedThisSession(KRTDealBase.Type type) => numGamesPlayedThisSession[(int)type];

    /// <summary>
    /// LINQ has no sum for uint, so the counts are added as long and cast back.
    /// </summary>
    public uint GetTotalGamesPlayedThisSession() => (uint)numGamesPlayedThisSession.Sum(static count => count);

    public override void ResetGamesPlayed()
    {
        base.ResetGamesPlayed();
        numGamesEverWon = 0;
        numGamesReplayed = 0;
        // Clears the counts in place, which keeps the array's length tied to the enum.
        Array.Clear(numGamesPlayedThisSession);
    }

    public void ResetBestScore() => ResetTo(STAT_BEST_STANDARD_SCORE, UNBEATEN_SCORE);

    public void ResetBestTime() => ResetTo(STAT_BEST_TIME, UNBEATEN_TIME_AND_MOVES);

    public void ResetBestMoves() => ResetTo(STAT_FEWEST_MOVES, UNBEATEN_TIME_AND_MOVES);

    /// <summary>The records that <see cref="ResetForPlayer"/> leaves alone.</summary>
    public void SetResetExceptions(IEnumerable<string> keys) => resetExceptions = keys.ToHashSet(StringComparer.Ordinal);

    /// <summary>Called by the statistics menu's reset button.</summary>
    public void ResetForPlayer() => ResetAllRecordsWithExceptions(resetExceptions);

    /// <summary>
    /// Reset comes first so that SetValue has the last word. The key is used as given, so the three
    /// callers above change the overall record only.
    /// </summary>
    private void ResetTo(string key, int value)
    {
        GetRecord(key)?.Reset();
        GetSingleIntRecord(key)?.SetValue(value);
    }

    /// <summary>
    /// Returns 0 for an unknown key and for a record that does not hold a single integer, so a
    /// result of 0 does not prove that the record exists.
    /// </summary>
    private int ValueOf(string key) => GetSingleIntRecord(key)?.value ?? 0;

    private static IEnumerable<Record> CreateGameRecords()
    {
        Func<string, string>[] forms =
        [
            static key => key, static key => Join(key, STAT_DEAL_FORMAT, STAT_RANDOM_DEAL),
            static key => Join(key, STAT_DEAL_FORMAT, STAT_WINNING_DEAL),
            static key => GetKeyForDrawType(isDrawThree: false, key), static key => GetKeyForDrawType(isDrawThree: true, key),
        ];
        // The query is lazy and makes new records on each enumeration, so enumerate it once and
        // keep the result. The forms are full keys, which is why the factories take a key rather
        // than the base key.
        return forms.SelectMany(static form => s_gameRecords.Select(record => record.Create(form(record.BaseKey))));
    }

    // Players migrated from the older version have only the records of each draw option; the overall ones are rebuilt from those.
    private void RecalculateGlobalStatistics()
    {
        foreach ((string key, _) in s_gameRecords)
        {
            string drawOne = GetKeyForDrawType(isDrawThree: false, key), drawThree = GetKeyForDrawType(isDrawThree: true, key);
            // Streaks cannot be added up or merged, so the overall one is set after the loop.
            if (key == STAT_CURRENT_WIN_STREAK)
                continue;
            foreach (string part in (ReadOnlySpan<string>)[key, drawOne, drawThree])
            {
                // A minimum of 0 or less is treated as not set. Without the reset, 0 moves for
                // draw one would beat a real 95 for draw three and become the overall best.
                if (GetMinimumRecord(part) is { value: <= 0 } unset)
                    unset.Reset();
            }
            Combine(key, drawOne);
            Combine(key, drawThree);
        }
        // These counters are copied from the overall records, so they must wait until the loop has
        // merged them.
        numGamesEverStarted = ValueOf(STAT_GAMES_DEALT);
        numGamesEverWon = ValueOf(STAT_WINS);
        numGamesEverLost = ValueOf(STAT_LOSSES);
        numGamesReplayed = ValueOf(STAT_REPLAYS);
        // Takes the longer of the two running streaks: 3 and 5 give 5, not 8.
        UpdateIntRecord(
            Math.Max(
                ValueOf(GetKeyForDrawType(isDrawThree: false, STAT_CURRENT_WIN_STREAK)),
                ValueOf(GetKeyForDrawType(isDrawThree: true, STAT_CURRENT_WIN_STREAK))),
            STAT_CURRENT_WIN_STREAK);
    }

    /// <summary>
    /// Merges the source into the target and leaves the source unchanged in the table. Both must be
    /// of the same kind; if one is missing or the kinds differ, no case matches and nothing
    /// happens. A new kind of record in s_gameRecords needs its own case here to take part in the
    /// rebuild.
    /// </summary>
    private void Combine(string toKey, string fromKey)
    {
        switch (GetRecord(toKey), GetRecord(fromKey))
        {
            case (CumulativeRecord to, CumulativeRecord from): to.Combine(from); break;
            case (MinMaxRecord to, MinMaxRecord from): to.Combine(from); break;
            case (AverageRecord to, AverageRecord from): to.Combine(from); break;
        }
    }
}
