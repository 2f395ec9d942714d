/*
 * Keeps the assignment of promos to spots in blxAssignedPromos and handles what the player does
 * with them. AssignBlxAdForTag frees a spot, lets FindPromo pick a promo whose image can be
 * loaded, stores it and triggers CrossPromoAdReady, on which waiting buttons fill themselves. Tray
 * spots take different promos, while a results spot without a tray rotates through the list by
 * currentResultPromoIndex. Impressions advance that index, and clicks are tracked before the
 * promoted game or its store page opens.
 */
using System.Text;
using KRT.Common;
using KRT.Localization;
using KRT.Networking;
using KRT.Timer;
using KRT.UI;

namespace KRT.CrossPromotion;

// Assigns promos to spots, each identified by a tag, and tracks their impressions and taps.
public partial class KRTCrossPromoManager
{
    /// <summary>
    /// A tag that contains "result" in lower case belongs to the results screen; other tags belong
    /// to the tray.
    /// </summary>
    public const string UNKNOWN_APP_ANALYTIC_DESCRIPTION = "Unknown", RESULT_CROSS_PROMO_SPOT_TAG_CONTAINS = "result";

    private const float CLICK_ACTION_COOLDOWN_TIMER = 3;
    private const int DAYS_BEFORE_BADGE = 3;

    /// <summary>
    /// Without a results tray, several result tags can hold the same promo.
    /// </summary>
    private readonly Dictionary<string, KRTCrossPromoSpotData> blxAssignedPromos = [];
    private bool clickActionLock;

    /// <summary>Triggered with a spot's tag when a promo is assigned to it.</summary>
    public KRTEvent<string> CrossPromoAdReady { get; set; } = new();

    public static bool IsAdTagForResultsPromo(string tag) => tag.Contains(RESULT_CROSS_PROMO_SPOT_TAG_CONTAINS, StringComparison.Ordinal);

    /// <summary>
    /// An assignment alone is not enough; the texture must be loaded as well.
    /// </summary>
    public bool IsCrossPromoAdReady(string tag) =>
        blxAssignedPromos.TryGetValue(tag, out KRTCrossPromoSpotData? promo) && promo.image is not null;

    public void PopulateCrossPromoButton(KRTCrossPromoButton button)
    {
        if (IsCrossPromoAdReady(button.crossPromoTag))
            button.SetImageAndTitle(blxAssignedPromos[button.crossPromoTag].image!, blxAssignedPromos[button.crossPromoTag].title);
    }

    public void ReloadCrossPromoAd(string tag)
    {
        // A spot without a ready promo is left alone. A result spot moves on to the next promo
        // here if an impression has advanced the index.
        if (IsCrossPromoAdReady(tag))
            AssignBlxAdForTag(tag);
    }

    /// <summary>
    /// Spots are served in the order of the array, so earlier tags get the promos sorted first.
    /// </summary>
    public void HandleAllImagesCacheCompleted() => Array.ForEach(crossPromoAdTags, AssignBlxAdForTag);

    public void AssignBlxAdForTag(string tag)
    {
        // The old promo is removed before the search so that it counts as free and can be picked
        // again. Its texture is unloaded only if no other spot still shows it.
        if (blxAssignedPromos.Remove(tag, out KRTCrossPromoSpotData? last) && !blxAssignedPromos.ContainsValue(last))
            last.UnloadResources();
        // With no suitable promo, the spot stays empty and no event is raised.
        if (FindPromo(tag) is not { } promo)
            return;
        // Must come before the event, because the buttons look up the assignment while handling
        // it.
        blxAssignedPromos[tag] = promo;
        CrossPromoAdReady.Trigger(tag);
    }

    public void CrossPromoSpotImpression(string tag)
    {
        if (!blxAssignedPromos.TryGetValue(tag, out KRTCrossPromoSpotData? promo))
            return;
        if (IsInternetConnected())
            Track(promo.impressionTracker);
        // The spot keeps its promo for now; the new index takes effect at the next assignment,
        // where FindPromo wraps it at the end of the list.
        if (IsAdTagForResultsPromo(tag))
            currentResultPromoIndex++;
    }

    /// <summary>Opens the promoted game or its store page. Further taps are ignored during a short cooldown.</summary>
    public void CrossPromoAdClick(string tag)
    {
        if (clickActionLock)
            return;
        // A tap on a spot without a promo is still logged, with an empty name.
        string appName = "";
        if (blxAssignedPromos.TryGetValue(tag, out KRTCrossPromoSpotData? promo))
        {
            if (IsInternetConnected())
            {
                Track(promo.clickTracker);
                KRTUtil.TriggerKochavaLink(promo.attributionLink);
            }
            appName = promo.analyticsAppName.Length > 0 ? promo.analyticsAppName : promo.title;
            // A false result means that neither the game nor its store page was opened, so the
            // player gets the network message.
            if (!promo.OpenAppOrNavigateToStorePage())
                KRTUIManager.instance.ShowNetworkNotAvailableMessageBox(null);
        }
        KRTAnalyticsManager.instance.LogEvent(
            AnalyticsServices.FlurryAndTD, IsAdTagForResultsPromo(tag) ? "CP_Results_Tray_Click" : "CP_Tray_Click",
            "placementTag", tag, "appName", appName);
        // The lock ends with the timer or with the next pause or resume, whichever is first.
        clickActionLock = true;
        KRTTimerManager.instance.StartCountdownTimer(CLICK_ACTION_COOLDOWN_TIMER, _ => clickActionLock = false);
    }

    public void TrayOpenImpression()
    {
        Track(blxCrossPromoTrayOpenTracker);
        KRTAnalyticsManager.instance.LogEvent(
            AnalyticsServices.TreasureData, "CP_Tray_Impression", GetCrossPromoTrayAnalyticParameters(isForResults: false));
    }

    public void ResultsTrayOpenImpression() =>
        KRTAnalyticsManager.instance.LogEvent(
            AnalyticsServices.TreasureData, "CP_Results_Tray_Impression", GetCrossPromoTrayAnalyticParameters(isForResults: true));

    /// <summary>
    /// Maps each tag of the requested kind to the promoted game's name. The result is empty if the
    /// BLX tray is not in use or nothing is assigned.
    /// </summary>
    public Dictionary<string, string> GetCrossPromoTrayAnalyticParameters(bool isForResults)
    {
        var parameters = new Dictionary<string, string>();
        if (!ShouldUseBLXTray() || blxAssignedPromos.Count == 0)
            return parameters;
        foreach (var (tag, promo) in blxAssignedPromos)
        {
            if (IsAdTagForResultsPromo(tag) == isForResults)
                parameters[tag] = promo.analyticsAppName.Length > 0 ? promo.analyticsAppName : UNKNOWN_APP_ANALYTIC_DESCRIPTION;
        }
        if (isForResults)
            parameters["cp_animation"] = KRTUIManager.instance.resultsScreenCrossPromoTray?.GetTrayOpenImpressionAnimationType() ?? "None";
        return parameters;
    }

    /// <summary>Whether the "more games" button gets a badge for new promos. Never in the first days after installation.</summary>
    public bool ShouldBadgeCrossPromoTray() => currentTrayBadgeId.Length > 0 && currentTrayBadgeId != lastUsedTrayBadgeId &&
        (KRTDateTime.Now - KRTGameManagerBase.instance.freshInstallDateTime).TotalDays >= DAYS_BEFORE_BADGE;

    public void ClearCrossPromoBadge()
    {
        // Remembering the id hides the badge until a config brings a different one.
        if (currentTrayBadgeId.Length > 0)
            lastUsedTrayBadgeId = currentTrayBadgeId;
    }

    public void TryPopulateAndSendHardcodedBLXLink(string address)
    {
        if (!IsInternetConnected() || address.Length == 0)
            return;
        // The values are encoded because they become part of an address.
        Track(new StringBuilder(address)
            .Replace("[appLanguage]", KRTNetworkingManager.UrlEncode(KRTLocalization.currentLoadedLanguage))
            .Replace("[deviceOsVersion]", KRTNetworkingManager.UrlEncode(KRTUtil.GetDeviceOSVersion()))
            .Replace("[GAID]", KRTNetworkingManager.UrlEncode(KRTUtil.GetDeviceId()))
            .ToString());
    }

    private KRTCrossPromoSpotData? FindPromo(string tag)
    {
        // The list is sorted with low-priority promos last, so those fill spots only when the
        // others are taken or cannot be shown.
        if (!IsAdTagForResultsPromo(tag))
            return trayPromos.Find(promo => IsFree(promo) && CanShow(promo));
        if (resultsScreenTrayEnabled)
        {
            // A results tray shows several promos side by side, so the rotation is not used and
            // starts afresh.
            currentResultPromoIndex = 0;
            return resultPromos.Find(promo => IsFree(promo) && CanShow(promo));
        }
        // Without a results tray, a single spot cycles through the promos.
        if (currentResultPromoIndex < 0 || currentResultPromoIndex >= resultPromos.Count)
            currentResultPromoIndex = 0;
        // Tries each promo once, starting at the current index: with four promos and index 2, the
        // order is 2, 3, 0, 1. An empty list skips the loop, so there is no division by zero.
        for (int i = 0; i < resultPromos.Count; i++)
        {
            int index = (currentResultPromoIndex + i) % resultPromos.Count;
            if (!CanShow(resultPromos[index]))
                continue;
            // Storing the index of the promo found, after any skipped ones, lets the next
            // impression move on from there.
            currentResultPromoIndex = index;
            return resultPromos[index];
        }
        return null;

        bool IsFree(KRTCrossPromoSpotData promo) => !blxAssignedPromos.ContainsValue(promo);

        // Loading the texture is a side effect, so it comes last, after the cheaper checks. A
        // texture that is already loaded is reused, since another spot may be showing it.
        bool CanShow(KRTCrossPromoSpotData promo) =>
            promo.isValid && crossPromoImageCache.IsImageCached(promo.imageUrl) && (promo.image ?? promo.LoadImageTexture()) is not null;
    }
}
