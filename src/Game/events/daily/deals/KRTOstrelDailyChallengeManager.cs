using KRT.Common;

namespace KRT.Ostrel;

/// <summary>
/// Looks up a date's daily challenge in the built-in manifests. The deal depends only on the date, so all players get the same.
/// </summary>
public class KRTOstrelDailyChallengeManager
{
    protected KRTOstrelDealOptions? activeDailyChallengeDealOption { get; set; }

    protected KRTOstrelDailyChallengesManifest? activeDailyChallengesManifest { get; set; }

    /// <summary>Selects the manifest for these deal options.</summary>
    public virtual void LoadDailyChallengesManifest(KRTOstrelDealOptions? options) { }

    public virtual KRTOstrelDealOptions? GetCurrentDealOptions() => null;

    public virtual KRTDealBase? GetChallengeForDay(DateTime day) => null;

    public KRTOstrelSavedDeal? GetOstrelSavedDealForDay(DateTime day)
    {
        KRTOstrelDealOptions? options = GetCurrentDealOptions();
        if (!ReferenceEquals(options, activeDailyChallengeDealOption))
            LoadDailyChallengesManifest(options);
        if (activeDailyChallengesManifest is not { } manifest)
        {
            KRTLogger.LogError("Null daily challenge manifest.");
            return null;
        }
        // A day before the start date gets the deal of the day equally far after it.
        int days = Math.Abs((day.Date - manifest.GetDailyChallengeStartDate()).Days);
        int index = manifest.dailyChallenges.Count > 0 ? days % manifest.dailyChallenges.Count : -1;
        if (index >= 0)
            return manifest.dailyChallenges[index];
        KRTLogger.LogErrorFormat("Invalid dealIndex: {0}.", index);
        return null;
    }
}
