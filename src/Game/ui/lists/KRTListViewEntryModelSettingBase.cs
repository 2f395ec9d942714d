namespace KRT.UI;

/// <summary>A row with a name, and maybe a line that explains it.</summary>
public abstract class KRTListViewEntryModelSettingBase : KRTListViewEntryModelBase
{
    public string name = "";
    public string? description;
    public Action? onSelected;
    public Action? onLongPressed;

    /// <summary>Whether the row itself can be clicked.</summary>
    public virtual bool interactable => false;
}
