namespace KRT.UI;

/// <summary>A link row, which opens something when tapped.</summary>
public class KRTListViewEntryViewLink : KRTListViewEntryViewSettingWithIcon<KRTListViewEntryModelLink>;
