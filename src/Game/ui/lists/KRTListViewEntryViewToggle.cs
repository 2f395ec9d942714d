namespace KRT.UI;

/// <summary>A row with a switch and a radio button, of which the model shows one.</summary>
public class KRTListViewEntryViewToggle : KRTListViewEntryViewSettingWithIcon<KRTListViewEntryModelToggle>
{
    public Toggle checkBox = null!;
    public Toggle radioCheckBox = null!;
}
