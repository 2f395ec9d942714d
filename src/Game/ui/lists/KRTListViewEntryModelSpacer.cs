namespace KRT.UI;

/// <summary>Free room between rows.</summary>
public class KRTListViewEntryModelSpacer : KRTListViewEntryModelBase
{
    public override Type viewType => typeof(KRTListViewEntryViewSpacer);
}
