using KRT.Common;
using KRT.Extensions;

namespace VMC.Leagues;

// Promotion to the next tier, and generating that tier's participants.
public partial class VMCLeaguesManager
{
    private const float POINTS_VARIANCE_RATIO = 0.5f;

    public void UpdateLeaguesPromotionParticipantLogic()
    {
        PromoteLeaguesTier();
        PromoteBots();
        SetActivePlayers(GetNewActiveLeaguesPlayers());
    }

    /// <summary>Promotes the player through as many tiers as the points allow.</summary>
    public virtual void PromoteLeaguesTier()
    {
        while (humanPlayerParticipantData!.ShouldPromote())
        {
            humanPlayerCurrentLeagueTier++;
            LogLeaguesTierReachedEvent();
        }
        GenerateNewActiveParticipantsForTierPromotion();
        if (IsAtMaxLeagueTier())
        {
            uiManager.RefreshHubUI(argScrollToPlayer: false, argAnimateRanks: false);
            ScheduleWeeklyGrandMasterBotReplacement();
        }
        KRTAnalyticsManager.Report(VMCAnalyticsKeys.LEAGUES_ADVANCE);
    }

    /// <summary>Generates the participants of the tier that the player has just reached.</summary>
    public void GenerateNewActiveParticipantsForTierPromotion()
    {
        VMCLeaguesParticipantData human = humanPlayerParticipantData!;
        human.isPromoting = humanPlayerCurrentLeagueTier != 0;
        List<VMCLeaguesParticipantData> unseen = Candidates(GetUnseenBots()), special = Candidates(GetSpecialBots());
        int entry = GetPreviousPointsToCompleteTier();
        List<VMCLeaguesParticipantData> promoting = sortedParticipantsInTier.FindAll(p => !p.isHumanPlayer && p.currentPoints >= entry);
        foreach (VMCLeaguesParticipantData bot in promoting)
            bot.isPromoting = true;
        UpdateRanking();
        AddSeenBots();
        List<VMCLeaguesParticipantData> order = GetNewOrderedLeaguesParticipants(promoting, unseen, special);
        int[] points = GetPointDistributionForCurrentTier();
        for (int i = 0; i < order.Count; i++)
        {
            if (order[i] is { isHumanPlayer: false, isPromoting: false } bot)
                bot.SetPoints(points[i]);
        }
        sortedParticipantsInTier = order;
        UpdateRanking();
        UpdatePreviousRanks();
        SetActivePlayers(GetNewActiveLeaguesPlayers());
    }

    /// <summary>
    /// Returns the new tier's participants in order: the player, bots promoted with the player, bots promoted earlier, unseen bots, seen
    /// bots to fill up, and the tier's special bots.
    /// </summary>
    public List<VMCLeaguesParticipantData> GetNewOrderedLeaguesParticipants(
        List<VMCLeaguesParticipantData> argPromoting, List<VMCLeaguesParticipantData> argUnseen, List<VMCLeaguesParticipantData> argSpecial)
    {
        int size = NUM_PARTICIPANTS_IN_LEAGUE_TIER;
        List<VMCLeaguesParticipantData> order = [humanPlayerParticipantData!, .. argPromoting];
        int limit = Math.Max(size - 1 - argSpecial.Count - argUnseen.Count, NUM_PROMOTED_BOTS_ADDED);
        while (order.Count - 1 < limit && botsPromotedSeenByPlayer.Count > 0)
            order.Add(new VMCLeaguesParticipantData(TakeAt(botsPromotedSeenByPlayer, botsPromotedSeenByPlayer.Count - 1)));
        argUnseen.Shuffle();
        order.AddRange(argUnseen.Take(size - order.Count - argSpecial.Count));
        for (int i = Math.Min(size - order.Count - argSpecial.Count, botsSeenByPlayer.Count) - 1; i >= 0; i--)
            order.Add(new VMCLeaguesParticipantData(TakeAt(botsSeenByPlayer, i)));
        order.AddRange(argSpecial);
        while (order.Count > size)
        {
            KRTLogger.LogError(
                "Generation of leagues participants resulted in extraneous players. Could be due to improperly calling the method.");
            order.RemoveAt(order.Count - 1);
        }
        return order;
    }

    /// <summary>
    /// Returns the starting points for each participant of a new tier, spread from its entry points to just below its completion points.
    /// </summary>
    public int[] GetPointDistributionForCurrentTier()
    {
        int entry = GetPreviousPointsToCompleteTier();
        var points = new int[NUM_PARTICIPANTS_IN_LEAGUE_TIER];
        float step = (GetRequiredProgressForNextTier() - entry) / (float)points.Length;
        float variance = MathF.Ceiling(step * POINTS_VARIANCE_RATIO);
        points[0] = entry;
        for (int i = 1; i < points.Length; i++)
            points[i] = Math.Max(0, (int)MathF.Floor(step * i + entry + (Engine.Random.NextSingle() * 2 - 1) * variance));
        return points;
    }

    /// <summary>Adds the bots that stay behind in the old tier to the seen bots.</summary>
    public void AddSeenBots()
    {
        for (int i = sortedParticipantsInTier.Count - 1; i >= 0; i--)
        {
            if (sortedParticipantsInTier[i] is { isHumanPlayer: false, isPromoting: false, participantDefinition: { } bot } &&
                !botsSeenByPlayer.Contains(bot))
                botsSeenByPlayer.Add(bot);
        }
    }

    public virtual void LogLeaguesTierReachedEvent() => KRTAnalyticsManager.instance?.conversionAnalytics.LogEventWithNameOverride(
        KRTConversionEventType.LeaguesTierReached, humanPlayerCurrentLeagueTier,
        GetCurrentLeagueTier().tierTitle.GetEnglish().Replace(' ', '_'));

    private static List<VMCLeaguesParticipantData> Candidates(List<VMCLeaguesParticipantDefinition> bots) =>
        bots.ConvertAll(static bot => new VMCLeaguesParticipantData(bot));
}
