using KRT.Common;
using KRT.Localization;
using KRT.UI;

namespace KRT.CustomerService;

/// <summary>Customer service by email. The user's own mail program composes it, so nothing is sent that they have not seen.</summary>
public abstract class KRTEmailCustomerServiceProvider : KRTCustomerServiceBase
{
    private const string SUBJECT = "~Brackenloft Player Support~";

    public override void ShowFaqs() { }

    public override void ShowFaqSection(string section) { }

    public override bool HasFaqs() => false;

    /// <summary>
    /// Opens an email that contains the support report. If the system rejects so long a mail, the report goes to the clipboard and a short
    /// mail asks the player to paste it. Without a mail program a message box shows the address, and without a support address the report
    /// can only be copied.
    /// </summary>
    public override void ContactUs()
    {
        string address = KRTServiceSettings.current.addresses.supportMail;
        if (address.Length == 0)
        {
            KRTSupportReportController.Show(GetReport());
            return;
        }
        string body = GetEmailBody();
        if (KRTUtil.OpenEmail(address, SUBJECT, body))
            return;
        Engine.Host.Platform.CopyText(body);
        if (!KRTUtil.OpenEmail(address, SUBJECT, KRTLocalization.Get(LocKey.KRT.SEND_MAIL_PASTE)))
            ShowWhereToSend(address);
    }

    public override void ReceivedCustomerServiceResponseNotification(int messageCount) { }

    public override void ViewedResponse() { }

    public virtual string GetEmailBody() => serviceDataCenter?.RetrieveEmailData() ?? "";

    /// <summary>The support report alone, without the email's other text.</summary>
    protected abstract string GetReport();

    private static void ShowWhereToSend(string address)
    {
        KRTUIManager ui = KRTUIManager.instance;
        ui.ShowMessageBox(ui.CreateMessageBox()
            .SetTitle(KRTLocalization.Get(LocKey.KRT.SEND_MAIL_CHOOSER_TITLE))
            .SetMainText(KRTLocalization.Get(LocKey.KRT.SEND_MAIL_BY_HAND, address))
            .SetButton1(KRTLocalization.Get(LocKey.KRT.OK), null, KRTMessageBoxController.ButtonColor.Blue)
            .SetButton2Active(false));
    }
}
