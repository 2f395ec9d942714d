namespace KRT.UI;

/// <summary>A name and a value.</summary>
public class KRTListViewEntryModelStat : KRTListViewEntryModelSettingBase
{
    public Func<string>? stat;

    public override Type viewType => typeof(KRTListViewEntryViewStat);
}
