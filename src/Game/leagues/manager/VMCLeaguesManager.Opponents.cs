/*
 * Picks who sits with the player in the next leagues game. GetNewActiveLeaguesPlayers builds the
 * seating from sortedParticipantsInTier and returns it; it takes effect only when a caller passes
 * it to SetActivePlayers. Outside the starting deals, seats begin as nulls and are filled from
 * shuffled candidate lists, ideal opponents first. That choice reads currentRankInTier, so
 * UpdateRanking has to run before it when points or participants have changed.
 */
using KRT.Common;
using KRT.Extensions;

namespace VMC.Leagues;

// Choosing the player's next opponents.
public partial class VMCLeaguesManager
{
    // The rank offsets of ideal opponents from the player. The bots just above the player are kept for later.
    private const int IDEAL_RANK_ABOVE_MIN = -5, IDEAL_RANK_ABOVE_MAX = -3, IDEAL_RANK_BELOW_MIN = 1, IDEAL_RANK_BELOW_MAX = 5;
    /// <summary>
    /// Tiers count from 0, so the rank filter applies to tiers 0 to 3; from tier 4 every bot counts
    /// as ideal.
    /// </summary>
    private const int LAST_TIER_WITH_IDEAL_OPPONENTS = 3;

    /// <summary>The participants of the current or next game: the player, then the bots in seat order.</summary>
    public List<VMCLeaguesParticipantData> activeLeaguesPlayers { get; private set; } = [];

    private int BotsPerGame => leaguesConfiguration.NUM_PLAYERS_PER_LEAGUE_GAME - 1;

    public void SetActivePlayers(List<VMCLeaguesParticipantData> argPlayers) => activeLeaguesPlayers = argPlayers;

    public List<VMCLeaguesParticipantData> GetNewActiveLeaguesPlayers()
    {
        VMCLeaguesParticipantData human = humanPlayerParticipantData!;
        if (ShouldGiveStartingDeal())
        {
            // The seats follow the order of the definitions, not the bots' ranks. A definition
            // without a participant in the tier yields nothing, which makes the count too low and
            // leads to the random choice below.
            List<VMCLeaguesParticipantData> prepared = [.. GetLeaguesFTUEBotDefinitions().SelectMany(
                bot => sortedParticipantsInTier.Where(p => p.participantDefinition?.uniqueId == bot.GetUniqueId()))];
            if (prepared.Count == BotsPerGame)
                return [human, .. prepared];
            KRTLogger.LogError("FTUE players invalid, must use typical bot choices.");
        }
        ILookup<bool, VMCLeaguesParticipantData> bots =
            sortedParticipantsInTier.Where(static p => !p.isHumanPlayer).ToLookup(IsIdealPlayerForNextGame);
        List<VMCLeaguesParticipantData?> players = [human, .. new VMCLeaguesParticipantData?[BotsPerGame]];
        AssignLeaguesPlayers(players, [[.. bots[true]], [.. bots[false]]], []);
        // Seats that stayed null are dropped, so the result can be shorter than a full game.
        return [.. players.OfType<VMCLeaguesParticipantData>()];
    }

    /// <summary>Fills the empty seats from the candidate lists, exhausting each list before using the next.</summary>
    public virtual void AssignLeaguesPlayers(
        List<VMCLeaguesParticipantData?> argPlayers, IEnumerable<List<VMCLeaguesParticipantData>> argCandidates,
        IReadOnlyCollection<VMCLeaguesParticipantData> argPlayersToSkip)
    {
        foreach (List<VMCLeaguesParticipantData> candidates in argCandidates)
        {
            if (!argPlayers.Contains(null))
                return;
            AssignLeaguesPlayersFromAvailablePlayerSet(argPlayers, candidates, argPlayersToSkip);
        }
        if (argPlayers.Contains(null))
            KRTLogger.LogError("Ran out of players while assigning the new leagues game.");
    }

    public void AssignLeaguesPlayersFromAvailablePlayerSet(
        List<VMCLeaguesParticipantData?> argPlayers, List<VMCLeaguesParticipantData> argCandidates,
        IReadOnlyCollection<VMCLeaguesParticipantData> argPlayersToSkip)
    {
        // Shuffles the caller's list in place; GetNewActiveLeaguesPlayers passes copies, so the
        // tier's rank order survives.
        argCandidates.Shuffle();
        foreach (VMCLeaguesParticipantData candidate in argCandidates)
        {
            int seat = argPlayers.IndexOf(null);
            if (seat < 0)
                return;
            if (!argPlayersToSkip.Contains(candidate))
                argPlayers[seat] = candidate;
        }
    }

    /// <summary>
    /// With the player at rank 6, the ideal ranks are 1 to 3 and 7 to 11; ranks 4 and 5 give
    /// offsets -2 and -1 and are left for the second list.
    /// </summary>
    public bool IsIdealPlayerForNextGame(VMCLeaguesParticipantData argBot) =>
        humanPlayerCurrentLeagueTier > LAST_TIER_WITH_IDEAL_OPPONENTS ||
        argBot.currentRankInTier - humanPlayerParticipantData!.currentRankInTier is
            (>= IDEAL_RANK_ABOVE_MIN and <= IDEAL_RANK_ABOVE_MAX) or (>= IDEAL_RANK_BELOW_MIN and <= IDEAL_RANK_BELOW_MAX);

    /// <summary>Returns the bot parameters for the next game, in seat order.</summary>
    public VMCIBotParameters?[] GetBotsForNewGame() => ShouldGiveStartingDeal()
        ? [.. GetLeaguesFTUEBotDefinitions().Select(static bot => bot.GetBotParameters())]
        : GetCurrentLeagueTier().GetRandomBotParameters(BotsPerGame);

    /// <summary>
    /// Compares ids rather than objects, so a participant that was recreated from the same
    /// definition still counts as seated.
    /// </summary>
    private bool IsSeated(VMCLeaguesParticipantData participant) =>
        activeLeaguesPlayers.Exists(p => p.participantDefinition?.uniqueId == participant.participantDefinition?.uniqueId);
}
