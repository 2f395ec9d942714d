namespace KRT.UI;

/// <summary>A heading; a click folds the rows up to the next one.</summary>
public class KRTListViewEntryViewHeader : KRTListViewEntryViewBase<KRTListViewEntryModelHeader>
{
    public const float CONTAINER_INDENT_PHONE = 50, CONTAINER_INDENT_TABLET = 25;

    public Label headerLabel = null!;
    public RectTransform arrow = null!;
    public KRTLongPressButton button = null!;
}
