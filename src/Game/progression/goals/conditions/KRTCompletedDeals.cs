using KRT.Common;

namespace KRT.Goals;

/// <summary>The record of deals that a goal stat has counted: their encoded deal orders joined in one string, as it is saved.</summary>
internal static class KRTCompletedDeals
{
    private const char COMPLETED_DEALS_DELIMITER = ',';

    /// <summary>Returns false if the deal is already in the record.</summary>
    public static bool TryAdd(ref string record, KRTDealBase? deal)
    {
        string order = deal?.GetEncodedDealOrder() ?? "";
        if (record.Length > 0 && record.Contains(order, StringComparison.Ordinal))
            return false;
        record += record.Length == 0 ? order : COMPLETED_DEALS_DELIMITER + order;
        return true;
    }
}
