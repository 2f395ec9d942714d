/*
 * Moves a deal into and out of keyed storage, fills it from a server's parsed response and ranks
 * won games on it. The deal's type steers the storage code: it selects which optional keys are
 * written, and loading restores it first so that the same keys are read back. Filling from a
 * response takes over the response's leaderboards and then sizes them, so the type has to be set
 * beforehand. Cards travel in the encoded two-character form in both paths.
 */
using System.Globalization;
using KRT.WinningDeals;

namespace KRT.Common;

public abstract partial class KRTDealBase
{
    /// <summary>
    /// These strings are the names inside stored data. Changing one makes existing saves fall back
    /// to the default for that value.
    /// </summary>
    private const string IS_DEBUG_DEAL_KEY = "IsDebugDeal", IS_REPLAY_DEAL_KEY = "IsReplayDeal", GAME_ID_KEY = "GameId",
        SOLUTION_KEY = "Solution", NUM_SLOTS_SERVER_DEFINED_KEY = "NumSlotsServerDefined", SCORE_TABLE_KEY = "ScoreTable",
        MOVES_TABLE_KEY = "MovesTable", FIRST_PLAY_TABLE_KEY = "FirstPlayTable", DATE_KEY = "Date", RANDOM_SEED_KEY = "RandomSeed";

    public virtual string layoutIdKey => "LayoutId";

    public virtual string typeIdKey => "Type";

    public virtual string cardOrderListIdKey => "CardOrderList";

    /// <summary>
    /// Saving and loading both branch on this and on HasSeed, so a type added here gains its keys
    /// in both directions, but data stored before that lacks them and loads the defaults.
    /// </summary>
    private bool HasLeaderboards => type is Type.Winning or Type.Daily or Type.Numbered;

    private bool HasSeed => type is Type.Random or Type.Numbered or Type.SpecialEvent;

    public virtual void SaveMyData(KRTIStorageWriter writer)
    {
        // An invalid deal writes nothing at all, not even its type. Loading then finds no type,
        // gets 0, which is Invalid, and stops.
        if (type == Type.Invalid)
            return;
        // The type is stored as its number, so reordering the enum's members would change the
        // meaning of existing saves.
        writer.SetInt(typeIdKey, (int)type);
        writer.SetInt(layoutIdKey, layoutId);
        writer.SetBool(IS_DEBUG_DEAL_KEY, isDebugDeal);
        writer.SetBool(IS_REPLAY_DEAL_KEY, isDealReplay);
        writer.SetString(cardOrderListIdKey, GetEncodedDealOrder());
        if (HasLeaderboards)
        {
            writer.SetInt(GAME_ID_KEY, gameId);
            writer.SetString(SOLUTION_KEY, solution);
            writer.SetBool(NUM_SLOTS_SERVER_DEFINED_KEY, numLeaderboardSlotsDefinedByServer);
            writer.SaveMyDataWithPrefix(scoreLeaderboard, SCORE_TABLE_KEY);
            writer.SaveMyDataWithPrefix(movesLeaderboard, MOVES_TABLE_KEY);
            writer.SaveMyDataWithPrefix(firstPlayLeaderboard, FIRST_PLAY_TABLE_KEY);
        }
        if (type == Type.Daily)
            writer.SetDateTime(DATE_KEY, date);
        if (HasSeed)
            writer.SetInt(RANDOM_SEED_KEY, randomSeed);
        // Weekly events keep a game id but no leaderboards or solution, hence a branch apart from
        // the one above, which writes the same key for other types.
        if (type == Type.WeeklyEvent)
            writer.SetInt(GAME_ID_KEY, gameId);
    }

    public virtual void LoadMyData(KRTIStorageReader reader)
    {
        // Must come first, because the conditions below test the type. On Invalid the method
        // returns with the other values as they were.
        type = (Type)reader.GetInt(typeIdKey, 0);
        if (type == Type.Invalid)
            return;
        layoutId = reader.GetInt(layoutIdKey, layoutId);
        // A missing card order reads as empty text, which clears the list, and IsValidDeal then
        // rejects the deal unless overridden.
        LoadEncodedDealOrder(reader.GetString(cardOrderListIdKey, ""));
        isDebugDeal = reader.GetBool(IS_DEBUG_DEAL_KEY, defaultValue: false);
        isDealReplay = reader.GetBool(IS_REPLAY_DEAL_KEY, defaultValue: false);
        if (HasLeaderboards)
        {
            gameId = reader.GetInt(GAME_ID_KEY, 0);
            solution = reader.GetString(SOLUTION_KEY, "");
            numLeaderboardSlotsDefinedByServer = reader.GetBool(NUM_SLOTS_SERVER_DEFINED_KEY, defaultValue: false);
            reader.LoadMyDataWithPrefix(scoreLeaderboard, SCORE_TABLE_KEY);
            reader.LoadMyDataWithPrefix(movesLeaderboard, MOVES_TABLE_KEY);
            reader.LoadMyDataWithPrefix(firstPlayLeaderboard, FIRST_PLAY_TABLE_KEY);
        }
        if (type == Type.Daily)
            date = reader.GetDateTime(DATE_KEY, date);
        if (HasSeed)
            randomSeed = reader.GetInt(RANDOM_SEED_KEY, randomSeed);
        if (type == Type.WeeklyEvent)
            gameId = reader.GetInt(GAME_ID_KEY, 0);
    }

    /// <summary>Fills the deal from a deal server's parsed response. The type must be set first.</summary>
    public virtual void LoadParsedWinDeal(KRTWinDealParserResult? result)
    {
        if (type == Type.Invalid)
        {
            KRTLogger.LogError("KRTDealBase.LoadParsedWinDeal : Error - you must set the deal type prior to calling this method");
            return;
        }
        if (result is null)
            return;
        LoadEncodedDealOrder(result.deck ?? "");
        gameId = result.gameId;
        solution = result.solution ?? "";
        // The leaderboards are replaced before the slot counts are set; in the opposite order the
        // counts would go to the discarded objects.
        AssignLeaderboardsFromWinDealParseResults(result);
        numLeaderboardSlotsDefinedByServer = result.extraKeyValues.TryGetValue(NUM_SLOTS_PARSED_KEY, out string? slots);
        // A server value of "15" gives 15 slots. Text that is not a whole number gives 0 slots,
        // not the default, since the key was present. Without the key, daily deals get 25 and
        // others 10.
        if (numLeaderboardSlotsDefinedByServer)
            SetNumLeaderboardSlots(int.TryParse(slots, NumberStyles.Integer, CultureInfo.InvariantCulture, out int count) ? count : 0);
        else
            SetNumLeaderboardSlots(type == Type.Daily ? DEFAULT_DAILY_LEADERBOARD_SLOT : DEFAULT_WINNING_LEADERBOARD_SLOTS);
    }

    public virtual void AssignLeaderboardsFromWinDealParseResults(KRTWinDealParserResult result)
    {
        scoreLeaderboard = result.scoreLeaderboard;
        movesLeaderboard = result.movesLeaderboard;
        firstPlayLeaderboard = result.firstPlayLeaderboard;
    }

    /// <summary>Enters a won game into the deal's own leaderboards and returns the ranks it reached.</summary>
    public virtual KRTWinningDealLeaderboardResults UpdateLeaderboards(KRTGameWonResult result, IReadOnlyList<string> aliases)
    {
        const int none = KRTWinDealLeaderboard.INVALID_RANK;
        int score = scoreLeaderboard.UpdateWithResults(result, aliases);
        // A time rank is looked up only when the game entered the score leaderboard, and it counts
        // only within that board's slots: with 10 slots, rank 11 is reported as none.
        int time = score == none ? none : scoreLeaderboard.GetTimeRank(aliases);
        if (time > scoreLeaderboard.numSlots)
            time = none;
        int moves = movesLeaderboard.UpdateWithResults(result, aliases);
        // A replayed deal leaves the first-play leaderboard untouched.
        int firstPlay = result.wasReplay ? none : firstPlayLeaderboard.UpdateWithResults(result, aliases);
        return new KRTWinningDealLeaderboardResults(score, time, moves, firstPlay);
    }
}
