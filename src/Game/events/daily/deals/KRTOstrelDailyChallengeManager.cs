using KRT.Common;

namespace KRT.Ostrel;

/// <summary>Finds the deal of a date in the built-in lists. The date alone decides, so everybody plays the same.</summary>
public class KRTOstrelDailyChallengeManager
{
    protected KRTOstrelDealOptions? activeDailyChallengeDealOption { get; set; }

    protected KRTOstrelDailyChallengesManifest? activeDailyChallengesManifest { get; set; }

    /// <summary>Chooses the list for these rules.</summary>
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
        // Days before the first mirror those after it.
        int days = Math.Abs((day.Date - manifest.GetDailyChallengeStartDate()).Days);
        int index = manifest.dailyChallenges.Count > 0 ? days % manifest.dailyChallenges.Count : -1;
        if (index >= 0)
            return manifest.dailyChallenges[index];
        KRTLogger.LogErrorFormat("Invalid dealIndex: {0}.", index);
        return null;
    }
}
