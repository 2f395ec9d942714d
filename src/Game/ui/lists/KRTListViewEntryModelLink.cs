namespace KRT.UI;

/// <summary>A row that leads somewhere.</summary>
public class KRTListViewEntryModelLink : KRTListViewEntryModelSettingWithIcon
{
    public override Type viewType => typeof(KRTListViewEntryViewLink);

    public override bool interactable => true;
}
