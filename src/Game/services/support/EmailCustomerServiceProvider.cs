using KRT.CustomerService;

namespace Wendrel.CustomerService;

/// <summary>Help by mail for this game.</summary>
public sealed class EmailCustomerServiceProvider : KRTEmailCustomerServiceProvider
{
    public override string GetEmailBody() => RenewServiceDataCenter().RetrieveEmailData();

    protected override string GetReport() => RenewServiceDataCenter().RetrieveReport();

    // Made anew for each report, because features come with the player's level.
    private KRTServiceDataCenter RenewServiceDataCenter()
    {
        serviceDataCenter = new ServiceDataCenter();
        return serviceDataCenter;
    }
}
