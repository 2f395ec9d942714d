using System.Globalization;

namespace KRT.Common;

/// <summary>A promo: a message box that announces backgrounds between two dates.</summary>
public sealed record KRTDynamicContentPromo(
    string promotionId, DateTime minDate, DateTime maxDate, string popupTitle, string popupBody, string popupImageUrl, bool badgeSettings,
    IReadOnlyList<int> targetBackgroundIds)
{
    /// <summary>Returns null when the id is missing or a date is invalid.</summary>
    public static KRTDynamicContentPromo? CreateFromJson(KRTDynamicContentJsonPromo argJson, KRTWebImageCache argCache)
    {
        if (string.IsNullOrEmpty(argJson.promoId) ||
            !DateTime.TryParse(argJson.popupMinDate, CultureInfo.InvariantCulture, out DateTime min) ||
            !DateTime.TryParse(argJson.popupMaxDate, CultureInfo.InvariantCulture, out DateTime max))
            return null;
        argJson.CacheRequiredImages(argCache);
        return new KRTDynamicContentPromo(
            argJson.promoId, min, max, argJson.popupTitle ?? "", argJson.popupBody ?? "", argJson.popupImage ?? "",
            argJson.badgeSettings, argJson.targetBackgrounds ?? []);
    }
}
