namespace KRT.UI;

/// <summary>A switch that opens something when it is turned.</summary>
public class KRTListViewEntryModelToggleLink : KRTListViewEntryModelToggle
{
    public override Type viewType => typeof(KRTListViewEntryViewToggleLink);
}
