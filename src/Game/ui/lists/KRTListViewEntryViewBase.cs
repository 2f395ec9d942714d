namespace KRT.UI;

/// <summary>A row for one kind of model.</summary>
public abstract class KRTListViewEntryViewBase<T> : KRTListViewEntryBase where T : KRTListViewEntryModelBase
{
    public new T? dataModel => (T?)base.dataModel;
}
