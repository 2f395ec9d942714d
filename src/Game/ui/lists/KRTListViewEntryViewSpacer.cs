namespace KRT.UI;

/// <summary>An empty spacer row.</summary>
public class KRTListViewEntryViewSpacer : KRTListViewEntryViewBase<KRTListViewEntryModelSpacer>;
