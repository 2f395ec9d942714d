namespace KRT.UI;

// What the owner of a menu may ask of its rows, by their ids.
public partial class KRTListViewController
{
    /// <summary>Fills every row anew from its model.</summary>
    public virtual void Refresh() { }

    public virtual void ToggleEntrySetting(string id, bool active) { }

    public virtual void UpdateEntrySettingName(string id, string name) { }

    public virtual void AddBadgeToEntry(string id) { }

    public virtual void RemoveBadgeFromEntry(string id) { }
}
