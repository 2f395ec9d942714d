using KRT.CustomerService;

namespace Wendrel.CustomerService;

/// <summary>This game's customer service by email.</summary>
public sealed class EmailCustomerServiceProvider : KRTEmailCustomerServiceProvider
{
    public override string GetEmailBody() => RenewServiceDataCenter().RetrieveEmailData();

    protected override string GetReport() => RenewServiceDataCenter().RetrieveReport();

    // Recreated for each report, because its entries depend on the features unlocked by the player's level.
    private KRTServiceDataCenter RenewServiceDataCenter()
    {
        serviceDataCenter = new ServiceDataCenter();
        return serviceDataCenter;
    }
}
