namespace KRT.UI;

/// <summary>A row that leads somewhere.</summary>
public class KRTListViewEntryViewLink : KRTListViewEntryViewSettingWithIcon<KRTListViewEntryModelLink>;
