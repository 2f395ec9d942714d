namespace KRT.UI;

/// <summary>A toggle row that opens something when toggled.</summary>
public class KRTListViewEntryViewToggleLink : KRTListViewEntryViewToggle;
