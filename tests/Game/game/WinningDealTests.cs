/*
 * Checks how a winning deal from the server is read, ranked and offered to the player. The first
 * tests work on plain objects: XML goes through the parser into a result, from which a deal and
 * its boards are built, and new results are then ranked on those boards. The last three start a
 * game at the table, because the prompt, the retries and the report depend on managers and on time
 * that passes. Dispose resets the engine after a test, so the static instances used here are not
 * carried into the next one.
 */
using KRT.Common;
using KRT.Networking;
using KRT.WinningDeals;

namespace Wendrel.Tests;

public sealed class WinningDealTests : IDisposable
{
    public void Dispose() => Engine.Reset();

    /// <summary>
    /// The first case names its fields by element, the second is a property list whose score rows
    /// have no names. There the position decides: alias, score, moves, time, so 900, 99, 60 has to
    /// give the same entry as the named 60, 900, 99. Bob has only an alias and still counts, and
    /// the unknown element "odd" does no harm.
    /// </summary>
    [Theory]
    [InlineData("""
        <?xml version="1.0"?><deal><id>123</id><deck>A1</deck><solution>BC1</solution><layout>1</layout><draw>3</draw>
        <maxNumberOfScores>7</maxNumberOfScores>
        <scores><i><alias>Ann</alias><time>60</time><score>900</score><moves>99</moves><odd>1</odd></i>
        <i><alias>Bob</alias></i></scores><bestmoves/></deal>
        """)]
    [InlineData("""
        <?xml version="1.0"?><!DOCTYPE plist [<!ENTITY x "y">]>
        <plist><dict><key>id</key><integer>123</integer><key>deck</key><string>A1</string>
        <key>solution</key><string>BC1</string><key>layout</key><integer>1</integer><key>draw</key><integer>3</integer>
        <key>maxNumberOfScores</key><integer>7</integer><key>scores</key><array>
        <array><string>Ann</string><integer>900</integer><integer>99</integer><integer>60</integer></array>
        <array><string>Bob</string></array></array></dict></plist>
        """)]
    public void Both_shapes_of_a_server_deal_say_the_same(string xml)
    {
        KRTWinDealParserResult result = new KRTWinDealParser().ParseXml(xml)!;
        Assert.Equal((123, "A1", "BC1", 1), (result.gameId, result.deck, result.solution, result.layout));
        Assert.Equal(["Ann", "Bob"], result.scoreLeaderboard.GetAllUserAliases());
        KRTWinDealLeaderboardEntry ann = result.scoreLeaderboard[0]!;
        Assert.Equal((900, 60, 99), (ann.score, ann.time, ann.moves));
        // The draw count and the number of slots are checked on the finished deal: 3 becomes
        // DrawThree, and maxNumberOfScores 7 becomes numSlots.
        WendrelDeal deal = WendrelDeal.CreateWinningDeal(result, KRTDealBase.Type.Winning, default)!;
        Assert.Equal((DrawOption.DrawThree, 7), (deal.currDrawOption, deal.scoreLeaderboard.numSlots));
    }

    /// <summary>
    /// The cases are a missing solution, a negative id, a root element that is not closed, and text
    /// that is no XML. The parser answers them with null and lets no exception out.
    /// </summary>
    [Theory]
    [InlineData("<deal><id>1</id><deck>A1</deck></deal>")]
    [InlineData("<deal><id>-1</id><deck>A1</deck><solution>BC1</solution></deal>")]
    [InlineData("<deal><id>1</id><deck>A1</deck><solution>BC1</solution>")]
    [InlineData("no xml")]
    public void A_broken_server_deal_is_none(string xml) => Assert.Null(new KRTWinDealParser().ParseXml(xml));

    /// <summary>
    /// The board has three slots. A better score replaces the player's old entry (800 gives way to
    /// 850), an equal one changes nothing and returns -1, and a tie with somebody else goes in
    /// front. In the last case 600 misses the slots, so the rank is -1, yet the entry is kept as a
    /// fourth line.
    /// </summary>
    [Theory]
    [InlineData(new[] { "Ann 900", "me 800" }, 850, 2, "Ann 900, me 850")]
    [InlineData(new[] { "Ann 900", "me 800" }, 800, -1, "Ann 900, me 800")]
    [InlineData(new[] { "Ann 850" }, 850, 1, "me 850, Ann 850")]
    [InlineData(new[] { "Ann 900", "Bob 800", "me 700" }, 850, 2, "Ann 900, me 850, Bob 800")]
    [InlineData(new[] { ". 900", ". 800" }, 850, 2, ". 900, me 850")]
    [InlineData(new[] { "Ann 900", "Bob 800", "Cy 700" }, 600, -1, "Ann 900, Bob 800, Cy 700, me 600")]
    public void A_win_takes_its_rank_on_the_deals_board(string[] before, int score, int rank, string after)
    {
        var board = new KRTWinDealLeaderboard(KRTWinDealLeaderboard.LeaderboardType.BestScore) { numSlots = 3 };
        foreach (string[] entry in before.Select(line => line.Split(' ')))
            board.entries.Add(new(entry[0], int.Parse(entry[1], null), 0, 0));
        // Both names count as the player's own, and a new entry carries the first. With ". 900"
        // and ". 800" on the board, 850 drops the 800 and goes in as "me", while the better 900
        // stays.
        Assert.Equal(rank, board.UpdateWithResults(
            new(wasReplay: false, score, 60, 100, 0, 0, newBestScore: false, newBestTime: false, newBestMoves: false), ["me", "."]));
        Assert.Equal(after, string.Join(", ", board.entries.Select(entry => $"{entry.name} {entry.score}")));
    }

    /// <summary>
    /// The result to beat is 800 points in 60 with 100 moves. In the third case a time of 50 is
    /// faster, but 700 points are fewer, so the time gets no rank. The fourth case repeats the
    /// first as a replay and loses only the rank for the first play.
    /// </summary>
    [Theory]
    [InlineData(900, 50, false, 1, 1, 1)]
    [InlineData(900, 70, false, 1, -1, 1)]
    [InlineData(700, 50, false, -1, -1, -1)]
    [InlineData(900, 50, true, 1, 1, -1)]
    public void Time_ranks_only_with_the_score_and_a_replay_is_no_first_play(
        int score, int time, bool wasReplay, int scoreRank, int timeRank, int firstPlayRank)
    {
        WendrelDeal deal = WendrelDeal.CreateWinningDealForOstrel(new(1, SolvedDeals.DrawThreeCards, "BC1"), new(DrawOption.DrawThree));
        // With a single slot a result is either first or gets -1, so a case shows at once whether
        // Ann was beaten.
        deal.SetNumLeaderboardSlots(1);
        deal.UpdateLeaderboards(
            new(wasReplay: false, 800, 60, 100, 0, 0, newBestScore: false, newBestTime: false, newBestMoves: false), ["Ann"]);
        KRTWinningDealLeaderboardResults ranks =
            deal.UpdateLeaderboards(
                new(wasReplay, score, time, 90, 0, 0, newBestScore: false, newBestTime: false, newBestMoves: false), ["me", "."]);
        // The rank for moves is 1 in all cases, since 90 moves beat 100 whatever the score is.
        Assert.Equal(
            (scoreRank, timeRank, 1, firstPlayRank), (ranks.bestScoreRank, ranks.bestTimeRank, ranks.bestMovesRank, ranks.firstPlayRank));
    }

    [Fact]
    public void The_solution_is_offered_at_the_third_attempt_unless_the_deal_was_won()
    {
        using GameTest game = GameFixture.StartAtTable("");
        GameLogic logic = GameLogic.gameInstance;
        WendrelPlayableWinningDealsManager manager = WendrelPlayableWinningDealsManager.gameInstance;
        // A value is true only for the dealing that turns the flag on, hence one true at the third
        // attempt and false at the fourth.
        Assert.Equal([false, false, true, false], Attempts(1, win: false));
        Assert.False(manager.stuckPrompt.ShouldShow(WendrelWinningDealsStuckPrompt.Trigger.Replay));

        // Another player, who has won it once.
        manager.LoadMyData(new KRTDictionaryStorage());
        // Loading an empty storage drops the attempts counted so far, and the other id makes it a
        // different deal.
        Assert.Equal([false, false, false, false], Attempts(2, win: true));

        // The iterator is lazy: a deal is dealt when Assert.Equal asks for its value, and the win
        // and the end of the animation follow when it asks for the next.
        IEnumerable<bool> Attempts(int id, bool win)
        {
            WendrelDeal deal =
                WendrelDeal.CreateWinningDealForOstrel(new(id, SolvedDeals.DrawThreeCards, "BC1"), new(DrawOption.DrawThree));
            for (int i = 0; i < 4; i++)
            {
                // Read before dealing, because DealGame itself can change the flag.
                bool shownBefore = manager.hasShownStuckPromptThisDeal;
                logic.DealGame(deal, i > 0);
                yield return manager.hasShownStuckPromptThisDeal && !shownBefore;
                if (win)
                    manager.OnGameWon(deal);
                logic.FinishDealAnimationImmediately();
            }
        }
    }

    [Fact]
    public void A_failed_fill_of_the_cache_is_tried_five_times_more()
    {
        using GameTest game = GameFixture.StartAtTable("");
        KRTPlayableWinningDealsManager deals = KRTPlayableWinningDealsManager.instance;
        deals.FillCache();
        int answers = 0;
        // The loop ends when no request waits for an answer any more. The bound of 10 stops the
        // test from hanging if the retries do not end.
        for (; answers < 10 && deals.fillCacheResponseHandler is { } answer; answers++)
        {
            answer(new KRTRESTResponse("no server"));
            // The next attempt is not made within the answer, so the game needs a little time
            // before the handler is looked at again.
            game.Run(0.2);
        }
        // The first request and five retries make six answers.
        Assert.Equal(6, answers);
    }

    [Fact]
    public void A_report_without_a_nickname_ends_with_no_response()
    {
        using GameTest game = GameFixture.StartAtTable("");
        var result =
            new KRTGameWonResult(wasReplay: false, 900, 60, 100, 0, 0, newBestScore: false, newBestTime: false, newBestMoves: false);
        result.winningDealLeaderboardResults = new(1, 1, 1, 1);
        List<KRTRESTResponse?> heard = [];
        WinningDealsManagerUtils.ReportWinningDealResults(
            KRTPlayableWinningDealsManager.instance, GameLogic.gameInstance.currDeal!, result, heard.Add);
        game.Run(1);
        game.Click("button1");
        game.Run(1);
        // Assert.Single also proves that the callback ran exactly once, although there was no
        // response to hand over.
        Assert.Null(Assert.Single(heard));
    }
}
