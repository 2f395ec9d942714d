namespace KRT.CustomerService;

/// <summary>One entry of the support report. Its value is read when the report is generated.</summary>
public readonly record struct KRTServiceData(string title, DeliveryLocation deliveryLocation, Func<string?>? collectEntry)
{
    /// <summary>Empty if reading it throws an exception, so that one failing entry does not prevent the report.</summary>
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
