namespace KRT.CustomerService;

/// <summary>One line of the report. Its value is read when the report is made.</summary>
public readonly record struct KRTServiceData(string title, DeliveryLocation deliveryLocation, Func<string?>? collectEntry)
{
    /// <summary>Empty when it cannot be read: a report that lacks a line is better than none.</summary>
    public string entryData
    {
        get
        {
            try
            {
                return collectEntry?.Invoke() ?? "";
            }
            catch (Exception e)
            {
                Log.Warning($"The report lacks '{title}': {e.Message}");
                return "";
            }
        }
    }
}
