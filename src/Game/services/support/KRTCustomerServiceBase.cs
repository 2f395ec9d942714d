using KRT.Common;

namespace KRT.CustomerService;

/// <summary>A way for the player to ask for help.</summary>
public abstract class KRTCustomerServiceBase : Component
{
    /// <summary>How many answers wait for the player.</summary>
    public KRTEvent<int> customerServiceResponseReceived { get; set; } = new();

    /// <summary>The player has read the answers.</summary>
    public KRTEvent viewedResponse { get; set; } = new();

    public KRTServiceDataCenter? serviceDataCenter { get; protected set; }

    public abstract void ShowFaqs();

    public abstract void ShowFaqSection(string section);

    public abstract bool HasFaqs();

    public abstract void ContactUs();

    public abstract void ReceivedCustomerServiceResponseNotification(int messageCount);

    public abstract void ViewedResponse();

    protected void InvokeViewedResponse() => viewedResponse.Trigger();
}
