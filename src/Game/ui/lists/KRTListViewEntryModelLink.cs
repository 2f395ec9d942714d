namespace KRT.UI;

/// <summary>The model of a link entry, which opens something when tapped.</summary>
public class KRTListViewEntryModelLink : KRTListViewEntryModelSettingWithIcon
{
    public override Type viewType => typeof(KRTListViewEntryViewLink);

    public override bool interactable => true;
}
