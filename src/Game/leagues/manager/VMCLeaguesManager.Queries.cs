/*
 * Answers questions about the player's tier, points and opponents from the manager's state; apart
 * from resetting the highest rating, nothing here assigns to it. Tiers are indexed from 0 by
 * humanPlayerCurrentLeagueTier, and a tier's entry points are the completion points of the tier
 * before it. Tier sizes and the top-tier checks depend on the length of the configured tier list.
 */
using System.Globalization;
using KRT.Common;
using KRT.Extensions;

namespace VMC.Leagues;

// Queries for the views.
public partial class VMCLeaguesManager
{
    private const int TOP_TIER_SIZE = 20, TIER_SIZE = 10, TOP_TIER_PROMOTED_BOTS = 8, TIER_PROMOTED_BOTS = 4;

    /// <summary>The number of participants in the player's tier.</summary>
    public int NUM_PARTICIPANTS_IN_LEAGUE_TIER => GetNumParticipantsInLeagueTier(humanPlayerCurrentLeagueTier);

    /// <summary>How many previously promoted bots the player meets again in a new tier.</summary>
    public int NUM_PROMOTED_BOTS_ADDED => IsAtMaxLeagueTier() ? TOP_TIER_PROMOTED_BOTS : TIER_PROMOTED_BOTS;

    private List<VMCLeaguesTierDefinition> Tiers => leaguesConfiguration.tierDefinitions;

    public VMCLeaguesTierDefinition GetCurrentLeagueTier() => Tiers[humanPlayerCurrentLeagueTier];

    public int GetCurrentLeagueTierId() => humanPlayerCurrentLeagueTier;

    public string GetCurrentLeagueTierName() => GetCurrentLeagueTier().tierTitle.Get();

    /// <summary>
    /// Tier 0 has no tier before it, so there this returns tier 0 itself.
    /// </summary>
    public VMCLeaguesTierDefinition GetPreviousLeagueTier() => Tiers[Math.Max(0, humanPlayerCurrentLeagueTier - 1)];

    /// <summary>Returns the tier in which the last game was played, even if that game led to a promotion.</summary>
    public VMCLeaguesTierDefinition GetLastSeenLeagueTier() =>
        humanPlayerParticipantData is { isPromoting: true } ? GetPreviousLeagueTier() : GetCurrentLeagueTier();

    /// <summary>
    /// Reaching tier 3 takes the pointsToCompleteTier of tier 2, while tier 0 costs nothing.
    /// </summary>
    public int GetPointsRequiredToReachTier(int argTier)
    {
        if (argTier < 1)
            return 0;
        // An argument equal to the tier count is accepted and gives the completion points of the
        // last tier.
        if (argTier > Tiers.Count)
        {
            KRTLogger.LogErrorFormat("Requesting a tier that does not exist: {0}.", argTier);
            argTier = Tiers.Count;
        }
        return Tiers[argTier - 1].pointsToCompleteTier;
    }

    public int GetPreviousPointsToCompleteTier() => GetPointsRequiredToReachTier(humanPlayerCurrentLeagueTier);

    public int GetRequiredProgressForNextTier() => GetCurrentLeagueTier().pointsToCompleteTier;

    /// <summary>Returns the progress from 0 to 1.</summary>
    public float GetPercentageProgressForNextTier()
    {
        int required = GetRequiredProgressForNextTier();
        // Progress counts from 0 points, not from the tier's entry: with 200 required, 150 points
        // give 0.75 and 250 are clamped to 1. The early 0 avoids dividing by zero, and the cast
        // avoids an integer division.
        return required <= 0 ? 0 : Math.Clamp(GetPlayerCurrentPoints(), 0, required) / (float)required;
    }

    public string GetProgressForNextTierFormattedText() => IsAtMaxLeagueTier()
        ? leaguesConfiguration.hubNextTierFinalTierText.Get()
        : leaguesConfiguration.hubNextTierRequiredPointsText.Get(
            GetRequiredProgressForNextTier().ToString("N0", CultureInfo.CurrentCulture));

    /// <summary>
    /// Gives 0 while the participant data is still null.
    /// </summary>
    public int GetPlayerCurrentPoints() => humanPlayerParticipantData?.currentPoints ?? 0;

    public bool IsAtMinLeagueTier() => humanPlayerCurrentLeagueTier == 0;

    public bool IsAtMaxLeagueTier() => IsTierMaxLeague(humanPlayerCurrentLeagueTier);

    /// <summary>
    /// Reads the tier list through the static instance, which must therefore exist before tier
    /// sizes or top-tier checks are used. With five tiers, index 4 is the top.
    /// </summary>
    public static bool IsTierMaxLeague(int argTier) => argTier == instance.Tiers.Count - 1;

    public static int GetNumParticipantsInLeagueTier(int argTier) => IsTierMaxLeague(argTier) ? TOP_TIER_SIZE : TIER_SIZE;

    /// <summary>Returns the participant in this seat of the next game, or null.</summary>
    public VMCLeaguesParticipantData? GetActiveLeaguesPlayer(int argSeat) => activeLeaguesPlayers.GetIndexOrDefault(argSeat);

    /// <summary>Returns the participant with this rank in the tier (1 is the top), or null.</summary>
    public VMCLeaguesParticipantData? GetActiveParticipant(int argPosition) => sortedParticipantsInTier.GetIndexOrDefault(argPosition - 1);

    public VMCLeaguesParticipantData? GetHumanPlayerParticipantData() => humanPlayerParticipantData;

    public int GetPlayersHighestEarnedRating() => humanPlayerHighestRatingEarned;

    public void ResetPlayersHighestEarnedRating() => humanPlayerHighestRatingEarned = 0;

    public List<VMCLeaguesParticipantDefinition> GetSpecialBots() => GetCurrentLeagueTier().GetSpecialBotDefinitions();

    /// <summary>
    /// Ordinary bots are searched before the tiers' special bots; an id found in neither gives
    /// null.
    /// </summary>
    public VMCLeaguesParticipantDefinition? FindParticipantDefinitionFromConfig(int argId) =>
        leaguesConfiguration.participantDefinitions.Find(bot => bot.uniqueId == argId) ??
        Tiers.SelectMany(static tier => tier.specialBotDefinitions).FirstOrDefault(bot => bot.uniqueId == argId);
}
