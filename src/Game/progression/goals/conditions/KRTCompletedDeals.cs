using KRT.Common;

namespace KRT.Goals;

/// <summary>The record of the deals that a condition has counted: their encoded orders in one text, as saves keep it.</summary>
internal static class KRTCompletedDeals
{
    private const char COMPLETED_DEALS_DELIMITER = ',';

    /// <summary>False when the deal is in the record already.</summary>
    public static bool TryAdd(ref string record, KRTDealBase? deal)
    {
        string order = deal?.GetEncodedDealOrder() ?? "";
        if (record.Length > 0 && record.Contains(order, StringComparison.Ordinal))
            return false;
        record += record.Length == 0 ? order : COMPLETED_DEALS_DELIMITER + order;
        return true;
    }
}
