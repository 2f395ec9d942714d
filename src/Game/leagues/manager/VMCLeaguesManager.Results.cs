using KRT.Common;

namespace VMC.Leagues;

// Awarding the points of a game, and updating the ranks.
public partial class VMCLeaguesManager
{
    private static readonly Comparer<VMCLeaguesParticipantData> s_ranking =
        Comparer<VMCLeaguesParticipantData>.Create(VMCLeaguesParticipantData.ComparisonCurrentPoints);

    /// <summary>The participants of the player's tier, sorted by rank.</summary>
    public List<VMCLeaguesParticipantData> sortedParticipantsInTier { get; private set; } = [];

    /// <summary>Null until the leagues are loaded.</summary>
    public VMCLeaguesParticipantData? humanPlayerParticipantData { get; private set; }

    public void UpdateRanking()
    {
        // Order is a stable sort, which List.Sort is not: ties must keep their order.
        sortedParticipantsInTier = [.. sortedParticipantsInTier.Order(s_ranking)];
        for (int i = 0; i < sortedParticipantsInTier.Count; i++)
            sortedParticipantsInTier[i].currentRankInTier = i + 1;
    }

    /// <summary>Returns the finishing order of a game. Ties go to the player first, then to the earlier seat.</summary>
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
        VMCLeaguesParticipantData? argPlayer, List<VMCLeaguesParticipantData> argRanked) =>
        argPlayer is null ? -1 : argRanked.IndexOf(argPlayer);

    /// <summary>Awards the points for a finished game. The players must be in the order of <see cref="activeLeaguesPlayers"/>.</summary>
    public void UpdateLeaguesPointsForGameResult(IReadOnlyList<VMCIPlayer> argPlayers)
    {
        RefreshPointsAndRanks();
        AssignPointsToRankedParticipants(GetRankedLeaguesPlayersByTotalScores(argPlayers));
        UpdateRanking();
    }

    /// <summary>Returns the points that a player earns for a game, for the results view.</summary>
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

    /// <summary>Call after <see cref="UpdateLeaguesPointsForGameResult"/>.</summary>
    public void OnLeaguesGameCompleted()
    {
        nextLeaguesStartingDealsIndex = StartingDealCount;
        if (lastDailyBotProgressDateTime == default)
            MarkBotUpdateAsHavingHappenedToday();
        // A player who is about to be promoted must still see the old tier unchanged.
        if (humanPlayerParticipantData is { } human && !ShouldPromoteParticipant(human))
        {
            PromoteBots();
            SetActivePlayers(GetNewActiveLeaguesPlayers());
        }
        numGamesPlayedSinceLastDailyBotProgression++;
    }

    public void UpdateHumanPlayerHighestRatingIfNeeded() =>
        humanPlayerHighestRatingEarned = Math.Max(humanPlayerHighestRatingEarned, GetPlayerCurrentPoints());

    public void RefreshPointsAndRanks()
    {
        UpdatePreviousPoints();
        UpdatePreviousRanks();
    }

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

    /// <summary>Marks the changes as seen: the current points and ranks become the previous ones.</summary>
    internal void CommitChanges()
    {
        RefreshPointsAndRanks();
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
        if (score == bestScore)
            return player.IsHumanPlayer();
        return leaguesConfiguration.doesLowestScoreWin ? score < bestScore : score > bestScore;
    }

    private static bool ShouldPromoteParticipant(VMCLeaguesParticipantData participant) => participant.ShouldPromote();
}
