namespace KRT.UI;

/// <summary>The model of a toggle group entry with two or three options.</summary>
public class KRTListViewEntryModelToggleGroup : KRTListViewEntryModelSettingWithIcon
{
    public List<string> multiSelectionOptions = [];
    public Func<int>? getSelection;
    public Action<int>? setSelection;

    public override Type viewType => typeof(KRTListViewEntryViewToggleGroup);
}
