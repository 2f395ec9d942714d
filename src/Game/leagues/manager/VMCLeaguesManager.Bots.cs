using KRT.Common;
using KRT.Extensions;

namespace VMC.Leagues;

// Adding and promoting bots, and their simulated daily progress.
public partial class VMCLeaguesManager
{
    private const int LAST_RANK_CHASED_IN_TOP_TIER = 3, DAYS_PER_WEEK = 7;

    /// <summary>Bots from the player's earlier tiers that are not in the current one. They fill vacancies.</summary>
    public List<VMCLeaguesParticipantDefinition> botsSeenByPlayer { get; private set; } = [];

    /// <summary>Bots that were promoted out of the player's tier. The player meets them again in the next one.</summary>
    public List<VMCLeaguesParticipantDefinition> botsPromotedSeenByPlayer { get; private set; } = [];

    public void PromoteBots()
    {
        UpdateShouldPromoteBots();
        AddBotsToLeaguesParticipantsUntilFull();
    }

    /// <summary>Removes the bots that have earned a promotion from the tier.</summary>
    public void UpdateShouldPromoteBots()
    {
        for (int i = sortedParticipantsInTier.Count - 1; i >= 0; i--)
        {
            VMCLeaguesParticipantData bot = sortedParticipantsInTier[i];
            if (bot.isHumanPlayer || !ShouldPromoteParticipant(bot))
                continue;
            botsPromotedSeenByPlayer.Add(bot.participantDefinition!);
            sortedParticipantsInTier.RemoveAt(i);
        }
    }

    /// <summary>Fills the tier with bots, which start with the tier's entry points.</summary>
    public void AddBotsToLeaguesParticipantsUntilFull()
    {
        int size = NUM_PARTICIPANTS_IN_LEAGUE_TIER, missing = size - sortedParticipantsInTier.Count;
        List<VMCLeaguesParticipantDefinition> unseen = GetUnseenBots();
        for (; missing > 0 && botsSeenByPlayer.Count > 0; missing--)
            Add(TakeAt(botsSeenByPlayer, botsSeenByPlayer.Count - 1));
        unseen.Shuffle();
        foreach (VMCLeaguesParticipantDefinition bot in unseen.Take(missing))
        {
            Add(bot);
            missing--;
        }
        for (int i = Math.Min(missing, botsPromotedSeenByPlayer.Count) - 1; i >= 0; i--)
            Add(TakeAt(botsPromotedSeenByPlayer, i));
        UpdateRanking();

        void Add(VMCLeaguesParticipantDefinition bot)
        {
            var participant = new VMCLeaguesParticipantData(bot) { previousRankInTier = size + 1 };
            participant.SetPoints(GetPreviousPointsToCompleteTier());
            sortedParticipantsInTier.Add(participant);
        }
    }

    /// <summary>
    /// Simulates games among the bots that are not the player's next opponents. It runs at most once a day, and only if the player has
    /// played since the last run.
    /// </summary>
    public void UpdateDailyBotProgressIfNeeded()
    {
        DateTime today = KRTDateTime.Today;
        if (today == lastDailyBotProgressDateTime.Date || ShouldGiveStartingDeal() || numGamesPlayedSinceLastDailyBotProgression < 1)
            return;
        VMCLeaguesTierDefinition tier = GetCurrentLeagueTier();
        int games = numGamesPlayedSinceLastDailyBotProgression * (int)tier.botDailyProgressionGamesModifier;
        games = Math.Max(1, Math.Min(games, tier.botDailyProgressionGamesMax));
        // In the top tier the bots progress only while the player holds one of the first ranks.
        if (!IsAtMaxLeagueTier() || humanPlayerParticipantData!.currentRankInTier <= LAST_RANK_CHASED_IN_TOP_TIER)
        {
            for (; games > 0; games--)
                SimulateDailyBotProgressGame();
        }
        UpdateRanking();
        CheckForWeeklyGrandMasterTierBotReplacement();
        MarkBotUpdateAsHavingHappenedToday();
        numGamesPlayedSinceLastDailyBotProgression = 0;
    }

    public void SimulateDailyBotProgressGame()
    {
        AssignPointsToRankedParticipants(GetBotsForDailyProgressGame());
        PromoteBots();
    }

    /// <summary>Returns random bots for a simulated game, in finishing order.</summary>
    public List<VMCLeaguesParticipantData> GetBotsForDailyProgressGame()
    {
        List<VMCLeaguesParticipantData> bots = sortedParticipantsInTier.FindAll(p => !p.isHumanPlayer && !IsSeated(p));
        bots.Shuffle();
        return bots[..Math.Min(bots.Count, leaguesConfiguration.NUM_PLAYERS_PER_LEAGUE_GAME)];
    }

    /// <summary>Nobody is promoted out of the top tier, so its last bot is replaced once a week.</summary>
    public void CheckForWeeklyGrandMasterTierBotReplacement()
    {
        if (!IsAtMaxLeagueTier() || sortedParticipantsInTier is not [.., { isHumanPlayer: false } last] || IsSeated(last) ||
            KRTDateTime.Today < scheduledWeeklyGrandMasterBotReplacementDateTime.Date)
            return;
        List<VMCLeaguesParticipantDefinition> unseen = GetUnseenBots();
        unseen.Shuffle();
        VMCLeaguesParticipantDefinition? newcomer =
            unseen.Count > 0 ? unseen[0]
            : botsPromotedSeenByPlayer.Count > 0 ? TakeAt(botsPromotedSeenByPlayer, botsPromotedSeenByPlayer.Count - 1)
            : botsSeenByPlayer.Count > 0 ? TakeAt(botsSeenByPlayer, botsSeenByPlayer.Count - 1)
            : null;
        if (newcomer is not null)
        {
            botsSeenByPlayer.Insert(0, last.participantDefinition!);
            last.participantDefinition = newcomer;
        }
        scheduledWeeklyGrandMasterBotReplacementDateTime = default;
        ScheduleWeeklyGrandMasterBotReplacement();
    }

    /// <summary>Schedules the replacement for next Sunday, unless it is already scheduled.</summary>
    public void ScheduleWeeklyGrandMasterBotReplacement()
    {
        DateTime today = KRTDateTime.Today;
        if (scheduledWeeklyGrandMasterBotReplacementDateTime == default)
            scheduledWeeklyGrandMasterBotReplacementDateTime = today.AddDays(DAYS_PER_WEEK - (int)today.DayOfWeek);
    }

    /// <summary>Returns the bots that the player has never met, excluding the tiers' special bots.</summary>
    public List<VMCLeaguesParticipantDefinition> GetUnseenBots() => leaguesConfiguration.participantDefinitions.FindAll(bot =>
        !botsSeenByPlayer.Contains(bot) && !botsPromotedSeenByPlayer.Contains(bot) &&
        !sortedParticipantsInTier.Exists(p => p.participantDefinition == bot));

    private static VMCLeaguesParticipantDefinition TakeAt(List<VMCLeaguesParticipantDefinition> bots, int index)
    {
        VMCLeaguesParticipantDefinition bot = bots[index];
        bots.RemoveAt(index);
        return bot;
    }
}
