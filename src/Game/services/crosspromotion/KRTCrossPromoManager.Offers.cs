/*
 * Chooses a GetX offer for a date and shows it in a message box. DisplayGetXPromotionForDate takes
 * the first active offer that passes ShouldGetXPromoBeDisplayed and hands it to DisplayGetXPromo.
 * That method loads the picture, opens the box, reports the impression and records the offer in
 * seenGetXOrdered, which keeps it from being chosen again.
 */
using KRT.Common;
using KRT.Localization;
using KRT.Networking;
using KRT.UI;

namespace KRT.CrossPromotion;

// GetX promos: a message box that offers another game, shown once per promo.
public partial class KRTCrossPromoManager
{
    private const string GAME_NAME = "<!GameName!>";

    /// <summary>Returns whether a promo was shown.</summary>
    public bool DisplayGetXPromotionForDate(DateTime date) =>
        IsInternetConnected() && GetValidGetXPromoForDate(date) is { } offer && DisplayGetXPromo(offer);

    /// <summary>
    /// Offers are tried in the order of the config, and none is found before the config has been
    /// read.
    /// </summary>
    public KRTCrossPromoGetXData? GetValidGetXPromoForDate(DateTime date) =>
        cpxBurstConfigured ? activeGetX.Find(offer => ShouldGetXPromoBeDisplayed(offer, date)) : null;

    /// <summary>
    /// Only calendar days are compared, both ends included: an offer starting at 18:00 already
    /// shows that morning.
    /// </summary>
    public bool ShouldGetXPromoBeDisplayed(KRTCrossPromoGetXData? offer, DateTime date) =>
        offer is { isValid: true } && offer.startDate.Date <= date.Date && date.Date <= offer.endDate.Date &&
        crossPromoImageCache.IsImageCached(offer.imageUrl) && !offer.GetIsGetXPromoInstalled() && !seenGetXOrdered.Contains(offer.id);

    public bool DisplayGetXPromo(KRTCrossPromoGetXData offer)
    {
        // The picture can fail to load although it is cached. It is then requested again and the
        // offer stays unseen, so a later call can show it.
        if (offer.LoadImageTexture() is not { } picture)
        {
            crossPromoImageCache.CacheImage(offer.imageUrl, KRTNetworkingManager.DEFAULT_TIME_OUT_SECONDS, null);
            return false;
        }
        KRTUIManager ui = KRTUIManager.instance;
        // The texture has to stay loaded while the box is open, so it is unloaded only on
        // dismissal.
        ui.ShowMessageBox(ui.CreateMessageBox()
            .SetTitle(GetXPromoTextReplace(offer.title))
            .SetMainText(GetXPromoTextReplace(offer.description))
            .SetImage(new Sprite(picture))
            .SetButton1(
                GetXPromoTextReplace(Or(offer.cancelButtonLabel, LocKey.KRT.NO_THANKS)), () => Track(offer.dismissTracker),
                KRTMessageBoxController.ButtonColor.Grey)
            .SetButton2(
                GetXPromoTextReplace(Or(offer.getButtonLabel, LocKey.KRT.PLAY_NOW)), Accept, KRTMessageBoxController.ButtonColor.Blue)
            .SetOnDismissedAction(offer.UnloadResources));
        Report("CP_Prompt");
        Track(offer.impressionTracker);
        // Showing the offer is enough to mark it, whichever button is pressed.
        MarkGetXPromoAsSeen(offer);
        return true;

        void Accept()
        {
            // Tracking and attribution are sent before the player leaves for the store.
            Track(offer.clickTracker);
            KRTUtil.TriggerKochavaLink(offer.attributionLink);
            Report("CP_Prompt_TryNow");
            offer.NavigateToStorePage();
        }

        void Report(string name) =>
            KRTAnalyticsManager.instance.LogEvent(AnalyticsServices.FlurryAndTD, name, "appName", offer.analyticsAppName);

        // The server's label wins, and the game's own localized text fills in for an empty one.
        static string Or(string label, LocKey.KRT otherwise) => label.Length > 0 ? label : KRTLocalization.Get(otherwise);
    }

    /// <summary>Replaces the game name placeholder with this game's title.</summary>
    public static string GetXPromoTextReplace(string text) =>
        text.Replace(GAME_NAME, KRTGameManagerBase.instance.GetAppTitle(), StringComparison.Ordinal);

    public void MarkGetXPromoAsSeen(KRTCrossPromoGetXData offer)
    {
        if (!cpxBurstConfigured)
            return;
        seenGetXOrdered.Add(offer.id);
        // The oldest id is at the front. One is added per call, so removing one keeps the list
        // within its limit.
        if (seenGetXOrdered.Count > MAX_SEEN_X_HISTORY)
            seenGetXOrdered.RemoveAt(0);
    }

    /// <summary>
    /// An empty address means the promo has no tracker. The response is not looked at.
    /// </summary>
    private static void Track(string address)
    {
        if (address.Length > 0)
            KRTNetworkingManager.ExecuteAsyncBrackenloftRESTRequest(KRTRESTMethod.GET, address, "", null, null);
    }
}
