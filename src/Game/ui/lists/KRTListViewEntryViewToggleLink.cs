namespace KRT.UI;

/// <summary>A switch that opens something when it is turned.</summary>
public class KRTListViewEntryViewToggleLink : KRTListViewEntryViewToggle;
