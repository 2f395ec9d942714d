namespace KRT.UI;

/// <summary>The model of an entry with a name and an optional description.</summary>
public abstract class KRTListViewEntryModelSettingBase : KRTListViewEntryModelBase
{
    public string name = "";
    public string? description;
    public Action? onSelected;
    public Action? onLongPressed;

    /// <summary>Whether the row itself can be tapped.</summary>
    public virtual bool interactable => false;
}
