namespace KRT.UI;

/// <summary>The model of a toggle entry that opens something when toggled.</summary>
public class KRTListViewEntryModelToggleLink : KRTListViewEntryModelToggle
{
    public override Type viewType => typeof(KRTListViewEntryViewToggleLink);
}
