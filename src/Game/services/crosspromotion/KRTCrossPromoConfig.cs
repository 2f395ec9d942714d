namespace KRT.CrossPromotion;

/// <summary>What the promotion network answers, as JSON. Names are those of its members; what is missing is empty.</summary>
public sealed record KRTCrossPromoConfig
{
    public string? validationId { get; init; }

    public GetXPromoJsonObject?[]? getx { get; init; }

    public TrayJsonObject? tray { get; init; }

    public ResultsJsonObject? resultscreen { get; init; }

    /// <summary>The offer records without the empty ones.</summary>
    public IEnumerable<GetXPromoJsonObject> GetOffers() => (getx ?? []).OfType<GetXPromoJsonObject>();

    public sealed record TrayJsonObject(string? badgeId, string? blxTrayOpenTracker, SpotPromoJsonObject?[]? promotions);

    public sealed record ResultsJsonObject(string? resetIndexId, SpotPromoJsonObject?[]? promotions);

    /// <summary>What every promotion has.</summary>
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

    /// <summary>A place in a tray.</summary>
    public sealed record SpotPromoJsonObject : PromoJsonObject
    {
        public string? androidBundleId { get; init; }

        public string? androidAppUrl { get; init; }

        public bool clientSortWhenInstalled { get; init; }
    }

    /// <summary>An offer that fills a box.</summary>
    public sealed record GetXPromoJsonObject : PromoJsonObject
    {
        public string? getXId { get; init; }

        public string? descriptionText { get; init; }

        public string? startDate { get; init; }

        public string? endDate { get; init; }

        public string? getButtonLabel { get; init; }

        public string? cancelButtonLabel { get; init; }

        /// <summary>The program on Android.</summary>
        public string? bundleId { get; init; }

        public string? blxDismissTracker { get; init; }

        public string? specialTags { get; init; }
    }
}
