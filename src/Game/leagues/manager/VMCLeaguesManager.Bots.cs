using KRT.Common;
using KRT.Extensions;

namespace VMC.Leagues;

// How bots come and go, and what they do while the player is away.
public partial class VMCLeaguesManager
{
    private const int LAST_RANK_CHASED_IN_TOP_TIER = 3, DAYS_PER_WEEK = 7;

    /// <summary>Bots that have shared a league with the player and are not in the present one. They fill gaps.</summary>
    public List<VMCLeaguesParticipantDefinition> botsSeenByPlayer { get; private set; } = [];

    /// <summary>Bots that have left the player's league upwards. He meets them again there.</summary>
    public List<VMCLeaguesParticipantDefinition> botsPromotedSeenByPlayer { get; private set; } = [];

    public void PromoteBots()
    {
        UpdateShouldPromoteBots();
        AddBotsToLeaguesParticipantsUntilFull();
    }

    /// <summary>Lets bots go that have earned the next league.</summary>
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

    /// <summary>Those who come in begin with the points that lead into this league.</summary>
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

    /// <summary>The bots that do not wait for the player play among themselves, on each day after one on which he has played.</summary>
    public void UpdateDailyBotProgressIfNeeded()
    {
        DateTime today = KRTDateTime.Today;
        if (today == lastDailyBotProgressDateTime.Date || ShouldGiveStartingDeal() || numGamesPlayedSinceLastDailyBotProgression < 1)
            return;
        VMCLeaguesTierDefinition tier = GetCurrentLeagueTier();
        int games = numGamesPlayedSinceLastDailyBotProgression * (int)tier.botDailyProgressionGamesModifier;
        games = Math.Max(1, Math.Min(games, tier.botDailyProgressionGamesMax));
        // Nobody has to chase a player who is behind in the highest league.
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

    /// <summary>Some bots in any order, which is how they finish.</summary>
    public List<VMCLeaguesParticipantData> GetBotsForDailyProgressGame()
    {
        List<VMCLeaguesParticipantData> bots = sortedParticipantsInTier.FindAll(p => !p.isHumanPlayer && !IsSeated(p));
        bots.Shuffle();
        return bots[..Math.Min(bots.Count, leaguesConfiguration.NUM_PLAYERS_PER_LEAGUE_GAME)];
    }

    /// <summary>Nobody leaves the highest league upwards, so its last bot makes room for a new face once a week.</summary>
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

    /// <summary>For the next Sunday, unless a day is set.</summary>
    public void ScheduleWeeklyGrandMasterBotReplacement()
    {
        DateTime today = KRTDateTime.Today;
        if (scheduledWeeklyGrandMasterBotReplacementDateTime == default)
            scheduledWeeklyGrandMasterBotReplacementDateTime = today.AddDays(DAYS_PER_WEEK - (int)today.DayOfWeek);
    }

    /// <summary>The bots that the player has never met. Those that wait in one league are not among them.</summary>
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
