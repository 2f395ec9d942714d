namespace KRT.UI;

/// <summary>The model of a header entry. Its section extends to the next header.</summary>
public class KRTListViewEntryModelHeader : KRTListViewEntryModelBase
{
    public string header = "";
    public bool isCollapsed;
    public bool isCollapsible = true;

    /// <summary>Receives the new collapsed state.</summary>
    public Action<bool>? collapsibleStatusChanged;

    public override Type viewType => typeof(KRTListViewEntryViewHeader);
}
