namespace KRT.UI;

/// <summary>Free room.</summary>
public class KRTListViewEntryViewSpacer : KRTListViewEntryViewBase<KRTListViewEntryModelSpacer>;
