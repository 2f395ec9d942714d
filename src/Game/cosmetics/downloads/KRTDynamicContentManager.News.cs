using KRT.Localization;
using KRT.UI;
using Page = KRT.UI.KRTCustomizePickerController.CustomizationPage;
using Type = KRT.UI.KRTCustomizePickerController.CustomizationType;

namespace KRT.Common;

// The promos and badges that announce new backgrounds.
public partial class KRTDynamicContentManager
{
    private const int NUM_REMEMBERED_PROMOS = 10;

    /// <summary>Shows the first promo that is due and has not been seen. Returns whether one was shown.</summary>
    public virtual bool AttemptToShowDlcPromo()
    {
        DateTime now = KRTDateTime.Now;
        if (promos.Find(promo => IsDue(promo, now)) is not { } promo)
            return false;
        KRTUIManager ui = KRTUIManager.instance;
        seenPromos.Add(promo.promotionId);
        if (seenPromos.Count > NUM_REMEMBERED_PROMOS)
            seenPromos.RemoveAt(0);
        ui.ShowMessageBox(ui.CreateMessageBox()
            .SetTitle(promo.popupTitle).SetMainText(promo.popupBody)
            .SetImage(PhotoFile.Load<Sprite>(dlcImageCache.GetFilepathForUrl(promo.popupImageUrl)))
            .SetButton1(KRTLocalization.Get(LocKey.KRT.MAYBE_LATER), () => Postpone(promo), KRTMessageBoxController.ButtonColor.Grey)
            .SetButton2(
                KRTLocalization.Get(LocKey.KRT.CUSTOMIZE),
                () => ui.ShowThemesPickerMenu(Page.BasicCustomization, Type.Backgrounds)?.ScrollToItemWithId(promo.targetBackgroundIds[0]),
                KRTMessageBoxController.ButtonColor.Blue));
        return true;
    }

    /// <summary>
    /// A listener for <see cref="KRTCustomizePickerController.onCustomizationPageWillDisplay"/>. While there are new backgrounds it badges
    /// their tab, and scrolls to the first one when that tab opens.
    /// </summary>
    public virtual void HandleCustomizationPageWillBeViewed(KRTCustomizePickerController argPicker, Type argType)
    {
        if (!hasNewBackgrounds)
            return;
        argPicker.SetBadgeVisibleOnTab(Type.Backgrounds, argType != Type.Backgrounds);
        if (argType != Type.Backgrounds)
            return;
        argPicker.ScrollToItemWithId(newBgIds[0]);
        newBgIds.Clear();
        onNewItemsChanged.Trigger();
    }

    private bool IsDue(KRTDynamicContentPromo promo, DateTime now) =>
        now >= promo.minDate && now <= promo.maxDate && promo.targetBackgroundIds.Count > 0 && !seenPromos.Contains(promo.promotionId) &&
        dlcImageCache.IsImageCached(promo.popupImageUrl) &&
        promo.targetBackgroundIds.All(id => dynamicBackgrounds.Exists(background => background.UniqueId == id && background.IsActive));

    private void Postpone(KRTDynamicContentPromo promo)
    {
        if (!promo.badgeSettings)
            return;
        newBgIds.AddRange(promo.targetBackgroundIds);
        onNewItemsChanged.Trigger();
    }
}
