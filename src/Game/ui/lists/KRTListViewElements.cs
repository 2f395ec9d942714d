namespace KRT.UI;

/// <summary>One layout of a list menu.</summary>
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
