using KRT.CustomerService;

namespace Wendrel.CustomerService;

/// <summary>Help by mail for this game.</summary>
public sealed class EmailCustomerServiceProvider : KRTEmailCustomerServiceProvider
{
    /// <summary>Made anew for each mail, because features come with the player's level.</summary>
    public override string GetEmailBody()
    {
        serviceDataCenter = new ServiceDataCenter();
        return serviceDataCenter.RetrieveEmailData();
    }
}
