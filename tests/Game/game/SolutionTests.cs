/*
 * Replays stored solutions on a headless table through the real game logic, so a change to the
 * rules, the card encoding or the move encoding that breaks a stored deal shows up here.
 */
namespace Wendrel.Tests;

public class SolutionTests
{
    [Theory]
    [InlineData(DrawOption.DrawThree, 86,
        SolvedDeals.DrawThreeCards,
        SolvedDeals.DrawThreeSolution)]
    [InlineData(DrawOption.DrawOne, 109,
        "915173Q134J2T2Q381J322Q4941471Q2T16152435383129293K2823263K1844213235464247444726241K4K33111J1J42133T3T4",
        "271481431631601151BC1BC1BC1BC1C31BC1BC1BC1C91391BC1C91BC1BC1BC1C91191512251BC1C21BC1BC1BC1BC1C71BC1BC1BC1BC1CA1CA1202BC1"
        + "BC1BC1C21421481381471BC1CB1BC1BC1BC1CA13A1BC1C11C115125A1BC1C21C21621BC1BC1BC1BC1C71BC1BC1BC1C71C71C71BC1C81381081C81BC1"
        + "C71BC1CA10A16A16913910811910911812A16711A12715911716812913A15715811A1281391181291C71CA1")]
    public void A_solution_wins_by_the_real_rules(DrawOption draw, int moves, string cards, string solution)
    {
        using var table = new HeadlessTable();
        WendrelDeal deal = WendrelDeal.CreateWinningDealForOstrel(new(1, cards, solution), new(draw));
        // The number of moves is compared along with the win, so a replay that gets there by a
        // different count fails too.
        Assert.Equal((moves, true), table.PlaySolution(deal));
    }
}
