namespace KRT.UI;

/// <summary>A row with an icon in a frame; both are hidden for models without one.</summary>
public abstract class KRTListViewEntryViewSettingWithIcon<T> : KRTListViewEntryViewSettingBase<T> where T : KRTListViewEntryModelSettingWithIcon
{
    public KRTHotSwapImage? icon;
}
