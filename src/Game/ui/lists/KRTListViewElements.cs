namespace KRT.UI;

/// <summary>The elements of one layout of a list view.</summary>
public partial class KRTListViewElements : KRTMultiLayoutElementBase
{
    /// <summary>One template for each class of row.</summary>
    public Template[] viewElementTemplates = [];

    public Label titleLabel = null!;
    public ScrollView _scrollRect = null!;
    public RectTransform headerArea = null!;
    public RectTransform? headerBackground;
    public LayoutElement? headerLabelLayoutElement;
    public RectTransform scrollArea = null!;
    public Button doneButton = null!;
    public Label doneButtonLabel = null!;
    public KRTTextButton? resetButton;
}
