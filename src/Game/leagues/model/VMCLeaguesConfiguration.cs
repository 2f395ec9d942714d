using KRT.Assets;
using KRT.Localization;

namespace VMC.Leagues;

/// <summary>The authored configuration of the leagues: bots, tiers, points and texts.</summary>
public sealed class VMCLeaguesConfiguration
{
    /// <summary>The bots that can appear in any tier. Ids are unique, and 1 is the player's.</summary>
    public List<VMCLeaguesParticipantDefinition> participantDefinitions = [];

    /// <summary>The tiers, from the lowest to the highest.</summary>
    public List<VMCLeaguesTierDefinition> tierDefinitions = [];

    public int _numPlayersPerLeagueGame = 4;

    /// <summary>The points for first place, second place and so on. The last may be negative.</summary>
    public List<int> pointsForGamePlacement = [];

    public bool doesLowestScoreWin;

    // The image on the first page of the info popup.
    public KRTStringBackedTextureAsset? ftueImageDefault;
    public KRTStringBackedTextureAsset? ftueImageLS;

    public required LocString nextGameWaitingStatusText;
    public required LocString nextGameReadyStatusText;
    public required LocString nextGameResumeStatusText;
    public required LocString nextGameResumeButtonText;
    public required LocString hubNextTierFinalTierText;

    /// <summary>Its argument is the points required for the next tier.</summary>
    public required LocString hubNextTierRequiredPointsText;

    public required LocString tryLeaguesTitle;
    public required LocString tryLeaguesMessage;
    public required LocString tryLeaguesNoButton;
    public required LocString tryLeaguesYesButton;
    public required LocString tryLeaguesFollowUpTitle;
    public required LocString tryLeaguesFollowUpMessage;
    public required LocString tryLeaguesFollowUpButton;

    /// <summary>Including the player.</summary>
    public int NUM_PLAYERS_PER_LEAGUE_GAME => _numPlayersPerLeagueGame;
}
