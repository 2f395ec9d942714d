namespace KRT.UI;

/// <summary>A row with a name, an explanation and a button over its whole width.</summary>
public abstract class KRTListViewEntryViewSettingBase<T> : KRTListViewEntryViewBase<T> where T : KRTListViewEntryModelSettingBase
{
    public Label nameLabel = null!;
    public Label? descriptionLabel;
    public KRTLongPressButton button = null!;
}
