namespace KRT.CrossPromotion;

/// <summary>The JSON config from the cross-promotion server. The member names match its keys; missing values are null.</summary>
public sealed record KRTCrossPromoConfig
{
    public string? validationId { get; init; }

    public GetXPromoJsonObject?[]? getx { get; init; }

    public TrayJsonObject? tray { get; init; }

    public ResultsJsonObject? resultscreen { get; init; }

    /// <summary>The GetX promos (offers), without null entries.</summary>
    public IEnumerable<GetXPromoJsonObject> GetOffers() => (getx ?? []).OfType<GetXPromoJsonObject>();

    public sealed record TrayJsonObject(string? badgeId, string? blxTrayOpenTracker, SpotPromoJsonObject?[]? promotions);

    public sealed record ResultsJsonObject(string? resetIndexId, SpotPromoJsonObject?[]? promotions);

    /// <summary>The fields common to all promos.</summary>
    public abstract record PromoJsonObject
    {
        public string? titleText { get; init; }

        public string? imageUrl { get; init; }

        public string? androidStoreUrl { get; init; }

        public string? iOsStoreId { get; init; }

        public string? iOsAppUrl { get; init; }

        public string? kochavaAttribution { get; init; }

        public string? blxImpressionTracker { get; init; }

        public string? blxClickTracker { get; init; }

        public string? analyticsAppName { get; init; }

        public string? skVersion { get; init; }

        public string? skAdNetworkIdentifier { get; init; }

        public string? skAdNetworkCampaignId { get; init; }

        public string? skiTunesItemIdentifier { get; init; }

        public string? skAdNetworkNonce { get; init; }

        public string? skAdNetworkSourceAppIdentifier { get; init; }

        public string? skAdNetworkTimestamp { get; init; }

        public string? skAdNetworkAttributionSignature { get; init; }
    }

    /// <summary>A promo for a spot in a tray.</summary>
    public sealed record SpotPromoJsonObject : PromoJsonObject
    {
        public string? androidBundleId { get; init; }

        public string? androidAppUrl { get; init; }

        public bool clientSortWhenInstalled { get; init; }
    }

    /// <summary>A GetX promo: an offer shown in a message box.</summary>
    public sealed record GetXPromoJsonObject : PromoJsonObject
    {
        public string? getXId { get; init; }

        public string? descriptionText { get; init; }

        public string? startDate { get; init; }

        public string? endDate { get; init; }

        public string? getButtonLabel { get; init; }

        public string? cancelButtonLabel { get; init; }

        /// <summary>The promoted app's Android package name.</summary>
        public string? bundleId { get; init; }

        public string? blxDismissTracker { get; init; }

        public string? specialTags { get; init; }
    }
}
