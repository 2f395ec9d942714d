namespace KRT.UI;

/// <summary>What one row of a list menu shows. Rows read it anew each time they are filled.</summary>
public abstract class KRTListViewEntryModelBase
{
    /// <summary>Finds the row later on; rows that nobody looks for have none.</summary>
    public string? ID;

    /// <summary>The class of row that shows it.</summary>
    public abstract Type viewType { get; }
}
