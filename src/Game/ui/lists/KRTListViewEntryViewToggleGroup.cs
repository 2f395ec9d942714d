namespace KRT.UI;

/// <summary>A row with two or three choices.</summary>
public class KRTListViewEntryViewToggleGroup : KRTListViewEntryViewSettingBase<KRTListViewEntryModelToggleGroup>
{
    public KRTToggleGroup toggleGroup = null!;
}
