namespace KRT.UI;

/// <summary>A row with a switch, or with a radio button.</summary>
public class KRTListViewEntryModelToggle : KRTListViewEntryModelSettingWithIcon
{
    public Func<bool>? getCheckBoxValue;
    public Action<bool>? setCheckBoxValue;
    public bool displayAsRadioButton;

    public override Type viewType => typeof(KRTListViewEntryViewToggle);

    public override bool interactable => true;
}
