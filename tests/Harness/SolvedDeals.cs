/*
 * Supplies deals with their winning moves, either one fixed pair of constants or the lists in the
 * game's content.
 */
using System.Globalization;
using KRT.Ostrel;

namespace Wendrel.Tests;

/// <summary>Deals together with the moves that win them.</summary>
internal static class SolvedDeals
{
    /// <summary>
    /// The two strings belong together: the solution fits only this deal.
    /// </summary>
    public const string DrawThreeCards =
        "2363T2Q1K3J3T31181J4J2748264K141Q3T42114K493K283Q442845322525433Q212927134T172942461329144J1516273311343",
        DrawThreeSolution =
        "171371621521BC3C71C81081401491471BC3C71BC3BC3C91C71BC3BC3BC3C81C31CA1BC3CA1C11CB1BC3BC3BC3BC3C71C91C41C51C41542CA12A11A1"
        + "BC2CB1BC3CA14A1C61262271C81BC3C71C91681BC2C911816916815115115914816914914126416816916A1CA11712A16811A1581322391181C712A1"
        + "3710A1491191271481";

    /// <summary>
    /// Each non-empty line must hold an integer and two strings, parted by single spaces; fewer
    /// parts throw and further ones are ignored.
    /// </summary>
    public static KRTOstrelSavedDeal[] ReadDeals(DrawOption draw) =>
        [.. Content.Load<string>(draw == DrawOption.DrawOne ? "deals/winning-draw1" : "deals/winning-draw3")!
            .Split('\n', StringSplitOptions.RemoveEmptyEntries).Select(static line => line.Split(' '))
            .Select(static part => new KRTOstrelSavedDeal(int.Parse(part[0], CultureInfo.InvariantCulture), part[1], part[2]))];
}
