/*
 * Hands out built-in deals for the rules currently in force. Both getters first pass the
 * subclass's current options to LoadWinningDealManifest, which reads a manifest only when the
 * options differ from the last ones, and then pick a line by index.
 */
using KRT.Common;

namespace KRT.Ostrel;

/// <summary>Provides winning deals (winnable deals, to the player) from the built-in manifests.</summary>
public abstract class KRTOstrelPlayableWinningDealsManager
{
    private KRTOstrelDealOptions? activeWinningDealsDealOption;

    protected KRTOstrelWinningDealsManifest? activeWinningDealsManifest { get; private set; }

    /// <summary>
    /// Options are compared with Equals, so a subclass needs value equality for a fresh but
    /// identical instance to reuse the manifest. Null options leave the loaded one in place.
    /// </summary>
    public void LoadWinningDealManifest(KRTOstrelDealOptions? options)
    {
        if (options is null || options.Equals(activeWinningDealsDealOption))
            return;
        activeWinningDealsManifest = LoadManifest(options);
        activeWinningDealsDealOption = options;
    }

    public abstract KRTOstrelDealOptions GetCurrentDealOptions();

    public abstract KRTDealBase GetWinningDealForIndex(int index);

    /// <summary>A random deal from the manifest for the current rules; null if there is no manifest.</summary>
    public KRTDealBase? GetRandomWinningDeal()
    {
        LoadWinningDealManifest(GetCurrentDealOptions());
        // The maximum keeps the bound positive, so an empty manifest leads to index 0.
        if (activeWinningDealsManifest is { } manifest)
            return GetWinningDealForIndex(Engine.Random.Next(Math.Max(1, manifest.Count)));
        KRTLogger.LogError("Could not load winning deal manifest.");
        return null;
    }

    /// <summary>
    /// The index is the line's position in the manifest, not the deal's id. Each call parses the
    /// line anew.
    /// </summary>
    public KRTOstrelSavedDeal? GetOstrelSavedDealForIndex(int index)
    {
        LoadWinningDealManifest(GetCurrentDealOptions());
        if (activeWinningDealsManifest is not { } manifest)
        {
            KRTLogger.LogError("Null winning deals manifest.");
            return null;
        }
        if (index >= 0 && index < manifest.Count)
            return manifest[index];
        KRTLogger.LogErrorFormat("Invalid dealIndex: {0}.", index);
        return null;
    }

    protected abstract KRTOstrelWinningDealsManifest? LoadManifest(KRTOstrelDealOptions options);
}
