namespace KRT.UI;

/// <summary>An entry (row) of a list view. It shows its model's current values each time it is populated.</summary>
public abstract class KRTListViewEntryBase : Component
{
    public KRTListViewEntryModelBase? dataModel { get; protected set; }

    public virtual void PopulateWithData(KRTListViewEntryModelBase argModel) => dataModel = argModel;

    /// <summary>Shows the bound model's values again.</summary>
    public virtual void Refresh()
    {
        if (dataModel is not null)
            PopulateWithData(dataModel);
    }

    /// <summary>A count of 0 shows a dot instead of a number.</summary>
    public virtual void AddBadgeToButton(int argCount) { }

    public virtual void RemoveBadgeFromButton() { }
}
