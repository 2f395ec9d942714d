namespace KRT.UI;

/// <summary>One layout of the toolbar.</summary>
public partial class KRTToolbarElements : Component, KRTIMultiLayoutElement
{
    /// <summary>The bar itself: it defines the toolbar's size and blocks taps from reaching the table.</summary>
    public RectTransform toolbarContainerRect = null!;

    /// <summary>Holds one slot for each button. Left-handed mode swaps the slots.</summary>
    public RectTransform buttonParent = null!;

    public KRTTextButton settingsButton = null!;
    public KRTTextButton? helpButton;
    public KRTTextButton moreGamesButton = null!;
    public KRTTextButton goalsButton = null!;
    public KRTTextButton playButton = null!;
    public KRTImageFlasher playButtonFlasher = null!;
    public Image? playButtonImage;
    public KRTTextButton hintButton = null!;
    public KRTImageFlasher? hintButtonFlasher;
    public KRTTextButton undoButton = null!;
    public Image undoButtonImage = null!;
    public KRTTextButton autoCompleteButton = null!;

    public virtual KRTLayout layoutType { get; set; } = new();
}
