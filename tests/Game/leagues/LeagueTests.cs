/*
 * Tests the rules of the leagues on VMCLeaguesManager alone, without screens or a card table.
 * Begin creates the manager with the real configuration, which a test may change first, and loads
 * an empty storage as for a new player. Finish from LeagueTable ends a game, and Pass closes the
 * league and opens it again at another time. Check holds the rules that must be true after such
 * steps and is called by Begin and Pass themselves.
 */
using KRT.Common;
using KRT.Localization;
using VMC.Leagues;

namespace Wendrel.Tests;

/// <summary>The rules of the leagues.</summary>
public class LeagueTests
{
    /// <summary>
    /// Is its own set of parameters, so a test can compare the parameters for a new game directly
    /// with the bots of the prepared deal.
    /// </summary>
    private sealed record Bot(int Id) : VMCIBotDefinition, VMCIBotParameters
    {
        public int GetUniqueId() => Id;

        public Sprite? GetAvatar() => null;

        public VMCIBotParameters GetBotParameters() => this;
    }

    /// <summary>
    /// A class without its own equality: Assert.Same can tell which of two strengths a bot
    /// received.
    /// </summary>
    private sealed class Strength : VMCBotParametersAsset, VMCIBotParameters
    {
        public override VMCIBotParameters GetBotParameters() => this;
    }

    private sealed class PreparedDeal(VMCIBotDefinition[] bots) : VMCDealAsset
    {
        public override string GetEncodedStringForDeal() => "cards";

        public override VMCIBotDefinition[] GetOrderedBotDefinitions() => bots;
    }

    private static VMCLeaguesManager Leagues => VMCLeaguesManager.instance;

    private static VMCLeaguesParticipantData Human => Leagues.humanPlayerParticipantData!;

    [Fact]
    public void A_season_leads_through_all_leagues()
    {
        // A Monday.
        using EngineTest game = Begin("2026-03-02T10:00");
        // The new player starts last of ten. Nobody supplies a name here, so it is "YOU".
        Assert.Equal((0, 0, 10, "YOU"),
            (Leagues.humanPlayerCurrentLeagueTier, Human.currentPoints, Human.currentRankInTier, Human.participantDefinition!.name));
        var reached = new List<int>();
        var last = new HashSet<int>();
        // Runs until 22 days were spent in the top league, which covers each weekday at least
        // three times and so several weekly replacements.
        for (int day = 0, daysAtTop = 0; daysAtTop < 22; day++)
        {
            // Stops the loop if the player gets stuck below the top.
            Assert.True(day < 300);
            // Two good games and a bad one.
            foreach (int score in (int[])[100, 80, 5])
            {
                // Against 90, 70 and 50 the scores come first, second and last. That is 10 + 5 -
                // 5, so the player gains 10 points on a usual day and climbs steadily.
                LeagueTable.Finish(score, 90, 70, 50);
                Check();
                if (!Human.ShouldPromote())
                    continue;
                // Called by hand, since no screen leads the player into the next league here.
                Leagues.UpdateLeaguesPromotionParticipantLogic();
                reached.Add(Leagues.humanPlayerCurrentLeagueTier);
                Check();
            }
            if (Leagues.IsAtMaxLeagueTier())
            {
                daysAtTop++;
                last.Add(Leagues.sortedParticipantsInTier[^1].participantDefinition!.uniqueId);
                Assert.Equal(DayOfWeek.Sunday, Leagues.scheduledWeeklyGrandMasterBotReplacementDateTime.DayOfWeek);
            }
            Pass(game, TimeSpan.FromDays(1));
        }
        // The leagues are entered one by one, none skipped or entered twice.
        Assert.Equal([1, 2, 3, 4, 5, 6], reached);
        // The last place must have been held by more than one participant during the days at the
        // top.
        Assert.True(last.Count > 1);
        Assert.True(Leagues.GetPlayersHighestEarnedRating() >= Human.currentPoints);

        // The clock was wrong all the time.
        LeagueTable.Finish(100, 90, 70, 50);
        // The stored day of the last progress now lies 400 days ahead. It has to be set back to
        // today, or the bots would stand still until that day came round again.
        Pass(game, TimeSpan.FromDays(-400));
        Assert.Equal(KRTDateTime.Today, Leagues.lastDailyBotProgressDateTime);
        LeagueTable.Finish(100, 90, 70, 50);
        Pass(game, TimeSpan.FromDays(1));
        // One day later the usual course is back: the date has moved on and the games counted for
        // the bots are used up.
        Assert.Equal((KRTDateTime.Today, 0), (Leagues.lastDailyBotProgressDateTime, Leagues.numGamesPlayedSinceLastDailyBotProgression));
    }

    /// <summary>
    /// Equal scores are ranked by seat, the earlier first, so four fives still bring 10, 5, -1 and
    /// -5. With three players the last gets the -1 of the third place, not the -5 of the fourth.
    /// </summary>
    [Theory]
    [InlineData("9 9 5 3", "10 5 -1 -5")]
    [InlineData("3 9 9 5", "-5 10 5 -1")]
    [InlineData("5 5 5 5", "10 5 -1 -5")]
    [InlineData("4 9 6", "-1 10 5")]
    public void Places_bring_points_and_nobody_falls_below_nothing(string scores, string points)
    {
        using EngineTest game = Begin();
        int[] table = Numbers(scores);
        List<VMCLeaguesParticipantData> players = [.. Leagues.activeLeaguesPlayers.Take(table.Length)];
        Leagues.SetActivePlayers(players);
        // With 2 points to start from, both losses would go below zero: 2 - 1 stays at 1, but 2 -
        // 5 has to end at 0.
        players.ForEach(static p => p.SetPoints(2));
        Assert.Equal(Numbers(points), LeagueTable.Players(table).Select(p => Leagues.GetPointsForPlayer(p, LeagueTable.Players(table))));
        Leagues.UpdateLeaguesPointsForGameResult(LeagueTable.Players(table));
        // The points received keep the full loss, for example -5, even where the total was stopped
        // at zero.
        Assert.Equal(Numbers(points), players.Select(static p => p.pointsReceivedInLastGame));
        Assert.All(players, static p => Assert.Equal(Math.Max(0, 2 + p.pointsReceivedInLastGame), p.currentPoints));
    }

    [Fact]
    public void Good_opponents_are_below_or_well_above()
    {
        using EngineTest game = Begin();
        // The human is last after Begin, so these nine are the bots. They get 45, 41, 37 and so on
        // down to 13.
        for (int i = 0; i < 9; i++)
            Leagues.sortedParticipantsInTier[i].SetPoints(45 - 4 * i);
        Human.SetPoints(27);
        Leagues.UpdateRanking();
        Assert.Equal(6, Human.currentRankInTier);
        // The human has 27. Ranks 4 and 5, with 33 and 29, are ahead by only 6 and 2 and are no
        // good opponents; rank 3 with 37 is 10 ahead and is one. Whoever is below qualifies.
        Assert.Equal([1, 2, 3, 7, 8, 9, 10], Leagues.sortedParticipantsInTier
            .Where(p => !p.isHumanPlayer && Leagues.IsIdealPlayerForNextGame(p)).Select(static p => p.currentRankInTier));
        Assert.DoesNotContain(Leagues.GetNewActiveLeaguesPlayers(), static p => p.currentRankInTier is 4 or 5);
    }

    /// <summary>
    /// The bots play the modifier times the games played, rounded down and limited to the maximum:
    /// 1.9 for one game gives 1, and 2 times 4 gives 5 instead of 8. Once a game was played they
    /// play at least one, even with a modifier of 0; without a game they play none.
    /// </summary>
    [Theory]
    [InlineData(2, 5, 1, 2)]
    [InlineData(1.9, 5, 1, 1)]
    [InlineData(2, 5, 4, 5)]
    [InlineData(0, 5, 3, 1)]
    [InlineData(2, 5, 0, 0)]
    public void Bots_play_on_the_day_after(float modifier, int most, int played, int expected)
    {
        using EngineTest game = Begin(change: leagues =>
        {
            // A game now brings one point to its winner and costs nobody anything, so the sum of
            // all points counts the games.
            leagues.pointsForGamePlacement = [1, 0, 0, 0];
            // The goal of 5000 points is out of reach, so no promotion can change who is in the
            // league.
            leagues.tierDefinitions[0] = new VMCLeaguesTierDefinition
            {
                tierTitle = new LocString(LocKey.Game.LEAGUES), pointsToCompleteTier = 5000,
                botDailyProgressionGamesModifier = modifier, botDailyProgressionGamesMax = most,
            };
        });
        for (int i = 0; i < played; i++)
            LeagueTable.Finish(4, 3, 2, 1);
        // Taken after the player's own games, so that only what the bots do later makes a
        // difference.
        int points = Leagues.sortedParticipantsInTier.Sum(static p => p.currentPoints);
        // Still the same day, so nothing may happen yet.
        Pass(game, TimeSpan.FromHours(1));
        Assert.Equal(points, Leagues.sortedParticipantsInTier.Sum(static p => p.currentPoints));
        Pass(game, TimeSpan.FromDays(1));
        Assert.Equal(points + expected, Leagues.sortedParticipantsInTier.Sum(static p => p.currentPoints));
    }

    [Fact]
    public void Several_leagues_can_be_passed_at_once_and_strong_bots_come_along()
    {
        using EngineTest game = Begin();
        VMCLeaguesParticipantData strong = Leagues.sortedParticipantsInTier[0];
        strong.SetPoints(150);
        Human.SetPoints(130);
        Leagues.UpdateLeaguesPromotionParticipantLogic();
        // One call leads through two leagues, and the points are kept, not started anew. The bot
        // with 150 is taken along.
        Assert.Equal((2, 130, 150), (Leagues.humanPlayerCurrentLeagueTier, Human.currentPoints, strong.currentPoints));
        Assert.Contains(strong, Leagues.sortedParticipantsInTier);
        Assert.True(Human.isPromoting && strong.isPromoting);
        Check();
    }

    [Fact]
    public void A_new_player_begins_with_a_prepared_game()
    {
        using EngineTest game = Begin(change: static leagues =>
        {
            leagues.tierDefinitions[0].specialBotDefinitions =
                [.. Enumerable.Range(501, 3).Select(static id => new VMCLeaguesParticipantDefinition { uniqueId = id })];
            leagues.tierDefinitions[0].botsParameters = [new Strength(), new Strength()];
        });
        // The same ids as in the definitions above, so the bots of the deal can be matched to
        // participants of the league.
        VMCIBotDefinition[] bots = [.. Enumerable.Range(501, 3).Select(static id => new Bot(id))];
        Leagues.leaguesStartingDeals = [new PreparedDeal(bots)];
        // Begin has loaded the league before the prepared deal was set, so it is loaded once more
        // as for a new player.
        Leagues.LoadMyData(new KRTDictionaryStorage());
        // The human has id 1 and comes first; the bots follow in the order of the deal.
        Assert.Equal([1, 501, 502, 503], Leagues.activeLeaguesPlayers.Select(static p => p.participantDefinition!.uniqueId));
        Assert.Equal("cards", Leagues.GetNextLeaguesStartingDealsData());
        Assert.Equal(bots, Leagues.GetBotsForNewGame().Cast<VMCIBotDefinition>());
        Leagues.LeaguesStartingDealDealt();
        // The deal can still be asked for after it was dealt, while its game is being played.
        Assert.NotNull(Leagues.GetCurrentLeaguesStartingDealsParams<PreparedDeal>());
        LeagueTable.Finish(9, 7, 5, 3);
        Assert.True(Leagues.AreAllFTUEDealsCompleted());
        VMCIBotParameters?[] strengths = Leagues.GetBotsForNewGame();
        // Two strengths are there for three bots, so the third gets the first one again.
        Assert.Same(strengths[0], strengths[2]);
        Assert.NotSame(strengths[0], strengths[1]);
    }

    [Theory]
    [InlineData("CurrentTierParticipantData_3ParticipantID", 7, "Generating new participants")]
    [InlineData("CurrentLeaguesGamePlayerIDs_2", -1, "was invalid (-1)")]
    [InlineData("CurrentLeaguesGamePlayerIDs_2", 5, "playerID=5")]
    [InlineData("CurrentTierIndex", 99, "Generating new participants")]
    public void A_damaged_league_stays_playable(string key, int value, string error)
    {
        using EngineTest game = Begin();
        var save = new KRTDictionaryStorage();
        Leagues.SaveMyData(save);
        // Without this, a renamed key would only add an entry that nobody reads, and the test
        // would damage nothing.
        Assert.True(save.HasKey(key));
        save.SetInt(key, value);
        Leagues.LoadMyData(save);
        Check();
        game.ExpectError(error);
        // New participants are made in both cases with these keys. How many old ones are reported
        // as unusable is left open.
        if (key.StartsWith("CurrentTier", StringComparison.Ordinal))
            game.ExpectError("Participant was unusable", times: null);
    }

    private static int[] Numbers(string text) =>
        [.. text.Split(' ').Select(static n => int.Parse(n, System.Globalization.CultureInfo.InvariantCulture))];

    private static EngineTest Begin(string now = "2026-03-02T10:00", Action<VMCLeaguesConfiguration>? change = null)
    {
        EngineTest game = EngineTest.Start(static () => { }, "--now " + now);
        IdleManagers.AddAnalytics();
        KRTLocalization.SetLanguage(KRTLocalization.SYSTEM_LANGUAGE_CODE, save: false);
        VMCLeaguesConfiguration leagues = WendrelLeagues.Load();
        // The change has to come before the manager is created, which starts the league from this
        // configuration.
        change?.Invoke(leagues);
        new SceneObject("Leagues").Add<VMCLeaguesManager>(m => m.leaguesConfiguration = leagues).LoadMyData(new KRTDictionaryStorage());
        Check();
        return game;
    }

    /// <summary>The game is closed and opened again later.</summary>
    private static void Pass(EngineTest game, TimeSpan time)
    {
        // Saved before the clock moves, so that the loaded league sees the time that has passed in
        // between.
        var save = new KRTDictionaryStorage();
        Leagues.SaveMyData(save);
        game.Machine.Clock.Skew += time;
        game.Step();
        Leagues.LoadMyData(save);
        Check();
    }

    private static void Check()
    {
        List<VMCLeaguesParticipantData> all = Leagues.sortedParticipantsInTier;
        // The top league has 20 participants, the others 10.
        Assert.Equal(Leagues.IsAtMaxLeagueTier() ? 20 : 10, all.Count);
        // Ranks run from 1 without gaps, so equal points do not share a rank.
        Assert.Equal(Enumerable.Range(1, all.Count), all.Select(static p => p.currentRankInTier));
        Assert.Equal(all.Select(static p => p.currentPoints).OrderDescending(), all.Select(static p => p.currentPoints));
        Assert.Equal(all.Count, all.Select(static p => p.participantDefinition!.uniqueId).Distinct().Count());
        Assert.Same(Human, Assert.Single(all, static p => p.isHumanPlayer));
        Assert.Equal(4, Leagues.activeLeaguesPlayers.Count);
        // Other code relies on the human at index 0, as seat 0 is the human at the table.
        Assert.Same(Human, Leagues.activeLeaguesPlayers[0]);
        // As long as the human is not due for the next league, no bot may have reached its goal
        // either.
        if (!Human.ShouldPromote())
            Assert.DoesNotContain(all, static p => p.ShouldPromote());
    }
}
