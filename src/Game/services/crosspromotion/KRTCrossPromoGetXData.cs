/*
 * Adds an offer's dates, labels and validity to the common promo data. The constructor sets the id
 * only if the required fields are filled and both dates can be read, and isValid just tests that
 * id. HasSignificantDifference lets the manager compare an active offer with the same one in a
 * newer config.
 */
using System.Globalization;
using KRT.Common;

namespace KRT.CrossPromotion;

/// <summary>A GetX promo: an offer to try another game, valid between two dates. An incomplete one has no id and is invalid.</summary>
public sealed class KRTCrossPromoGetXData : KRTCrossPromoData
{
    /// <summary>
    /// The same object as the base class's Source, kept with its own type to reach the GetX fields.
    /// </summary>
    private readonly KRTCrossPromoConfig.GetXPromoJsonObject _source;

    public KRTCrossPromoGetXData(KRTCrossPromoConfig.GetXPromoJsonObject source, KRTWebImageCache? images)
        : base(source, source.bundleId, images)
    {
        _source = source;
        // The package name is not required; an offer without one never counts as installed.
        bool isComplete = AreFilled(
            source.getXId, source.titleText, source.descriptionText, source.startDate, source.endDate, source.imageUrl,
            source.kochavaAttribution, source.analyticsAppName, source.androidStoreUrl);
        // The id and the dates are set together, so a valid offer has usable dates.
        if (isComplete && TryRead(source.startDate, out DateTime start) && TryRead(source.endDate, out DateTime end))
            (id, startDate, endDate) = (source.getXId!, start, end);
    }

    public string id { get; } = "";

    public bool isValid => id.Length > 0;

    public DateTime startDate { get; }

    public DateTime endDate { get; }

    public string description => _source.descriptionText ?? "";

    public string getButtonLabel => _source.getButtonLabel ?? "";

    public string cancelButtonLabel => _source.cancelButtonLabel ?? "";

    public string dismissTracker => _source.blxDismissTracker ?? "";

    public bool GetIsGetXPromoInstalled() => isInstalled;

    public void NavigateToStorePage() => KRTUtil.OpenURL(androidStoreUrl);

    /// <summary>Ignores the signature fields, which change with every server response.</summary>
    public bool HasSignificantDifference(KRTCrossPromoGetXData? other) =>
        other is null || !GetSignificantValues().SequenceEqual(other.GetSignificantValues());

    /// <summary>
    /// Both sides list their values in the same order, so they can be compared pairwise. Null
    /// becomes empty, which makes a missing field equal to an empty one.
    /// </summary>
    private object[] GetSignificantValues() =>
    [
        id, analyticsAppName, title, description, startDate, endDate, imageUrl, getButtonLabel, cancelButtonLabel, androidBundleId,
        impressionTracker, dismissTracker, clickTracker, attributionLink, iOSStoreId, _source.iOsAppUrl ?? "", androidStoreUrl,
        _source.specialTags ?? "", _source.skVersion ?? "", _source.skAdNetworkIdentifier ?? "", _source.skiTunesItemIdentifier ?? "",
        _source.skAdNetworkSourceAppIdentifier ?? "",
    ];

    /// <summary>
    /// The invariant culture keeps the device's language from changing the result: 03/04/2030 is
    /// read as 4 March everywhere.
    /// </summary>
    private static bool TryRead(string? text, out DateTime date) =>
        DateTime.TryParse(text, CultureInfo.InvariantCulture, DateTimeStyles.None, out date);
}
