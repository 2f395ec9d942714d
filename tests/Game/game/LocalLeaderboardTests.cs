/*
 * Checks which games a local leaderboard keeps for its time scope, in which order, and when a win
 * is given a rank. The first test fills one board from storage and trims it; the second sends wins
 * through the manager, which keeps a board for each of three scopes. Both depend on the machine's
 * clock, since the age of a game decides whether it still counts.
 */
using KRT.Common;

namespace Wendrel.Tests;

public class LocalLeaderboardTests
{
    /// <summary>
    /// Has to agree with the --now of the first test, as the ages of the games are counted back
    /// from it.
    /// </summary>
    private static readonly DateTime s_now = new(2026, 3, 20, 12, 0, 0);

    /// <summary>
    /// Games are written as score@age in days. In the second week's case 80@4 is eleventh but
    /// stays, since 96@5 expires before it; 70@6 is older than the whole first ten and goes. On the
    /// all-time board nothing expires, so the eleventh goes too.
    /// </summary>
    [Theory]
    // What is too old goes.
    [InlineData(KRTLocalLeaderboard.TimeScope.Week, "100@7 90@6.9", "90")]
    // Below the first ten only those stay that can outlive one of them.
    [InlineData(KRTLocalLeaderboard.TimeScope.Week, "99@1 98@1 97@1 96@5 95@1 94@1 93@1 92@1 91@1 90@1 80@4 70@6",
        "99 98 97 96 95 94 93 92 91 90 80")]
    [InlineData(KRTLocalLeaderboard.TimeScope.AllTime, "99@1 98@1 97@1 96@500 95@1 94@1 93@1 92@1 91@1 90@1 80@4 70@6",
        "99 98 97 96 95 94 93 92 91 90")]
    // Of equal scores the newer comes first, and the same game only once.
    [InlineData(KRTLocalLeaderboard.TimeScope.Month, "50@3 60@9 50@1 50@3", "60 50 50")]
    public void Boards_keep_what_can_still_matter(KRTLocalLeaderboard.TimeScope scope, string games, string kept)
    {
        using var game = EngineTest.Start(static () => { }, "--now 2026-03-20T12:00");
        var store = new KRTDictionaryStorage();
        string[] words = games.Split(' ');
        // Claims far more entries than are stored, so loading has to end with the data and not
        // with the count.
        store.SetInt("NumEntries", int.MaxValue);
        for (int i = 0; i < words.Length; i++)
        {
            string[] parts = words[i].Split('@');
            DateTime date = s_now.AddDays(-double.Parse(parts[1], System.Globalization.CultureInfo.InvariantCulture));
            store.SaveMyDataWithPrefix(
                new KRTLocalLeaderboardEntry(date, int.Parse(parts[0], System.Globalization.CultureInfo.InvariantCulture), 1, 1), $"{i}.");
        }
        var board = new KRTLocalLeaderboard(scope);
        board.LoadMyData(store);
        board.ClearExtraEntries();
        Assert.Equal(kept, string.Join(' ', Enumerable.Range(0, board.Count).Select(i => board[i]!.score)));
        // With a single entry the range is empty and the check passes.
        Assert.All(Enumerable.Range(1, board.Count - 1),
            i => Assert.True(board[i - 1]!.score > board[i]!.score || board[i - 1]!.date > board[i]!.date));
    }

    [Fact]
    public void A_rank_is_told_only_once_the_board_is_full()
    {
        using var game = EngineTest.Start(static () => { });
        KRTLocalLeaderboardsManager boards = new SceneObject("Boards").Add<KRTLocalLeaderboardsManager>();
        boards.RegisterLeaderboard(0);
        // Ten wins, from 10 to 100, fill the boards, and even the tenth is not given a rank yet.
        for (int score = 1; score <= 10; score++)
            Assert.Empty(boards.UpdateLeaderboardsForGameWonResult(0, Won(score * 10)));
        // 5 is below the ten scores held, so it earns no rank on the full boards either.
        Assert.Empty(boards.UpdateLeaderboardsForGameWonResult(0, Won(5)));
        Assert.False(boards.hasUnviewedEntries);
        List<KRTLocalLeaderboardResult> placings = boards.UpdateLeaderboardsForGameWonResult(0, Won(95));
        Assert.Equal(3, placings.Count);
        // 95 comes between 100 and 90, which is rank 2 in each of the three scopes.
        Assert.All(placings, static placing => Assert.Equal(2, placing.rank));
        Assert.True(boards.hasUnviewedEntries);
        // Expired games leave the week's board empty again.
        game.Machine.Clock.Skew = TimeSpan.FromDays(8);
        game.Step();
        placings = boards.UpdateLeaderboardsForGameWonResult(0, Won(85));
        Assert.DoesNotContain(placings, static placing => placing.timeScope == KRTLocalLeaderboard.TimeScope.Week);

        static KRTGameWonResult Won(int score) =>
            new(wasReplay: false, score, 1, 1, 0, 0, newBestScore: false, newBestTime: false, newBestMoves: false);
    }
}
