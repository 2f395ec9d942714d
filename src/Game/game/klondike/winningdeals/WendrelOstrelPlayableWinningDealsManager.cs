using KRT.Common;
using KRT.Ostrel;

namespace Wendrel;

/// <summary>Provides the built-in Klondike winning deals (winnable deals, to the player).</summary>
public sealed class WendrelOstrelPlayableWinningDealsManager : KRTOstrelPlayableWinningDealsManager
{
    private const string FOLDER = "deals/";

    public WendrelOstrelDealOptions GetCurrentWendrelDealOptions() => new(GameLogic.Settings?.drawOption ?? default);

    public override KRTOstrelDealOptions GetCurrentDealOptions() => GetCurrentWendrelDealOptions();

    public override KRTDealBase GetWinningDealForIndex(int index)
    {
        if (GetOstrelSavedDealForIndex(index) is { } saved)
            return WendrelDeal.CreateWinningDealForOstrel(saved, GetCurrentWendrelDealOptions());
        KRTLogger.LogError("Null Ostrel Saved Deal, Returning Random Deal.");
        return WendrelDeal.CreateRandomDeal(Engine.Random.Next());
    }

    /// <summary>A card order that can be won within the passes that Vegas allows. Falls back to that of any winning deal.</summary>
    public string? GetRandomVegasDealOrder()
    {
        if (KRTOstrelWinningDealsManifest.Load(PathFor("vegas", GetCurrentWendrelDealOptions())) is { Count: > 0 } vegas)
            return vegas[Engine.Random.Next(vegas.Count)].deckString;
        return GetRandomWinningDeal()?.GetEncodedDealOrder();
    }

    protected override KRTOstrelWinningDealsManifest? LoadManifest(KRTOstrelDealOptions options) =>
        KRTOstrelWinningDealsManifest.Load(PathFor("winning", (WendrelOstrelDealOptions)options));

    private static string PathFor(string list, WendrelOstrelDealOptions options) =>
        FOLDER + list + (options.drawOption == DrawOption.DrawThree ? "-draw3" : "-draw1");
}
