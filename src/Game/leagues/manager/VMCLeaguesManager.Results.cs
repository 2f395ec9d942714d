using KRT.Common;

namespace VMC.Leagues;

// What a game brings, and what follows from it.
public partial class VMCLeaguesManager
{
    private static readonly Comparer<VMCLeaguesParticipantData> s_ranking =
        Comparer<VMCLeaguesParticipantData>.Create(VMCLeaguesParticipantData.ComparisonCurrentPoints);

    /// <summary>The player's league in the order of its places.</summary>
    public List<VMCLeaguesParticipantData> sortedParticipantsInTier { get; private set; } = [];

    /// <summary>Null until the leagues are loaded.</summary>
    public VMCLeaguesParticipantData? humanPlayerParticipantData { get; private set; }

    public void UpdateRanking()
    {
        // Equals keep their order, which a list's own sorting does not promise.
        sortedParticipantsInTier = [.. sortedParticipantsInTier.Order(s_ranking)];
        for (int i = 0; i < sortedParticipantsInTier.Count; i++)
            sortedParticipantsInTier[i].currentRankInTier = i + 1;
    }

    /// <summary>The finishing order of a game. Equal scores go to the player first, then to the earlier seat.</summary>
    public virtual List<VMCLeaguesParticipantData> GetRankedLeaguesPlayersByTotalScores(IReadOnlyList<VMCIPlayer> argPlayers)
    {
        var ranked = new List<VMCLeaguesParticipantData>();
        int seats = Math.Min(activeLeaguesPlayers.Count, argPlayers.Count);
        while (ranked.Count < leaguesConfiguration.NUM_PLAYERS_PER_LEAGUE_GAME)
        {
            int chosen = -1;
            for (int j = 0; j < seats; j++)
            {
                if (!ranked.Contains(activeLeaguesPlayers[j]) && (chosen < 0 || Beats(argPlayers[j], argPlayers[chosen])))
                    chosen = j;
            }
            // There were not enough bots to fill every seat.
            if (chosen < 0)
                break;
            ranked.Add(activeLeaguesPlayers[chosen]);
        }
        return ranked;
    }

    public virtual int GetPlacementByPlayerFromRankedLeaguesPlayers(
        VMCLeaguesParticipantData? argPlayer, List<VMCLeaguesParticipantData> argRanked) => argPlayer is null ? -1 : argRanked.IndexOf(argPlayer);

    /// <summary>Hands out the points of a finished game. The players stand in the order of <see cref="activeLeaguesPlayers"/>.</summary>
    public void UpdateLeaguesPointsForGameResult(IReadOnlyList<VMCIPlayer> argPlayers)
    {
        UpdatePreviousPoints();
        UpdatePreviousRanks();
        AssignPointsToRankedParticipants(GetRankedLeaguesPlayersByTotalScores(argPlayers));
        UpdateRanking();
    }

    /// <summary>What somebody earns by a game, for the results.</summary>
    public int GetPointsForPlayer(VMCIPlayer argPlayer, IReadOnlyList<VMCIPlayer> argPlayers) => GetPointsForGameResultPlacement(
        GetPlacementByPlayerFromRankedLeaguesPlayers(
            GetActiveLeaguesPlayer(argPlayer.GetPlayerIndex()), GetRankedLeaguesPlayersByTotalScores(argPlayers)));

    public int GetPointsForGameResultPlacement(int argPlacement)
    {
        if (argPlacement >= 0 && argPlacement < leaguesConfiguration.pointsForGamePlacement.Count)
            return leaguesConfiguration.pointsForGamePlacement[argPlacement];
        KRTLogger.LogError(
            "Placement exceeds number of placements set by game points. It is likely that you need to override the placement settings.");
        return 0;
    }

    /// <summary>Follows <see cref="UpdateLeaguesPointsForGameResult"/>.</summary>
    public void OnLeaguesGameCompleted()
    {
        nextLeaguesStartingDealsIndex = StartingDealCount;
        if (lastDailyBotProgressDateTime == default)
            MarkBotUpdateAsHavingHappenedToday();
        // Who has earned the next league still sees this one as it was.
        if (humanPlayerParticipantData is { } human && !ShouldPromoteParticipant(human))
        {
            PromoteBots();
            SetActivePlayers(GetNewActiveLeaguesPlayers());
        }
        numGamesPlayedSinceLastDailyBotProgression++;
    }

    public void UpdateHumanPlayerHighestRatingIfNeeded() =>
        humanPlayerHighestRatingEarned = Math.Max(humanPlayerHighestRatingEarned, GetPlayerCurrentPoints());

    public void UpdatePreviousPoints()
    {
        foreach (VMCLeaguesParticipantData participant in sortedParticipantsInTier)
        {
            participant.previousPoints = participant.currentPoints;
            participant.pointsReceivedInLastGame = 0;
        }
    }

    public void UpdatePreviousRanks()
    {
        foreach (VMCLeaguesParticipantData participant in sortedParticipantsInTier)
            participant.previousRankInTier = participant.currentRankInTier;
    }

    public void RefreshIsPromoting()
    {
        foreach (VMCLeaguesParticipantData participant in sortedParticipantsInTier)
            participant.isPromoting = false;
    }

    /// <summary>What has changed was seen; from now on it is how things stand.</summary>
    internal void CommitChanges()
    {
        UpdatePreviousPoints();
        UpdatePreviousRanks();
        RefreshIsPromoting();
    }

    private void AssignPointsToRankedParticipants(List<VMCLeaguesParticipantData> ranked)
    {
        foreach (VMCLeaguesParticipantData participant in ranked)
        {
            int points = GetPointsForGameResultPlacement(GetPlacementByPlayerFromRankedLeaguesPlayers(participant, ranked));
            participant.currentPoints = Math.Max(0, participant.currentPoints + points);
            participant.pointsReceivedInLastGame = points;
            if (participant.isHumanPlayer)
                UpdateHumanPlayerHighestRatingIfNeeded();
        }
    }

    private bool Beats(VMCIPlayer player, VMCIPlayer best)
    {
        int score = player.GetTotalScore(), bestScore = best.GetTotalScore();
        return score == bestScore ? player.IsHumanPlayer() : leaguesConfiguration.doesLowestScoreWin ? score < bestScore : score > bestScore;
    }

    private static bool ShouldPromoteParticipant(VMCLeaguesParticipantData participant) => participant.ShouldPromote();
}
