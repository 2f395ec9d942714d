using KRT.Common;

namespace KRT.CustomerService;

/// <summary>The base class of customer service providers, through which the player asks for help.</summary>
public abstract class KRTCustomerServiceBase : Component
{
    /// <summary>Triggered with the number of unread responses.</summary>
    public KRTEvent<int> customerServiceResponseReceived { get; set; } = new();

    /// <summary>Triggered when the player has read the responses.</summary>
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
