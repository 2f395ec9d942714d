using KRT.Common;
using KRT.Localization;
using KRT.UI;

namespace KRT.CustomerService;

/// <summary>Help by mail, written in the person's own program: nothing is sent that they have not seen.</summary>
public abstract class KRTEmailCustomerServiceProvider : KRTCustomerServiceBase
{
    private const string SUBJECT = "~Brackenloft Player Support~";

    public override void ShowFaqs() { }

    public override void ShowFaqSection(string section) { }

    public override bool HasFaqs() => false;

    /// <summary>
    /// Opens a mail with the report in it. A system that takes only short mails gets one to paste the report into, and where there
    /// is no mail program the player is told where to send it. Without a support address the report is only shown.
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
        Engine.Surroundings.Platform.CopyText(body);
        if (!KRTUtil.OpenEmail(address, SUBJECT, KRTLocalization.Get(LocKey.KRT.SEND_MAIL_PASTE)))
            ShowWhereToSend(address);
    }

    public override void ReceivedCustomerServiceResponseNotification(int messageCount) { }

    public override void ViewedResponse() { }

    public virtual string GetEmailBody() => serviceDataCenter?.RetrieveEmailData() ?? "";

    /// <summary>The report alone, without the words of the mail.</summary>
    protected abstract string GetReport();

    private static void ShowWhereToSend(string address)
    {
        if (KRTUIManager.instance is not { } ui)
            return;
        ui.ShowMessageBox(ui.CreateMessageBox()
            .SetTitle(KRTLocalization.Get(LocKey.KRT.SEND_MAIL_CHOOSER_TITLE))
            .SetMainText(KRTLocalization.Get(LocKey.KRT.SEND_MAIL_BY_HAND, address))
            .SetButton1(KRTLocalization.Get(LocKey.KRT.OK), null, KRTMessageBoxController.ButtonColor.Blue)
            .SetButton2Active(false));
    }
}
