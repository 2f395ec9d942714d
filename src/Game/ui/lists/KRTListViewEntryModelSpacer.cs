namespace KRT.UI;

/// <summary>The model of a spacer between entries.</summary>
public class KRTListViewEntryModelSpacer : KRTListViewEntryModelBase
{
    public override Type viewType => typeof(KRTListViewEntryViewSpacer);
}
