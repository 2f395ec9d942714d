/*
 * Writes the leagues state to storage and rebuilds it on load. Loading empties the fields, then
 * either generates a new player's tier or reads the saved one, and then reads the single values.
 * RepairParticipants runs next, so that the daily bot update and CommitChanges find a human player
 * in the tier. Participants are loaded before the seats of the next game, because LoadSeats looks
 * the seats up among them.
 */
using System.Globalization;
using KRT.Common;

namespace VMC.Leagues;

public partial class VMCLeaguesManager
{
    /// <summary>
    /// Renaming a key loses its value in existing saves. Without this one, LoadMyData takes the
    /// save for a new player's and generates a fresh tier.
    /// </summary>
    public const string CURRENT_TIER_INDEX_KEY = "CurrentTierIndex";
    public const string CURRENT_TIER_PARTICIPANT_DATA_KEY_PREFIX = "CurrentTierParticipantData_{0}";
    public const string CURRENT_LEAGUES_GAME_PLAYER_IDS_KEY_PREFIX = "CurrentLeaguesGamePlayerIDs_{0}";
    public const string BOTS_SEEN_BY_PLAYER_COUNT_KEY = "BotsSeenByPlayerCount";
    public const string BOTS_SEEN_BY_PLAYER_LIST_KEY_PREFIX = "BotsSeenByPlayerList_{0}";
    public const string BOTS_PROMOTED_ABOVE_PLAYER_COUNT_KEY = "BotsPromotedAbovePlayerCount";
    public const string BOTS_PROMOTED_ABOVE_PLAYER_LIST_KEY_PREFIX = "BotsPromotedAbovePlayerList_{0}";
    public const string LEAGUES_STARTING_DEALS_INDEX = "LeaguesStartingDealsIndex";
    public const string LEAGUES_DAILY_BOT_PROGRESS_DATE = "LeaguesDailyBotProgressDate";
    public const string LEAGUES_WEEKLY_GRAND_MASTER_REPLACEMENT_DATE = "LeaguesWeeklyGrandMasterReplacementDate";
    public const string LEAGUES_GAMES_PLAYED_SINCE_LAST_DAILY_UPDATE = "LeaguesGamesPlayedSinceLastDailyUpdate";
    public const string LEAGUES_PLAYER_HIGHEST_RATING_EARNED = "LeaguesPlayerHighestRatingEarned";
    public const string LEAGUES_AUTO_SHOW_INFO_POPUP = "LeaguesAutoShowLeaguesInfoPopup";

    /// <summary>
    /// LoadSeats finds the player by HUMAN_ID, so no bot may share it. NO_ID marks a seat without a
    /// definition, and a missing key reads the same there.
    /// </summary>
    private const int HUMAN_ID = 1, NO_ID = -1;

    public override void SaveMyData(KRTIStorageWriter argWriter)
    {
        argWriter.SetInt(CURRENT_TIER_INDEX_KEY, humanPlayerCurrentLeagueTier);
        for (int i = 0; i < sortedParticipantsInTier.Count; i++)
            argWriter.SaveMyDataWithPrefix(sortedParticipantsInTier[i], Key(CURRENT_TIER_PARTICIPANT_DATA_KEY_PREFIX, i));
        // No count is saved for the seats, because LoadSeats reads as many as the configuration
        // asks for.
        SaveIds(CURRENT_LEAGUES_GAME_PLAYER_IDS_KEY_PREFIX, activeLeaguesPlayers.Select(static p => p.participantDefinition));
        // The count bounds the reading. When the list shrinks from three bots to one, entries 1
        // and 2 are not deleted here, but with a count of 1 LoadBots reads only entry 0.
        argWriter.SetInt(BOTS_SEEN_BY_PLAYER_COUNT_KEY, botsSeenByPlayer.Count);
        SaveIds(BOTS_SEEN_BY_PLAYER_LIST_KEY_PREFIX, botsSeenByPlayer);
        argWriter.SetInt(BOTS_PROMOTED_ABOVE_PLAYER_COUNT_KEY, botsPromotedSeenByPlayer.Count);
        SaveIds(BOTS_PROMOTED_ABOVE_PLAYER_LIST_KEY_PREFIX, botsPromotedSeenByPlayer);
        argWriter.SetInt(LEAGUES_STARTING_DEALS_INDEX, nextLeaguesStartingDealsIndex);
        argWriter.SetDateTime(LEAGUES_DAILY_BOT_PROGRESS_DATE, lastDailyBotProgressDateTime);
        argWriter.SetDateTime(LEAGUES_WEEKLY_GRAND_MASTER_REPLACEMENT_DATE, scheduledWeeklyGrandMasterBotReplacementDateTime);
        argWriter.SetInt(LEAGUES_GAMES_PLAYED_SINCE_LAST_DAILY_UPDATE, numGamesPlayedSinceLastDailyBotProgression);
        argWriter.SetInt(LEAGUES_PLAYER_HIGHEST_RATING_EARNED, humanPlayerHighestRatingEarned);
        argWriter.SetBool(LEAGUES_AUTO_SHOW_INFO_POPUP, autoShowLeaguesInfoPopup);
        // The suspended game writes its entries unprefixed to the same storage, so its keys must
        // differ from those above.
        suspendedGame?.SaveMyData(argWriter);

        void SaveIds(string format, IEnumerable<VMCLeaguesParticipantDefinition?> bots)
        {
            foreach (var (i, bot) in bots.Index())
                argWriter.SetInt(Key(format, i), bot?.uniqueId ?? NO_ID);
        }
    }

    public override void LoadMyData(KRTIStorageReader argReader)
    {
        // LoadAllParticipantData appends, so without this reset a second load would keep old
        // entries. The null player lets RepairParticipants notice a save without a human.
        sortedParticipantsInTier = [];
        activeLeaguesPlayers = [];
        botsSeenByPlayer = [];
        botsPromotedSeenByPlayer = [];
        humanPlayerParticipantData = null;
        humanPlayerCurrentLeagueTier = 0;
        bool isNew = !argReader.HasKey(CURRENT_TIER_INDEX_KEY);
        if (isNew)
        {
            humanPlayerParticipantData = GenerateHumanParticipant();
            GenerateNewActiveParticipantsForTierPromotion();
        }
        else
        {
            LoadAllParticipantData(argReader);
        }
        nextLeaguesStartingDealsIndex = argReader.GetInt(LEAGUES_STARTING_DEALS_INDEX, 0);
        lastDailyBotProgressDateTime = argReader.GetDateTime(LEAGUES_DAILY_BOT_PROGRESS_DATE, default);
        scheduledWeeklyGrandMasterBotReplacementDateTime = argReader.GetDateTime(LEAGUES_WEEKLY_GRAND_MASTER_REPLACEMENT_DATE, default);
        numGamesPlayedSinceLastDailyBotProgression = argReader.GetInt(LEAGUES_GAMES_PLAYED_SINCE_LAST_DAILY_UPDATE, 0);
        humanPlayerHighestRatingEarned = argReader.GetInt(LEAGUES_PLAYER_HIGHEST_RATING_EARNED, 0);
        autoShowLeaguesInfoPopup = argReader.GetBool(LEAGUES_AUTO_SHOW_INFO_POPUP, defaultValue: true);
        RepairParticipants();
        UpdateDailyBotProgressIfNeeded();
        CommitChanges();
        // Reads nothing unless InitSuspendedGame has supplied an object before the load.
        suspendedGame?.LoadMyData(argReader);
    }

    private static VMCLeaguesParticipantData GenerateHumanParticipant() =>
        new(argIsHumanPlayer: true, 0, new VMCLeaguesParticipantDefinition { uniqueId = HUMAN_ID, name = "YOU" });

    private void LoadAllParticipantData(KRTIStorageReader reader)
    {
        // With five tiers, a saved 7 becomes 4 and -2 becomes 0. Tiers must not be empty, or
        // Math.Clamp throws.
        humanPlayerCurrentLeagueTier = Math.Clamp(reader.GetInt(CURRENT_TIER_INDEX_KEY, 0), 0, Tiers.Count - 1);
        for (int i = 0; i < NUM_PARTICIPANTS_IN_LEAGUE_TIER; i++)
        {
            var participant = new VMCLeaguesParticipantData(null);
            reader.LoadMyDataWithPrefix(participant, Key(CURRENT_TIER_PARTICIPANT_DATA_KEY_PREFIX, i));
            // A skipped entry leaves the list short, and RepairParticipants fills it up. LoadSeats
            // relies on this check when it reads each uniqueId.
            if (participant.participantDefinition is null)
            {
                KRTLogger.LogError("Participant was unusable. Unable to add to sorted participants in tier.");
                continue;
            }
            sortedParticipantsInTier.Add(participant);
            if (participant.isHumanPlayer)
                humanPlayerParticipantData = participant;
        }
        LoadSeats(reader);
        botsSeenByPlayer = LoadBots(reader, BOTS_SEEN_BY_PLAYER_COUNT_KEY, BOTS_SEEN_BY_PLAYER_LIST_KEY_PREFIX);
        botsPromotedSeenByPlayer = LoadBots(reader, BOTS_PROMOTED_ABOVE_PLAYER_COUNT_KEY, BOTS_PROMOTED_ABOVE_PLAYER_LIST_KEY_PREFIX);
    }

    private void LoadSeats(KRTIStorageReader reader)
    {
        for (int i = 0; i < leaguesConfiguration.NUM_PLAYERS_PER_LEAGUE_GAME; i++)
        {
            int id = reader.GetInt(Key(CURRENT_LEAGUES_GAME_PLAYER_IDS_KEY_PREFIX, i), NO_ID);
            // One seat without an ID discards the whole line-up. The empty list then makes
            // RepairParticipants choose all the players anew.
            if (id == NO_ID)
            {
                KRTLogger.LogError("Loaded Active Player was invalid (-1)");
                activeLeaguesPlayers.Clear();
                return;
            }
            // The seat shares its object with the tier list, so a change of points shows in both.
            VMCLeaguesParticipantData? player = sortedParticipantsInTier.Find(p => p.participantDefinition!.uniqueId == id);
            if (player is null)
            {
                KRTLogger.LogErrorFormat("Loaded Active Player wasn't in current tier data: playerID={0}", id);
                // A bot missing from the tier can still be seated from the configuration, without
                // joining the tier list. If that fails too, the line-up is short and
                // RepairParticipants replaces it.
                if (FindParticipantDefinitionFromConfig(id) is { } bot)
                    player = new VMCLeaguesParticipantData(bot);
            }
            if (player is not null)
                activeLeaguesPlayers.Add(player);
        }
    }

    private List<VMCLeaguesParticipantDefinition> LoadBots(KRTIStorageReader reader, string countKey, string format)
    {
        var bots = new List<VMCLeaguesParticipantDefinition>();
        int count = reader.GetInt(countKey, 0);
        for (int i = 0; i < count; i++)
        {
            // An ID that the configuration does not know is dropped, so the result can be shorter
            // than the saved count.
            if (FindParticipantDefinitionFromConfig(reader.GetInt(Key(format, i), 0)) is { } bot)
                bots.Add(bot);
        }
        return bots;
    }

    // Regenerates whatever a damaged save lacks, so that the leagues stay playable.
    private void RepairParticipants()
    {
        if (humanPlayerParticipantData is null)
        {
            KRTLogger.LogError("Leagues data was unplayable. Generating new human player.");
            humanPlayerParticipantData = GenerateHumanParticipant();
            humanPlayerParticipantData.SetPoints(GetPreviousPointsToCompleteTier());
        }
        if (!sortedParticipantsInTier.Contains(humanPlayerParticipantData))
        {
            KRTLogger.LogError("Leagues data was unplayable. Adding human player to sorted participants in tier.");
            sortedParticipantsInTier.Insert(0, humanPlayerParticipantData);
        }
        int size = NUM_PARTICIPANTS_IN_LEAGUE_TIER;
        if (sortedParticipantsInTier.Count != size)
        {
            KRTLogger.LogError("Leagues data was unplayable. Generating new participants for tier and next game.");
            // At the front, the player escapes the cut, which takes from the end. Were the size 20
            // and the save held 20 bots, the insertion above would give 21, and the last bot would
            // go.
            sortedParticipantsInTier.Remove(humanPlayerParticipantData);
            sortedParticipantsInTier.Insert(0, humanPlayerParticipantData);
            if (sortedParticipantsInTier.Count > size)
                sortedParticipantsInTier.RemoveRange(size, sortedParticipantsInTier.Count - size);
            AddBotsToLeaguesParticipantsUntilFull();
        }
        // Catches a line-up that LoadSeats cleared or left short. Coming after the tier repair, it
        // chooses players once the tier is filled.
        if (activeLeaguesPlayers.Count != leaguesConfiguration.NUM_PLAYERS_PER_LEAGUE_GAME)
            SetActivePlayers(GetNewActiveLeaguesPlayers());
    }

    /// <summary>
    /// The invariant culture keeps a key the same whatever the device's language. Index 3 turns
    /// "BotsSeenByPlayerList_{0}" into "BotsSeenByPlayerList_3".
    /// </summary>
    private static string Key(string format, int index) => string.Format(CultureInfo.InvariantCulture, format, index);
}
