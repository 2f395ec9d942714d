using KRT.Assets;
using KRT.Common;
using KRT.Ostrel;

namespace Wendrel;

/// <summary>The built-in daily challenges for Klondike, with one manifest per draw option.</summary>
public sealed class WendrelOstrelDailyChallengeManager : KRTOstrelDailyChallengeManager
{
    // Manifests are large, so each is loaded only once.
    private readonly Dictionary<DrawOption, KRTOstrelDailyChallengesManifest?> _manifests = [];

    public override KRTOstrelDealOptions GetCurrentDealOptions() => GetCurrentWendrelDealOptions();

    public WendrelOstrelDealOptions GetCurrentWendrelDealOptions() => new(GameLogic.gameInstance.settings.drawOption);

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
        // A calendar date without a zone: it must stay the same day when saved and loaded in another time zone.
        day = DateTime.SpecifyKind(day.Date, DateTimeKind.Unspecified);
        if (GetOstrelSavedDealForDay(day) is { } saved)
            return WendrelDeal.CreateDailyChallengeDealForOstrel(saved, day, GetCurrentWendrelDealOptions());
        KRTLogger.LogError("Null Ostrel Saved Deal, Returning Random Deal.");
        return WendrelDeal.CreateRandomDeal(Engine.Random.Next());
    }

    private static KRTOstrelDailyChallengesManifest? Load(DrawOption draw)
    {
        WendrelLazyLoadingDefinitions definitions = WendrelUIManager.gameInstance.wenTemplateDefs;
        KRTStringBackedAsset list = draw == DrawOption.DrawThree
            ? definitions.dailyChallengesManifestDraw3 : definitions.dailyChallengesManifestDraw1;
        return list.LoadFromResources<string>() is { } text ? new(new KRTOstrelWinningDealsManifest(text)) : null;
    }
}
