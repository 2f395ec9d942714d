namespace KRT.UI;

/// <summary>The heading of a section, which reaches to the next heading.</summary>
public class KRTListViewEntryModelHeader : KRTListViewEntryModelBase
{
    public string header = "";
    public bool isCollapsed;
    public bool isCollapsible = true;

    /// <summary>Gets the new state.</summary>
    public Action<bool>? collapsibleStatusChanged;

    public override Type viewType => typeof(KRTListViewEntryViewHeader);
}
