using KRT.Assets;
using KRT.Localization;

namespace VMC.Leagues;

/// <summary>The leagues as authored: who plays in them, what a game is worth, and their texts.</summary>
public sealed class VMCLeaguesConfiguration
{
    /// <summary>The bots that play in any league. No id is used twice, and 1 is the player's.</summary>
    public List<VMCLeaguesParticipantDefinition> participantDefinitions = [];

    /// <summary>From the lowest to the highest.</summary>
    public List<VMCLeaguesTierDefinition> tierDefinitions = [];

    public int _numPlayersPerLeagueGame = 4;

    /// <summary>For the first, the second and so on; the last may lose some.</summary>
    public List<int> pointsForGamePlacement = [];

    public bool doesLowestScoreWin;

    // The first page of the help.
    public KRTStringBackedTextureAsset? ftueImageDefault;
    public KRTStringBackedTextureAsset? ftueImageLS;

    public required LocString nextGameWaitingStatusText;
    public required LocString nextGameReadyStatusText;
    public required LocString nextGameResumeStatusText;
    public required LocString nextGameResumeButtonText;
    public required LocString hubNextTierFinalTierText;

    /// <summary>Takes the points that the next league asks for.</summary>
    public required LocString hubNextTierRequiredPointsText;

    public required LocString tryLeaguesTitle;
    public required LocString tryLeaguesMessage;
    public required LocString tryLeaguesNoButton;
    public required LocString tryLeaguesYesButton;
    public required LocString tryLeaguesFollowUpTitle;
    public required LocString tryLeaguesFollowUpMessage;
    public required LocString tryLeaguesFollowUpButton;

    /// <summary>With the player.</summary>
    public int NUM_PLAYERS_PER_LEAGUE_GAME => _numPlayersPerLeagueGame;
}
