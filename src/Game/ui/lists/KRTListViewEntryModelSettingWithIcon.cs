namespace KRT.UI;

/// <summary>A row that may have an icon.</summary>
public abstract class KRTListViewEntryModelSettingWithIcon : KRTListViewEntryModelSettingBase
{
    /// <summary>The place in the row's bank of icons, or -1.</summary>
    public int iconImageIndex = -1;
}
