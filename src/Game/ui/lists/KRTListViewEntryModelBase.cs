namespace KRT.UI;

/// <summary>The model of one list view entry. Its row rereads it on every refresh.</summary>
public abstract class KRTListViewEntryModelBase
{
    /// <summary>Identifies the entry for later lookups; null if none is needed.</summary>
    public string? ID;

    /// <summary>The type of the row that shows this model.</summary>
    public abstract Type viewType { get; }
}
