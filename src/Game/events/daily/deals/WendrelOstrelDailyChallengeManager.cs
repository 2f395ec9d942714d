using KRT.Assets;
using KRT.Common;
using KRT.Ostrel;

namespace Wendrel;

/// <summary>The daily Klondike deals, one list for each way to draw.</summary>
public sealed class WendrelOstrelDailyChallengeManager : KRTOstrelDailyChallengeManager
{
    // Lists are long: each is read once.
    private readonly Dictionary<DrawOption, KRTOstrelDailyChallengesManifest?> _manifests = [];

    public override KRTOstrelDealOptions GetCurrentDealOptions() => GetCurrentWendrelDealOptions();

    public WendrelOstrelDealOptions GetCurrentWendrelDealOptions() => new(GameLogic.Settings?.drawOption ?? default);

    public override void LoadDailyChallengesManifest(KRTOstrelDealOptions? options)
    {
        if (options is not WendrelOstrelDealOptions { drawOption: var draw })
            return;
        if (draw is DrawOption.DrawOne or DrawOption.DrawThree)
        {
            if (!_manifests.TryGetValue(draw, out KRTOstrelDailyChallengesManifest? manifest))
                _manifests[draw] = manifest = Load(draw);
            activeDailyChallengesManifest = manifest;
        }
        activeDailyChallengeDealOption = options;
    }

    public override KRTDealBase GetChallengeForDay(DateTime day)
    {
        // A day of the calendar, not a moment: saved and read again in another time zone it must stay the same day.
        day = DateTime.SpecifyKind(day.Date, DateTimeKind.Unspecified);
        if (GetOstrelSavedDealForDay(day) is { } saved)
            return WendrelDeal.CreateDailyChallengeDealForOstrel(saved, day, GetCurrentWendrelDealOptions());
        KRTLogger.LogError("Null Ostrel Saved Deal, Returning Random Deal.");
        return WendrelDeal.CreateRandomDeal(Engine.Random.Next());
    }

    private static KRTOstrelDailyChallengesManifest? Load(DrawOption draw)
    {
        WendrelLazyLoadingDefinitions definitions = WendrelUIManager.gameInstance?.wenTemplateDefs ?? new();
        KRTStringBackedAsset list = draw == DrawOption.DrawThree
            ? definitions.dailyChallengesManifestDraw3 : definitions.dailyChallengesManifestDraw1;
        return list.LoadFromResources<string>() is { } text ? new(new KRTOstrelWinningDealsManifest(text)) : null;
    }
}
