namespace KRT.UI;

/// <summary>A statistic row: a name and a value.</summary>
public class KRTListViewEntryViewStat : KRTListViewEntryViewSettingBase<KRTListViewEntryModelStat>
{
    public Label statLabel = null!;

    public override void PopulateWithData(KRTListViewEntryModelBase argModel)
    {
        base.PopulateWithData(argModel);
        statLabel.Text = dataModel?.stat?.Invoke() ?? "";
    }
}
