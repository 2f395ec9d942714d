using KRT.Common;

namespace VMC.Leagues;

/// <summary>A participant's rank and points in the tier.</summary>
public sealed class VMCLeaguesParticipantData : KRTISaveable
{
    private const string IS_HUMAN_PLAYER_KEY = "IsHumanPlayer", PREVIOUS_RANK_KEY = "PreviousRank", CURRENT_RANK_KEY = "CurrentRank";
    private const string PREVIOUS_POINTS_KEY = "PreviousPoints", CURRENT_POINTS_KEY = "CurrentPoints", PARTICIPANT_ID_KEY = "ParticipantID";

    public bool isHumanPlayer;

    /// <summary>The rank before the latest change; 1 is the top. New bots start below the last rank.</summary>
    public int previousRankInTier;

    public int currentRankInTier;

    /// <summary>The points before the latest game.</summary>
    public int previousPoints;

    public int currentPoints;

    /// <summary>Not clamped: it includes a loss that could not be deducted because the points had reached zero.</summary>
    public int pointsReceivedInLastGame;

    /// <summary>Null when a saved bot no longer exists.</summary>
    public VMCLeaguesParticipantDefinition? participantDefinition;

    /// <summary>True while the participant is being promoted to the next tier.</summary>
    public bool isPromoting;

    public VMCLeaguesParticipantData(VMCLeaguesParticipantDefinition? argDefinition) => participantDefinition = argDefinition;

    public VMCLeaguesParticipantData(bool argIsHumanPlayer, int argPoints, VMCLeaguesParticipantDefinition? argDefinition)
        : this(argDefinition)
    {
        isHumanPlayer = argIsHumanPlayer;
        previousPoints = currentPoints = argPoints;
    }

    public void SetPoints(int argPoints)
    {
        previousPoints = currentPoints = argPoints;
        pointsReceivedInLastGame = 0;
        if (isHumanPlayer)
            VMCLeaguesManager.instance?.UpdateHumanPlayerHighestRatingIfNeeded();
    }

    public void SetRanks(int argRank) => previousRankInTier = currentRankInTier = argRank;

    /// <summary>Returns whether the participant has enough points for the next tier.</summary>
    public bool ShouldPromote() =>
        VMCLeaguesManager.instance is { } leagues && !leagues.IsAtMaxLeagueTier() &&
        currentPoints >= leagues.GetCurrentLeagueTier().pointsToCompleteTier;

    /// <summary>Sorts by points, highest first. The player wins ties, except at zero points; tied bots keep their previous order.</summary>
    public static int ComparisonCurrentPoints(VMCLeaguesParticipantData a, VMCLeaguesParticipantData b)
    {
        if (a.currentPoints != b.currentPoints)
            return b.currentPoints.CompareTo(a.currentPoints);
        if (ReferenceEquals(a, b))
            return 0;
        if (a.isHumanPlayer != b.isHumanPlayer)
            return a.isHumanPlayer == (a.currentPoints != 0) ? -1 : 1;
        return a.previousRankInTier.CompareTo(b.previousRankInTier);
    }

    public void SaveMyData(KRTIStorageWriter argWriter)
    {
        argWriter.SetBool(IS_HUMAN_PLAYER_KEY, isHumanPlayer);
        argWriter.SetInt(PREVIOUS_RANK_KEY, previousRankInTier);
        argWriter.SetInt(CURRENT_RANK_KEY, currentRankInTier);
        argWriter.SetInt(PREVIOUS_POINTS_KEY, previousPoints);
        argWriter.SetInt(CURRENT_POINTS_KEY, currentPoints);
        argWriter.SetInt(PARTICIPANT_ID_KEY, participantDefinition?.uniqueId ?? 0);
    }

    public void LoadMyData(KRTIStorageReader argReader)
    {
        isHumanPlayer = argReader.GetBool(IS_HUMAN_PLAYER_KEY, defaultValue: false);
        previousRankInTier = argReader.GetInt(PREVIOUS_RANK_KEY, 0);
        currentRankInTier = argReader.GetInt(CURRENT_RANK_KEY, 0);
        previousPoints = argReader.GetInt(PREVIOUS_POINTS_KEY, 0);
        currentPoints = argReader.GetInt(CURRENT_POINTS_KEY, 0);
        int id = argReader.GetInt(PARTICIPANT_ID_KEY, 0);
        participantDefinition = isHumanPlayer
            ? new VMCLeaguesParticipantDefinition { uniqueId = id, name = VMCLeaguesManager.HumanName }
            : VMCLeaguesManager.instance?.FindParticipantDefinitionFromConfig(id);
    }
}
