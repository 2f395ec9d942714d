namespace KRT.UI;

/// <summary>A row of a list menu. It shows a model's current values each time it is filled.</summary>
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

    /// <summary>0 shows a dot instead of a number.</summary>
    public virtual void AddBadgeToButton(int argCount) { }

    public virtual void RemoveBadgeFromButton() { }
}
