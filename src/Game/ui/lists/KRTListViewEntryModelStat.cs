namespace KRT.UI;

/// <summary>The model of a statistic entry: a name and a value.</summary>
public class KRTListViewEntryModelStat : KRTListViewEntryModelSettingBase
{
    public Func<string>? stat;

    public override Type viewType => typeof(KRTListViewEntryViewStat);
}
