namespace KRT.Common;

/// <summary>
/// A wish for a deal of some kind. The info is a game id, "Today" or a date, by kind; empty when any deal of the kind will do.
/// </summary>
public readonly record struct KRTDealDescription(KRTDealBase.Type dealType, string dealInfo)
{
    /// <summary>The one deal that serves several wishes; when they contradict each other, the first wins.</summary>
    public static KRTDealDescription GetCombinedDealDescription(IReadOnlyList<KRTDealDescription> descriptions)
    {
        IReadOnlyList<KRTDealDescription> left = descriptions.Count > 1
            ? [.. descriptions.Where(d => d.dealType is not (KRTDealBase.Type.Invalid or KRTDealBase.Type.Random))]
            : descriptions;
        if (left.Count == 0)
            return new KRTDealDescription(KRTDealBase.Type.Invalid, "");
        if (left.Any(d => d.dealType != left[0].dealType))
        {
            KRTLogger.LogError("The stats for this goal have conflicting deal requirements. Make sure its configured properly. - Dealing based on first description.");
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
