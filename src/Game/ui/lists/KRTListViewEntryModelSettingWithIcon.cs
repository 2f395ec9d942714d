namespace KRT.UI;

/// <summary>The model of an entry with an optional icon.</summary>
public abstract class KRTListViewEntryModelSettingWithIcon : KRTListViewEntryModelSettingBase
{
    /// <summary>The index in the row's icon bank, or -1 for no icon.</summary>
    public int iconImageIndex = -1;
}
