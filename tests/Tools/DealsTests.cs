/*
 * Proves the deal lists under content/deals against the game's own rules, and tests the tool that
 * writes a position as a save. Play lays out each chosen deal on a HeadlessTable and runs the
 * solution stored with it, for a sample in the ordinary test and for whole lists in the long one.
 * The tests of positions work with real saves: one lets a game start from a written save, the
 * other makes sure that an existing save is left alone.
 */
using System.Text;
using KRT.Common;
using Wendrel.Tools.Deals;

namespace Wendrel.Tests;

public class DealsTests
{
    private static readonly string Folder = Path.Combine(Repository.Root, "content/deals");

    /// <summary>
    /// Passing names gives each list a test case of its own, and Play looks the list up again by
    /// its name.
    /// </summary>
    public static TheoryData<string> Lists => [.. DealList.All.Select(list => list.Name)];

    [Theory]
    [MemberData(nameof(Lists))]
    public void Some_deals_of_each_list_win_by_the_real_rules(string name) => Play(name, every: 100);

    [LongTheory]
    [MemberData(nameof(Lists))]
    public void All_deals_of_each_list_win_by_the_real_rules(string name) => Play(name, every: 1);

    /// <summary>
    /// Check returns its complaints, so an empty result over all lists is the pass.
    /// </summary>
    [Fact]
    public void Lists_are_full_and_share_no_deal() =>
        Assert.Empty(DealList.All.SelectMany(list => list.Check(Folder)));

    [Theory]
    [InlineData(DrawOption.DrawOne)]
    [InlineData(DrawOption.DrawThree)]
    public void Following_the_hints_wins_the_first_deals(DrawOption draw)
    {
        string[] deals = File.ReadAllLines(Path.Combine(Folder, "tutorial.txt"));
        Assert.Equal(4, deals.Length);
        // A null result stands for a game that the hints did not win.
        Assert.All(deals, deal => Assert.NotNull(Tutorials.FollowHints(deal, draw)));
    }

    [Fact]
    public void A_written_position_is_where_the_game_goes_on()
    {
        string save = Positions.Write(DealList.All[0].Read(Folder)[0], DrawOption.DrawOne, "1")!;
        using var before = GameTest.Start();
        before.Files.Write(KRTFileSaveLoad.FILENAME_A, Encoding.ASCII.GetBytes(save));
        // Killed rather than closed, so that this game gets no occasion to write its own save over
        // the one just placed.
        before.Kill();

        using var game = GameTest.Start(earlier: before);
        game.RunUntil(() => GameLogic.gameInstance is { IsGameInProgress: true });
        var logic = GameLogic.gameInstance!;
        // The position lies one move before the end, so the last move of the solution has to win.
        // This shows that the save was loaded with both its cards and its deal.
        logic.HandleMoveMade(logic.currDeal!.GetSolutionMoves()[^1]);
        Assert.True(logic.HasGameBeenWon());
    }

    [Fact]
    public void A_position_replaces_no_save()
    {
        string folder = Directory.CreateTempSubdirectory("wendrel-test-").FullName;
        string save = Path.Combine(folder, KRTFileSaveLoad.FILENAME_A);
        File.WriteAllText(save, "a game");

        string[] arguments = ["position", Folder, "winning-draw1", "1", folder];
        // The tool is run through its entry point, as from a command line. The arguments are
        // wrapped in a second array because the method takes a single parameter, itself an array.
        object? code = typeof(Positions).Assembly.EntryPoint!.Invoke(null, [arguments]);

        // Refusing takes both: an exit code of 1 and a file that still holds its old text.
        Assert.Equal(1, code);
        Assert.Equal("a game", File.ReadAllText(save));
        Directory.Delete(folder, recursive: true);
    }

    private static void Play(string name, int every)
    {
        var list = DealList.All.Single(list => list.Name == name);
        var option = list.Draw == 3 ? DrawOption.DrawThree : DrawOption.DrawOne;
        // With every at 100, the deals at index 0, 100, 200 and so on are played, so even a short
        // list has its first deal tested.
        foreach (var deal in list.Read(Folder).Where((_, i) => i % every == 0))
        {
            using var table = new HeadlessTable();
            // The deal's text is split at its spaces, and the second and third parts go into the
            // playable deal. The first is not needed, as the number comes from Id.
            var parts = deal.ToString().Split(' ');
            var (moves, won) = table.PlaySolution(WendrelDeal.CreateWinningDealForOstrel(new(deal.Id, parts[1], parts[2]), new(option)));
            Assert.True(won, $"deal {deal.Id} does not win after {moves} of {deal.Moves} moves");
        }
    }
}
