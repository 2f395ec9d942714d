using KRT.UI;

namespace KRT.CustomerService;

/// <summary>One layout of the support report view.</summary>
public class KRTSupportReportElements : KRTMultiLayoutElementBase
{
    public KRTTextButton closeButton = null!, copyButton = null!;
}
