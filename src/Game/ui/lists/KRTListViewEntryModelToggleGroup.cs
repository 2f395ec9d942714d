namespace KRT.UI;

/// <summary>A row with two or three choices.</summary>
public class KRTListViewEntryModelToggleGroup : KRTListViewEntryModelSettingWithIcon
{
    public List<string> multiSelectionOptions = [];
    public Func<int>? getSelection;
    public Action<int>? setSelection;

    public override Type viewType => typeof(KRTListViewEntryViewToggleGroup);
}
