namespace KRT.Common;

/// <summary>
/// Describes a requested deal. Depending on the type, the info is a game id, "Today" or a date; it is empty when any deal of the type will
/// do.
/// </summary>
public readonly record struct KRTDealDescription(KRTDealBase.Type dealType, string dealInfo)
{
    /// <summary>Combines several descriptions into one that satisfies them all; if they conflict, the first wins.</summary>
    public static KRTDealDescription GetCombinedDealDescription(IReadOnlyList<KRTDealDescription> descriptions)
    {
        IReadOnlyList<KRTDealDescription> left = descriptions.Count > 1
            ? [.. descriptions.Where(d => d.dealType is not (KRTDealBase.Type.Invalid or KRTDealBase.Type.Random))]
            : descriptions;
        if (left.Count == 0)
            return new KRTDealDescription(KRTDealBase.Type.Invalid, "");
        if (left.Any(d => d.dealType != left[0].dealType))
        {
            KRTLogger.LogError(
                "The stats for this goal have conflicting deal requirements. Make sure its configured properly. " +
                "- Dealing based on first description.");
            return left[0];
        }
        foreach (KRTDealDescription description in left)
        {
            if (!string.IsNullOrEmpty(description.dealInfo))
                return description;
        }
        return left[0];
    }
}
