namespace KRT.UI;

/// <summary>The model of a toggle entry, shown as a switch or a radio button.</summary>
public class KRTListViewEntryModelToggle : KRTListViewEntryModelSettingWithIcon
{
    public Func<bool>? getCheckBoxValue;
    public Action<bool>? setCheckBoxValue;
    public bool displayAsRadioButton;

    public override Type viewType => typeof(KRTListViewEntryViewToggle);

    public override bool interactable => true;
}
